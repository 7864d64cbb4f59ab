using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.Tournaments;
using Action = System.Action;

namespace Gridora.Competitions;

/// <summary>
/// Tracks the subscription to a match of the player's team; the server sends subscribers the events of every play. Opening the
/// home page or the leagues unsubscribes.
/// </summary>
public sealed class MatchSubscriptionManager : BaseManager
{
    /// <summary>The simulated response time of the tutorial match, in seconds.</summary>
    const float TutorialAnswerTime = 0.1f;

    public event Action? OnSubscribeMatchMessageSent;

    public event Action<SubscribeMatchResponse>? OnSubscribedMatchSuccess;

    public event Action? OnSubscribedMatchFailure;

    public event Action? OnUnsubscribedMatchSuccess;

    /// <summary>Also set while the response is pending or the connection is down; empty when not subscribed.</summary>
    public string SubscribedMatchId => Focus.IdOf(MatchAccess.Subscription);

    public bool IsActuallySubscribed => SubscribedMatchId.Length > 0;

    static FocusedMatch Focus => Managers.Get<FocusedMatch>()!;

    static GR_TutorialManager? Tutorial => Managers.Get<GR_TutorialManager>();

    /// <summary>Resubscribes to the current match.</summary>
    public void SubscribeToMatch() => SubscribeToMatch(SubscribedMatchId);

    /// <summary>Does nothing for an empty id.</summary>
    public void SubscribeToMatch(string matchId)
    {
        if (matchId.Length == 0)
            return;
        if (Tutorial is { IsInProgress: true, IsMinimalFtueEnabled: true } && matchId.Contains("tutorial"))
        {
            Focus.Subscribe(Managers.Get<MatchesManager>()?.GetMatch(matchId)?.Id ?? matchId);
            StartRoutine(AnswerForTutorial(SubscribedMatchId));
            return;
        }

        Managers.Get<GR_NavigationManager>()?.SetTrainingSlot(false);
        Focus.Subscribe(matchId);
        OnSubscribeMatchMessageSent?.Invoke();
        Network.GetMessage<SubscribeMatchMessage>()?.Send(matchId);
    }

    /// <summary>Does nothing during the tutorial, whose match cannot be left early.</summary>
    public void UnsubscribeFromCurrentMatch()
    {
        if (!IsActuallySubscribed || Tutorial is { IsInProgress: true })
            return;
        OnUnsubscribedMatchSuccess?.Invoke();
        Focus.Clear();
    }

    /// <summary>Ends the subscription to a match that no longer exists.</summary>
    public void FailSubscription()
    {
        Focus.Clear();
        OnSubscribedMatchFailure?.Invoke();
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<SubscribeMatchMessage>(m => OnResponse(m.SubscribeMatchResponse));
        Network.SubscribeToResponse<SubscribeMatchFailureMessage>(m => OnRefusal(m.SubscribeMatchResponse.Failure));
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
            UnsubscribeFromCurrentMatch();
    }

    void OnResponse(SubscribeMatchResponse response)
    {
        if (Focus.TryConfirm(response.SubscribedMatch.MatchId, MatchAccess.Subscription))
            OnSubscribedMatchSuccess?.Invoke(response);
    }

    void OnRefusal(Failure? failure)
    {
        if (failure?.MatchId == SubscribedMatchId)
            FailSubscription();
    }

    IEnumerator AnswerForTutorial(string matchId)
    {
        yield return Wait.Seconds(TutorialAnswerTime);
        OnSubscribedMatchSuccess?.Invoke(new() { SubscribedMatch = new() { MatchId = matchId, MatchStatus = new() { Score = new() } } });
    }
}
