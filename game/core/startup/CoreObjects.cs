using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The core's own part of the start-up scene. It stays when the main scene comes.</summary>
public static class CoreObjects
{
    /// <summary>
    /// Call it first in the scene: all that follows may read settings, pictures and the time, and run every frame.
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
