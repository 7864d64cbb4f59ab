namespace Gridora.Core;

/// <summary>The leagues of the player's team, as seen by the start-up. Implemented by the leagues manager.</summary>
public interface ILeagues
{
    /// <summary>Raised after each reply with leagues, as soon as the matches are there too. Never raised for a player without a team.</summary>
    Action? OnLeaguesReady { get; set; }
}
