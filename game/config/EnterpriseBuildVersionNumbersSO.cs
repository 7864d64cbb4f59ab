using Gridora.Engine;

namespace Gridora.Config;

/// <summary>The version numbers of development builds.</summary>
public sealed class EnterpriseBuildVersionNumbersSO : SettingsAsset
{
    public int Ios;
    public int Android;
}
