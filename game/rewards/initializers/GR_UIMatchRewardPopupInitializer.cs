using System.Collections;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>
/// Opens the match reward popup once the followed match's last play has been narrated and its reward has arrived, in either order.
/// When all popups are closed again, it leads to the home page.
/// </summary>
public sealed class GR_UIMatchRewardPopupInitializer : Component, IDependantModule
{
    bool lastNarrationIsCompleted;
    Routine? closeRoutine;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(RewardsManager)];

    static RewardsManager Rewards => Managers.Get<RewardsManager>()!;

    /// <summary>A result that a minigame hides is narrated after it.</summary>
    static bool GameStateIsValid =>
        (GameState.Is<ActionsState>() || GameState.Is<SlotsState>()) && Managers.Get<GR_NavigationManager>()?.GetIsMinigameFlow() != true;

    public void Enable()
    {
        Rewards.OnMatchRewardUpdated += OnMatchRewardUpdated;
        Rewards.OnUncollectedRewards += TryToTriggerPopup;
        GameState.OnGameStateStart += OnGameStateStart;
        VXEventDispatcher.Get().Subscribe(UIActionResult.Event.OnNarrationCompleted, OnNarrationCompleted);
    }

    public void Disable()
    {
        Rewards.OnMatchRewardUpdated -= OnMatchRewardUpdated;
        Rewards.OnUncollectedRewards -= TryToTriggerPopup;
        GameState.OnGameStateStart -= OnGameStateStart;
        VXEventDispatcher.Get().Unsubscribe(UIActionResult.Event.OnNarrationCompleted, OnNarrationCompleted);
    }

    void OnNarrationCompleted()
    {
        if (!GameStateIsValid || GetCurrentEndedMatch() is null)
            return;
        lastNarrationIsCompleted = true;
        TryToTriggerPopup();
    }

    /// <summary>After a reconnection, a match that ended meanwhile is spectated.</summary>
    static MatchScoreData? GetCurrentEndedMatch() =>
        Managers.Get<FocusedMatch>()?.Id is { Length: > 0 } id ? Managers.Get<MatchesManager>()?.GetEndedMatchScore(id) : null;

    void OnMatchRewardUpdated(string matchId) => TryToTriggerPopup();

    void OnGameStateStart(BaseState state)
    {
        if (state is ActionsState or SlotsState)
            return;
        lastNarrationIsCompleted = false;
        Stop(closeRoutine);
        closeRoutine = null;
    }

    void TryToTriggerPopup()
    {
        if (!GameStateIsValid || !lastNarrationIsCompleted || closeRoutine is not null || GR_RewardsManager.IsInTutorial
            || GetCurrentEndedMatch() is not { } match || !Rewards.HasMatchRewards(match.Id))
            return;
        Managers.Get<GR_NavigationManager>()?.SetSelectedMatchResultID(match.Id);
        UIWrapper.OpenPopup<UIMatchRewardPopup>();
        closeRoutine = StartRoutine(ScheduleClosePopup());
    }

    IEnumerator ScheduleClosePopup()
    {
        yield return IEnumeratorUtils.WaitWhilePopupsAreVisible();
        // Leaving the page completes a narration that is still running, which must not open the popup again.
        UIWrapper.OpenPage<UIMainPage>();
        closeRoutine = null;
    }
}
