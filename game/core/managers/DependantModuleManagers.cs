using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Queues modules whose managers do not all exist yet, and enables them when the last one is added.</summary>
public static class DependantModuleManagers
{
    static readonly List<DependantModuleContainer> pendingDependantModule = [];

    static DependantModuleManagers() => Statics.OnReset(pendingDependantModule.Clear);

    /// <summary>The modules that still lack a manager.</summary>
    public static IEnumerable<DependantModuleContainer> Waiting => pendingDependantModule.Where(container => container.Alive());

    /// <summary>Returns whether all of the module's managers exist; if not, queues the module.</summary>
    public static bool DependantModuleIsReady(DependantModuleContainer container)
    {
        foreach (var type in container.DependenceManagers ?? [])
            if (Managers.Get(type) is null)
            {
                AddDependantModule(container);
                return false;
            }

        return true;
    }

    public static void AddDependantModule(DependantModuleContainer container)
    {
        Managers.OnManagersListUpdated -= EvaluateModules;
        Managers.OnManagersListUpdated += EvaluateModules;
        if (container.Alive() && !pendingDependantModule.Contains(container))
            pendingDependantModule.Add(container);
    }

    /// <summary>Rechecks the queued modules, the most recently queued first.</summary>
    public static void EvaluateModules()
    {
        pendingDependantModule.RemoveAll(c => !c.Alive());
        // Enabling a module may create managers, which re-enters this method.
        foreach (var container in Enumerable.Reverse(pendingDependantModule).ToArray())
        {
            if (!pendingDependantModule.Contains(container) || !DependantModuleIsReady(container))
                continue;
            pendingDependantModule.Remove(container);
            try
            {
                container.EnableModule();
            }
            catch (Exception e)
            {
                // Do not let a module's exception propagate to the manager whose creation triggered this call.
                Log.Error(e, container.Node.Path);
            }
        }
    }
}
