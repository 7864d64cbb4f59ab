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
/// The match of the own team that the player takes part in: the server tells its followers of every play. The player leaves
/// it by going home or to the leagues.
/// </summary>
public sealed class MatchSubscriptionManager : BaseManager, IMatchSubscription
{
    /// <summary>Seconds after which the tutorial's match answers, as a real one would.</summary>
    const float TutorialAnswerTime = 0.1f;

    public Action? OnSubscribeMatchMessageSent { get; set; }

    public Action<SubscribeMatchResponse>? OnSubscribedMatchSuccess { get; set; }

    public Action? OnUnsubscribedMatchSuccess { get; set; }

    /// <summary>Also while the answer is awaited or the line is lost; empty when there is none.</summary>
    public string SubscribedMatchId { get; private set; } = "";

    public bool IsActuallySubscribed => SubscribedMatchId.Length > 0;

    static GR_TutorialManager? Tutorial => Managers.Get<GR_TutorialManager>();

    /// <summary>Follows that match, or asks again for the one followed.</summary>
    public void SubscribeToMatch(string matchId = "")
    {
        if (matchId.Length == 0)
            matchId = SubscribedMatchId;
        if (matchId.Length == 0)
            return;
        if (Tutorial is { IsInProgress: true, IsMinimalFtueEnabled: true } && matchId.Contains("tutorial"))
        {
            SubscribedMatchId = Managers.Get<MatchesManager>()?.GetMatch(matchId)?.Id ?? matchId;
            StartRoutine(AnswerForTutorial(SubscribedMatchId));
            return;
        }

        Managers.Get<GR_NavigationManager>()?.SetTrainingSlot(false);
        SubscribedMatchId = matchId;
        OnSubscribeMatchMessageSent?.Invoke();
        Network.GetMessage<SubscribeMatchMessage>()?.Send(matchId);
    }

    /// <summary>Nobody gets out of the tutorial's match before its end.</summary>
    public void UnsubscribeFromCurrentMatch()
    {
        if (!IsActuallySubscribed || Tutorial is { IsInProgress: true })
            return;
        Network.GetMessage<UnsubscribeMatchMessage>()?.Send(SubscribedMatchId);
        OnUnsubscribedMatchSuccess?.Invoke();
        SubscribedMatchId = "";
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<SubscribeMatchMessage>(m => OnSubscribedMatchSuccess?.Invoke(m.SubscribeMatchResponse));
        // The match turned out to be one of others, which is only watched.
        Network.SubscribeToResponse<SpectateMatchMessage>(_ => SubscribedMatchId = "");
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

    IEnumerator AnswerForTutorial(string matchId)
    {
        yield return Wait.Seconds(TutorialAnswerTime);
        OnSubscribedMatchSuccess?.Invoke(new() { SubscribedMatch = new() { MatchId = matchId, MatchStatus = new() { Score = new() } } });
    }
}
