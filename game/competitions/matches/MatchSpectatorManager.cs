using Gridora.Connection;
using Gridora.Core;
using Varnu.Tournaments;
using Action = System.Action;

namespace Gridora.Competitions;

/// <summary>Requests the plays of a match that the player only spectates: another team's match, or a finished one.</summary>
public sealed class MatchSpectatorManager : BaseManager
{
    public event Action? OnSpectateRequestSent;

    public event Action<MatchStatus>? OnSpectateMatchSuccess;

    public event Action? OnSpectateMatchFailure;

    /// <summary>Empty when no match is spectated, and for another team's live match, whose plays arrive by subscription.</summary>
    public string SpectatedMatchId => Focus.IdOf(MatchAccess.Status);

    public bool IsActuallySpectating => SpectatedMatchId.Length > 0;

    /// <summary>The match whose status was requested; null when no match is spectated.</summary>
    public MatchData? CurrentMatch => Focus.Spectated;

    static FocusedMatch Focus => Managers.Get<FocusedMatch>()!;

    /// <summary>Requests the status of the spectated match again.</summary>
    public void RequestMatchStatus() => RequestMatchStatus(CurrentMatch);

    /// <summary>Does nothing without a match.</summary>
    public void RequestMatchStatus(MatchData? match)
    {
        if (match is not { Id.Length: > 0 })
            return;
        Focus.Spectate(match);
        Network.GetMessage<GetMatchHttpMessage>()?.Send(match.Id, OnStatusRefused);
        OnSpectateRequestSent?.Invoke();
    }

    /// <summary>Leaves the spectated match. A subscription to a match of the player's team stays.</summary>
    public void StopSpectating()
    {
        if (Focus.Access is MatchAccess.Broadcast or MatchAccess.Status)
            Focus.Clear();
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<SpectateMatchMessage>(OnLiveMatchReceived);
        Network.SubscribeToResponse<GetMatchHttpMessage>(OnStatusReceived);
        GameState.OnGameStateStart += OnGameStateStart;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameState.OnGameStateStart -= OnGameStateStart;
    }

    void OnGameStateStart(BaseState state)
    {
        if (state is MenuState or LeagueState)
            StopSpectating();
    }

    void OnLiveMatchReceived(FromServer message)
    {
        if (message.SubscribeMatchResponse.SubscribedMatch is { MatchStatus: { } status } match && Focus.TryConfirm(match.MatchId, MatchAccess.Broadcast))
            OnSpectateMatchSuccess?.Invoke(status);
    }

    /// <summary>Responses do not name their match, but only the latest request is answered.</summary>
    void OnStatusReceived(HttpClientResponse response)
    {
        if (IsActuallySpectating && Network.GetMessage<GetMatchHttpMessage>()?.Parse(response.Data)?.Success?.MatchStatus is { } status)
            OnSpectateMatchSuccess?.Invoke(status);
    }

    void OnStatusRefused()
    {
        if (!IsActuallySpectating)
            return;
        Focus.Clear();
        OnSpectateMatchFailure?.Invoke();
    }
}
