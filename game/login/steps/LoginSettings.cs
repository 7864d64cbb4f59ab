using Gridora.Config;
using Gridora.Core;

namespace Gridora.Login;

static class LoginSettings
{
    /// <summary>Returns a step's timeout. A setting of zero or less is ignored, so the wait cannot be disabled.</summary>
    public static float Seconds([Names(NamesAttribute.Setting)] string key, float otherwise) =>
        ConfigurationManager.Handler<GenericsReader>().GetFloat(key, otherwise) is > 0 and var seconds ? seconds : otherwise;
}
