namespace Gridora.Core;

/// <summary>
/// Something that needs managers. It is enabled by its <see cref="DependantModuleContainer"/>, once all of them are there.
/// </summary>
public interface IDependantModule
{
    /// <summary>The classes or contracts of the managers it needs; none means that it can always be enabled.</summary>
    IReadOnlyList<Type>? DependenceManagers { get; }

    /// <summary>Subscribes to the managers' events.</summary>
    void Enable();

    /// <summary>Takes back what <see cref="Enable"/> did.</summary>
    void Disable();
}
