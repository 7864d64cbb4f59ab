using Gridora.Config;
using Gridora.Core;

namespace Gridora.Bundles;

/// <summary>
/// Refreshes all manifests after each configuration update, because new sheets may name new bundles, and after a login or reconnection if
/// one could not be fetched.
/// </summary>
public sealed class AssetBundlesUpdateManager : BaseManager, IDependantModule
{
    ConfigurationManager? configuration;
    StartupFlowManager? startup;

    public IReadOnlyList<Type> DependenceManagers => [typeof(ConfigurationManager), typeof(StartupFlowManager)];

    public void Enable()
    {
        (configuration = Managers.Get<ConfigurationManager>())!.OnConfigurationUpdateEnded += Refresh;
        (startup = Managers.Get<StartupFlowManager>())!.StartupFlowCompleted += RefreshIfOffline;
    }

    public void Disable()
    {
        configuration!.OnConfigurationUpdateEnded -= Refresh;
        startup!.StartupFlowCompleted -= RefreshIfOffline;
    }

    static void Refresh() => VXAssetBundlesControl.SynchRemoteAssetBundles();

    static void RefreshIfOffline() => VXAssetBundlesControl.SynchRemoteAssetBundles(onlyIfLocalBundlesAreLoadedForOfflineMode: true);
}
