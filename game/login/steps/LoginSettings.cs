using Gridora.Config;
using Gridora.Core;

namespace Gridora.Login;

static class LoginSettings
{
    /// <summary>How long a step may take. Nobody can switch the waiting off by a setting.</summary>
    public static float Seconds([Names(NamesAttribute.Setting)] string key, float otherwise) =>
        ConfigurationManager.Handler<GenericsReader>().GetFloat(key, otherwise) is > 0 and var seconds ? seconds : otherwise;
}
