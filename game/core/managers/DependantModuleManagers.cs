using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Parks modules whose managers are not all there yet, and enables them when the last one comes.</summary>
public static class DependantModuleManagers
{
    static readonly List<DependantModuleContainer> pendingDependantModule = [];

    static DependantModuleManagers() => Statics.OnReset(pendingDependantModule.Clear);

    /// <summary>Whether all managers of the module are there; if not, the module is parked.</summary>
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

    /// <summary>Looks at the parked modules again, those parked last first.</summary>
    public static void EvaluateModules()
    {
        pendingDependantModule.RemoveAll(c => !c.Alive());
        // A module may create managers while it is enabled, and so start a look of its own inside this one.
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
                // It is the module's fault, not that of the manager whose creation has brought us here.
                Log.Error(e, container.Node.Path);
            }
        }
    }
}
