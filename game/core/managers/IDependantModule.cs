namespace Gridora.Core;

/// <summary>A component that depends on managers. Its <see cref="DependantModuleContainer"/> enables it once all of them exist.</summary>
public interface IDependantModule
{
    /// <summary>The classes or interfaces of the required managers; null means that there are no requirements.</summary>
    IReadOnlyList<Type>? DependenceManagers { get; }

    /// <summary>Subscribes to the managers' events.</summary>
    void Enable();

    /// <summary>Undoes <see cref="Enable"/>.</summary>
    void Disable();
}
