using System.Collections;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

// The view of a match's play: scoreboard, countdown, bar, field and result.
public sealed partial class UISlotsPage
{
    /// <summary>The current play as of its last update.</summary>
    ActionData? lastActionUpdate;

    /// <summary>The result of the current play, until it is shown.</summary>
    ActionResultData? actionEndedData;

    /// <summary>The play whose result was staged last. Setting the screen up again only shows it.</summary>
    string stagedActionId = "";

    /// <summary>Yards that the play already has from the player, but that the cards have not revealed yet.</summary>
    uint unrevealedYards;

    Routine? matchSetup;
    Routine? actionTimer;

    static bool CurrentActionHasFinished => Actions.GetAction()?.HasFinished == true;
    static bool IsLeftTeam => Matches.IsLocalPlayerAwayOnMatch("");

    bool ShowsMatch => UIWrapper.CurrentPage == this && !IsTraining;

    /// <summary>Sets the screen up for the current play, as soon as that is known.</summary>
    public void HandleStandardMatch()
    {
        Stop(matchSetup);
        matchSetup = StartRoutine(DelayedHandleStandardMatch());
    }

    IEnumerator DelayedHandleStandardMatch()
    {
        HandleTutorial();
        if (!slotsManagerCoroutineIsActive)
            ResetCards(animate: false);
        while (Matches.GetMatch("") is null || Actions.GetAction() is null)
            yield return null;

        var (match, action) = (Matches.GetMatch("")!, Actions.GetAction()!);
        attackButton.IsAssist = !action.IsPlayerOwner(PlayerData.UserInfo.UserId);
        scoreboard.SetTeams(match);
        scoreboard.SetButtonsInteraction(true);
        scoreboard.SetPhaseLabel(Actions.GetActionNumber(action.Id));
        SetColors();
        HideResult();
        LockAfterLevelUp();

        if (action is ActionScheduleData { HasFinished: false } open && match is MatchScheduleData scheduled)
        {
            ShowSchedule(scheduled, open);
            attackButton.UnpauseAutoAttack();
        }
        else
            CheckForActionConclusion(action);

        (lastActionUpdate, unrevealedYards) = (action, 0);
        SetScoreBar(action, isFirstSetup: !IsMinigameFlow, isSlotFlow: IsMinigameFlow);
        Managers.Get<GR_PlayersManager>()?.RequestOpponentOwnersData();
        CheckGiftProgression();
        SetupProgressionBonuses(match.IsLive);
    }

    void OnMatchStarted(string matchId)
    {
        if (ShowsMatch && matchId == Matches.GetMatch("")?.Id)
            HandleStandardMatch();
    }

    /// <summary>After a reconnection the plays arrive anew, and the current one may have moved on or ended meanwhile.</summary>
    void OnActionsReceive()
    {
        if (ShowsMatch && !Tutorial.IsInProgress)
            HandleStandardMatch();
    }

    void ShowSchedule(MatchScheduleData match, ActionScheduleData action)
    {
        Stop(actionTimer);
        if (match.IsLive)
            actionTimer = StartRoutine(ActionCountdown(action));
        else
        {
            // The date shares its label with the play's number.
            scoreboard.SetDate(match.Schedule.StartDateTime, isLive: false);
            scoreboard.UpdateTimeCounter(match.Schedule.GetStartTime());
        }
    }

    IEnumerator ActionCountdown(ActionScheduleData action)
    {
        // The tutorial has its own timer.
        if (Tutorial.IsInProgress)
            yield break;
        yield return Countdowns.Until(action.EndDateTime, seconds => scoreboard.UpdateTimeCounter(Countdowns.Clock(seconds)));
        AllowAttack(false);
    }

    void EndCountdown()
    {
        Stop(actionTimer);
        scoreboard.UpdateTimeCounter(Countdowns.Clock(0));
    }

    void UpdateScores() => scoreboard.UpdateScore(Matches.GetSubscribedMatchScore());

    void SetColors()
    {
        var (left, right) = IsLeftTeam ? (Palette.Blue, Palette.Red) : (Palette.Red, Palette.Blue);
        scoreSection.ScoreProgressBar.SetLeftTeam(IsLeftTeam);
        scoreSection.ChangeArrowsColor(left.Lighter, right.Lighter);
        playerScoreFeedback.Setup(IsLeftTeam);
    }

    void SetScoreBar(ActionData? action, bool isFirstSetup, bool isSlotFlow)
    {
        if (action is null || !ShowsMatch || !Actions.IsCurrentAction(action.Id))
            return;
        scoreSection.ScoreProgressBar.SetScore(action, isFirstSetup, isSlotFlow);
        scrimmage.UpdateLineOfScrimmage(action, isFirstSetup);
    }

    /// <summary>During a reveal the player's own yards are held back until the cards have shown them.</summary>
    void OnActionUpdateByUser(ActionData action)
    {
        if (!Actions.IsCurrentAction(action.Id))
            return;
        if (!IsSlotsFlowActive)
            SetScoreBar(action, isFirstSetup: false, isSlotFlow: false);
        lastActionUpdate = action;
    }

    void OnActionUpdateByOtherUser(ActionData action)
    {
        if (!Actions.IsCurrentAction(action.Id))
            return;
        lastActionUpdate = action;
        // The player's unrevealed yards would give the cards away.
        SetScoreBar(action.WithoutYards(PlayerData.UserInfo.UserId, unrevealedYards), isFirstSetup: false, isSlotFlow: false);
    }

    void OnActionEventReceived(ActionEventData update)
    {
        if (!ShowsMatch)
            return;
        if (slotsManagerCoroutineIsActive && update.PlayerId == PlayerData.UserInfo.UserId && Actions.IsCurrentAction(update.ActionId))
            unrevealedYards += update.Yards;
        playerScoreFeedback.ShowWithData(update, Actions.CurrentActionId);
    }

    void SetupProgressionBonuses(bool isLiveMatch)
    {
        var percentage = (isLiveMatch ? SlotsManager.GetLiveBonusPercentage : 0) + (IsLeftTeam ? 0 : SlotsManager.GetHomeBonusPercentage);
        DatabaseRequester.SlotBonusSpriteRequest.TryRequestSpriteByProductId(ProductIds.Progression, out var icon);
        BonusSlotInfo[] entries = isLiveMatch || !IsLeftTeam ? [new($"+{percentage}%", icon, EnableText: false)] : [];
        bonusContainer.IsMatchLive = isLiveMatch;
        bonusContainer.EnableBonusSlots(entries.Length);
        bonusContainer.FillSlots(entries);
    }

    /// <summary>Lets the yards of a gift fly in that was collected in the inbox.</summary>
    void CheckGiftProgression()
    {
        var quantity = Navigation.GetProgressionQuantity();
        if (quantity == 0)
            return;
        Navigation.SetProgressionQuantity(0);
        SetupResult([(ProductIds.Progression, quantity)]);
        CurrencyFeedback?.AddCurrency(quantity, CurrencyType.Progression, slotReward.FirstIconPos, CurrencyFeedbackType.FullAnimation);
    }

    void OnActionEnded(ActionResultData result)
    {
        // While the minigame covers this screen, the result waits for the player's return.
        if (IsTraining || (!ShowsMatch && !IsMinigameFlow))
            return;
        if (!Actions.IsCurrentAction(result.Id))
        {
            ShowOtherResult(result);
            return;
        }

        EndCountdown();
        EndAction(result);
    }

    /// <summary>During a reveal or a minigame, the result waits for its end.</summary>
    void EndAction(ActionResultData result)
    {
        actionEndedData = result;
        if (!slotsManagerCoroutineIsActive && !IsMinigameFlow)
            DelayActionEnd();
    }

    void ShowOtherResult(ActionResultData result)
    {
        if (!ShowsMatch)
            return;
        // The passing card has no outcome step at which the score would change.
        UpdateScores();
        actionResult.SetupVolatile(result);
    }

    /// <summary>Locks the screen and stages the current play's result, if it has arrived.</summary>
    void DelayActionEnd()
    {
        AllowAttack(false);
        if (actionEndedData is not { } result || !Actions.IsCurrentAction(result.Id))
            return;
        (actionEndedData, stagedActionId) = (null, result.Id);
        ResetCards(animate: false);
        ShowResult(result, animate: true);
    }

    void CheckForActionConclusion(ActionData action)
    {
        if (!action.HasFinished)
            return;
        AllowAttack(false);
        EndCountdown();
        if (action is not ActionResultData result)
            return;
        if (result.Id == stagedActionId)
            ShowResult(result, animate: false);
        else
            EndAction(result);
    }

    /// <summary>The result stays until the player leaves, and all controls are locked, so a caption points to the way on.</summary>
    void ShowResult(ActionResultData result, bool animate)
    {
        actionResult.Setup(result, animate);
        // It would shine through the celebration.
        bonusContainer.Node.SetActive(false);
        ShowBackCaption(!Tutorial.IsInProgress);
    }

    void HideResult()
    {
        actionResult.HideActionResult();
        bonusContainer.Node.SetActive(true);
        ShowBackCaption(false);
    }

    void ShowBackCaption(bool show)
    {
        backCaption.Node.SetActive(show);
        slotReward.AllowsHint = !show;
    }
}
