namespace Gridora.Connection;

/// <summary>A match as the connection sees it.</summary>
public interface IMatch
{
    string Id { get; }

    bool HasFinished { get; }
}

/// <summary>The matches that the player's team plays. Their manager has them.</summary>
public interface IMatches
{
    /// <summary>None when it is no match of the team. Without an id, the match that the player follows.</summary>
    IMatch? GetMatch(string id);
}

/// <summary>The match of the own team that the player takes part in. The subscription's manager is one.</summary>
public interface IMatchSubscription
{
    /// <summary>The match subscribed to, also while there is no connection; empty when there is none.</summary>
    string SubscribedMatchId { get; }

    void SubscribeToMatch(string id);
}

/// <summary>A match that the player only watches. The spectator's manager is one.</summary>
public interface IMatchSpectator
{
    bool IsActuallySpectating { get; }

    /// <summary>Fetches how that match stands; without an id, the one that is watched.</summary>
    void RequestMatchStatus(string id = "");
}
