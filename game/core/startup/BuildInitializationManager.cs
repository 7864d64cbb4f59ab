using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The surroundings that a build of the game can run in.</summary>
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

/// <summary>Chooses the set of addresses and switches that the game runs with, before anything reads one.</summary>
public sealed class BuildInitializationManager : BaseManager
{
    /// <summary>Puts a set in force. The scene gives it, from the build configuration.</summary>
    public Action<BuildConfigurationPredefinedSet>? SetupBuildConfigurationEnvironment { get; set; }

    [Callable]
    public void Configure() => SetupBuildConfigurationEnvironment?.Invoke(BuildConfigurationPredefinedSet.LIVE);
}
