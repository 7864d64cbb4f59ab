using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Adds the configuration and text components to the start-up scene. They survive the change to the main scene.</summary>
public static class ConfigurationObjects
{
    /// <summary>Call it after adding the connection, and before adding components that read settings or texts when created.</summary>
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
        // With the default delay, a returning player's home page would wait for the fonts.
        configuration.Add<GR_FontFallback>(fonts => fonts.delay = 0.3f);
        configuration.AddModule<GR_UIConfigUpdatePopupInitializer>();
    }

    static void Configure(BaseManager manager, params Type[] after) => manager.Node.Add<ManagerInitializer>(initializer =>
    {
        initializer.target = manager;
        initializer.dependencies.AddRange(after);
        initializer.initialize.Wire(manager, nameof(ConfigurationManager.Configure));
    });
}
