namespace Gridora.Core;

/// <summary>
/// A component that the start-up scene waits for. It must report completion within a bounded time, and at once if it has nothing
/// to wait for.
/// </summary>
public interface IMandatorySetup
{
    /// <summary>Raised by the component with itself as the argument, no earlier than in <c>OnStarted</c>.</summary>
    Action<IMandatorySetup>? OnSetupCompleted { get; set; }
}
