namespace Gridora.Core;

/// <summary>
/// A component that the start-up scene waits for. It reports once it is set up, and always within a bounded time;
/// one that has nothing to wait for reports at once.
/// </summary>
public interface IMandatorySetup
{
    /// <summary>Called by the component with itself, not earlier than in its start step.</summary>
    Action<IMandatorySetup>? OnSetupCompleted { get; set; }
}
