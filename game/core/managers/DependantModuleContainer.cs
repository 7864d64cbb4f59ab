using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Enables and disables the module on its target's node. Nothing else does, so a module never subscribes twice, or before all of
/// its managers exist.
/// </summary>
public sealed class DependantModuleContainer : Component
{
    public Component? target;

    IDependantModule? module;
    bool isInitialized;

    internal IReadOnlyList<Type>? DependenceManagers => module?.DependenceManagers;

    protected override void OnCreated() => module = target?.Node.Get<IDependantModule>();

    protected override void OnEnabled()
    {
        if (module is not null && !isInitialized && DependantModuleManagers.DependantModuleIsReady(this))
            EnableModule();
    }

    protected override void OnDisabled()
    {
        if (module is null || !isInitialized || !DependantModuleManagers.DependantModuleIsReady(this))
            return;
        module.Disable();
        isInitialized = false;
    }

    internal void EnableModule()
    {
        if (isInitialized)
            return;
        isInitialized = true;
        module?.Enable();
    }
}
