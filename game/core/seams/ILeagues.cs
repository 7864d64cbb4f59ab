namespace Gridora.Core;

/// <summary>The leagues of the player's team, as seen by the start-up. Implemented by the leagues manager.</summary>
public interface ILeagues
{
    /// <summary>Raised each time all of them have been fetched, and at once for a player without a team.</summary>
    Action? OnLeaguesReady { get; set; }
}
