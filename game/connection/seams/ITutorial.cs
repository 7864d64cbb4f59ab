namespace Gridora.Connection;

/// <summary>The guided first steps of a new player. The tutorial's manager is one.</summary>
public interface ITutorial
{
    bool IsInProgress { get; }

    /// <summary>The short form, without the academy.</summary>
    bool IsMinimalFtueEnabled { get; }

    /// <summary>Tells the server again how far the player is.</summary>
    void SyncWithServer();
}
