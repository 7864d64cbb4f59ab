namespace Gridora.Connection;

/// <summary>Lets the connection layer route a subscription reply to the subscriber or to the spectator.</summary>
public interface IMatches
{
    /// <summary>Whether the player's team plays that match.</summary>
    bool IsOwnMatch(string id);
}
