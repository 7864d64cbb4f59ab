using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>The configuration's part of the start-up scene. It stays when the main scene comes.</summary>
public static class ConfigurationObjects
{
    /// <summary>Call it after the connection, and before whoever reads settings or texts at once.</summary>
    public static void AddTo(Scene scene)
    {
        var configuration = scene.Child("configuration");
        World.Keep(configuration);
        configuration.Add<GR_VersionManager>();
        var build = configuration.Add<BuildInitializationManager>();
        build.SetupBuildConfigurationEnvironment = set => BuildConfigurationHandling.Setup(GameAddresses.BuildConfiguration, set);
        Configure(build);
        Configure(configuration.Add<ConfigurationDownloadManager>(), typeof(BuildInitializationManager));
        Configure(configuration.Add<ConfigurationManager>(), typeof(ConfigurationDownloadManager));
        Configure(configuration.Add<LocalizationManager>(), typeof(ConfigurationManager));
        configuration.Add<GR_ABTestsReader>();
        configuration.Add<ClientConfigManager>();
        configuration.Add<GR_FontFallback>();
        configuration.AddModule<GR_UIConfigUpdatePopupInitializer>();
    }

    static void Configure(BaseManager manager, params Type[] after) => manager.Node.Add<ManagerInitializer>(initializer =>
    {
        initializer.target = manager;
        initializer.dependencies.AddRange(after);
        initializer.initialize.Wire(manager, nameof(ConfigurationManager.Configure));
    });
}
