using Gridora.Config;
using Gridora.Core;

namespace Gridora.Bundles;

/// <summary>Refreshes all manifests after each configuration update, because new sheets may name new bundles.</summary>
public sealed class AssetBundlesUpdateManager : BaseManager, IDependantModule
{
    ConfigurationManager? configuration;

    public IReadOnlyList<Type> DependenceManagers => [typeof(ConfigurationManager)];

    public void Enable() => (configuration = Managers.Get<ConfigurationManager>())!.OnConfigurationUpdateEnded += Refresh;

    public void Disable() => configuration!.OnConfigurationUpdateEnded -= Refresh;

    static void Refresh() => VXAssetBundlesControl.SynchRemoteAssetBundles();
}
