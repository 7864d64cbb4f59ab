using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Adds the core components to the start-up scene. They survive the change to the main scene.</summary>
public static class CoreObjects
{
    /// <summary>
    /// Call it first: all other components may use the databases, the preferences, the clock and the per-frame update.
    /// </summary>
    public static void AddTo(Scene scene, IEnumerable<IDatabase> databases)
    {
        var core = scene.Child("core");
        World.Keep(core);
        core.Add<Databases>(d => d.databaseHolder.AddRange(databases));
        core.Add<ApplicationUtils>();
        core.Add<UpdateSynchronizer>();
        core.Add<SystemTimeManager>();
        core.AddUpdatable<VXAsynchPersistenceInitializer>();
        core.Add<ServicesEnvironments>();
        core.Add<NotchManager>();
        core.Add<LibrariesManager>();
        core.Add<DevicePerformanceEvaluator>(e => e.fpsAnalyzer = core.Add<FPSAnalyzer>());
        core.Add<MaintenanceManager>();
    }

    /// <summary>Adds a component that runs every frame by way of the <see cref="UpdateSynchronizer"/>, on a node of its own.</summary>
    public static T AddUpdatable<T>(this Node parent, Action<T>? set = null) where T : Component, IUpdatable, new()
    {
        var node = parent.Child(typeof(T).Name);
        var updatable = node.Add(set);
        node.Add<UpdatableContainer>(c => c.target = updatable);
        return updatable;
    }

    /// <summary>Adds a component that needs managers, with the container that enables it, on a node of its own.</summary>
    public static T AddModule<T>(this Node parent, Action<T>? set = null) where T : Component, IDependantModule, new()
    {
        var node = parent.Child(typeof(T).Name);
        var module = node.Add(set);
        node.Add<DependantModuleContainer>(c => c.target = module);
        return module;
    }
}
