using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The environments that a build can run in.</summary>
public enum BuildConfigurationPredefinedSet
{
    NONE,
    EDITOR,
    DEVELOPMENT,
    TEST_BUNDLES,
    LIVE,
    TEST_CONFIG,
    STABLE_DEV,
    LIVE_NO_CDN,
}

/// <summary>Selects the build configuration before anything reads it.</summary>
public sealed class BuildInitializationManager : BaseManager
{
    /// <summary>Activates a build configuration. Set by the scene.</summary>
    public Action<BuildConfigurationPredefinedSet>? SetupBuildConfigurationEnvironment { get; set; }

    [Callable]
    public void Configure() => SetupBuildConfigurationEnvironment?.Invoke(DefineEnvironment());

    public static BuildConfigurationPredefinedSet DefineEnvironment() => BuildConfigurationPredefinedSet.LIVE;
}
