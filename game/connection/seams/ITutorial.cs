namespace Gridora.Connection;

/// <summary>The tutorial, as seen by the connection layer.</summary>
public interface ITutorial
{
    bool IsInProgress { get; }

    /// <summary>Whether the short variant, without the academy, is active.</summary>
    bool IsMinimalFtueEnabled { get; }

    void HidePanel();

    void RestorePanelWithCurrentStep();

    /// <summary>Resends the tutorial progress to the server.</summary>
    void SyncWithServer();
}
