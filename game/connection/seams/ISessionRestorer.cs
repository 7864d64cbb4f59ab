namespace Gridora.Connection;

/// <summary>The manager that renews the player's server-side subscriptions after a reconnection.</summary>
public interface ISessionRestorer
{
    /// <summary>False when what the player was looking at no longer exists, so the current page must not be refreshed.</summary>
    bool RestoreSession();
}
