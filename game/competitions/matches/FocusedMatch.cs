using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Competitions;

/// <summary>How the client gets the plays of the focused match.</summary>
public enum MatchAccess
{
    None,

    /// <summary>Subscribed to, as a match of the player's team. Also while the response is pending.</summary>
    Subscription,

    /// <summary>Subscribed to, but the response showed that other teams play it.</summary>
    Broadcast,

    /// <summary>Requested once over HTTP, because the match is over or has not begun.</summary>
    Status,
}

/// <summary>
/// The one match whose plays the player wants to see. A request for another match replaces it, and leaving the match clears it, so a
/// response that arrives later is outdated and must be ignored.
/// </summary>
public sealed class FocusedMatch : BaseManager
{
    public MatchAccess Access { get; private set; }

    /// <summary>Empty without a match.</summary>
    public string Id { get; private set; } = "";

    /// <summary>The match as it was when its status was requested; null for any other access.</summary>
    public MatchData? Spectated { get; private set; }

    /// <summary>The id if the match is accessed in this way, otherwise an empty string.</summary>
    public string IdOf(MatchAccess access) => Access == access ? Id : "";

    public void Subscribe(string id) => (Access, Id, Spectated) = (MatchAccess.Subscription, id, null);

    public void Spectate(MatchData match)
    {
        Clear();
        (Access, Id, Spectated) = (MatchAccess.Status, match.Id, match);
    }

    public void Clear()
    {
        // A later subscription replaces this one on the server, so only leaving without one needs a message.
        if (Access is MatchAccess.Subscription or MatchAccess.Broadcast)
            Network.GetMessage<UnsubscribeMatchMessage>()?.Send(Id);
        (Access, Id, Spectated) = (MatchAccess.None, "", null);
    }

    /// <summary>Applies a response to a subscription, which says who plays the match. Returns false if it is outdated.</summary>
    internal bool TryConfirm(string id, MatchAccess access)
    {
        if (Id != id || Access is MatchAccess.Status)
            return false;
        Access = access;
        return true;
    }

    protected override void OnStarted() => PlayerData.OnUserLoginChange += Clear;

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnUserLoginChange -= Clear;
    }
}
