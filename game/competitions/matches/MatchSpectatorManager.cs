using Gridora.Connection;
using Gridora.Core;
using Varnu.Tournaments;
using Action = System.Action;

namespace Gridora.Competitions;

/// <summary>Tracks the match that the player only spectates: another team's match, or a finished one.</summary>
public sealed class MatchSpectatorManager : BaseManager
{
    /// <summary>Another team's live match, whose plays the server sends until it is told to stop. Empty if there is none.</summary>
    string liveMatchId = "";

    public event Action? OnSpectateRequestSent;

    public event Action<MatchStatus>? OnSpectateMatchSuccess;

    public event Action? OnSpectateMatchFailure;

    /// <summary>Empty when no match is spectated.</summary>
    public string SpectatedMatchId { get; private set; } = "";

    public bool IsActuallySpectating => SpectatedMatchId.Length > 0;

    /// <summary>The most recently spectated match.</summary>
    public MatchData? CurrentMatch { get; private set; }

    /// <summary>Requests the status of the most recently spectated match again.</summary>
    public void RequestMatchStatus() => RequestMatchStatus(CurrentMatch);

    /// <summary>Does nothing without a match.</summary>
    public void RequestMatchStatus(MatchData? match)
    {
        if (match is not { Id.Length: > 0 })
            return;
        LeaveLiveMatch();
        CurrentMatch = match;
        SpectatedMatchId = match.Id;
        Network.GetMessage<GetMatchHttpMessage>()?.Send(match.Id, () => OnStatusRefused(match.Id));
        OnSpectateRequestSent?.Invoke();
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<SubscribeMatchMessage>(_ => SpectatedMatchId = liveMatchId = "");
        Network.SubscribeToResponse<SpectateMatchMessage>(OnLiveMatchReceived);
        Network.SubscribeToResponse<GetMatchHttpMessage>(OnStatusReceived);
        GameState.OnGameStateStart += OnGameStateStart;
        Player.PlayerData.OnUserLoginChange += OnUserLoginChange;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameState.OnGameStateStart -= OnGameStateStart;
        Player.PlayerData.OnUserLoginChange -= OnUserLoginChange;
    }

    /// <summary>A reconnection would fetch the previous account's match again, and replace the tutorial's plays with it.</summary>
    void OnUserLoginChange() => (SpectatedMatchId, liveMatchId, CurrentMatch) = ("", "", null);

    void OnGameStateStart(BaseState state)
    {
        if (state is MenuState or LeagueState)
            LeaveLiveMatch();
    }

    void OnLiveMatchReceived(FromServer message)
    {
        if (message.SubscribeMatchResponse.SubscribedMatch is not { MatchStatus: { } status } match)
            return;
        // Cleared first, or the subscribers would take this status for that of the match spectated before.
        (SpectatedMatchId, liveMatchId) = ("", match.MatchId);
        OnSpectateMatchSuccess?.Invoke(status);
    }

    void LeaveLiveMatch()
    {
        if (liveMatchId.Length > 0)
            Network.GetMessage<UnsubscribeMatchMessage>()?.Send(liveMatchId);
        liveMatchId = "";
    }

    void OnStatusReceived(HttpClientResponse response)
    {
        if (Network.GetMessage<GetMatchHttpMessage>()?.Parse(response.Data)?.Success?.MatchStatus is { } status)
            OnSpectateMatchSuccess?.Invoke(status);
    }

    void OnStatusRefused(string matchId)
    {
        if (matchId != SpectatedMatchId)
            return;
        SpectatedMatchId = "";
        OnSpectateMatchFailure?.Invoke();
    }
}
