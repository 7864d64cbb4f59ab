/*
 * Runs the training view of the shared play screen. Initialize rebuilds all of it from the
 * training manager, while the events subscribed to in OnEnabled keep it current. Leaderboard
 * updates are queued in the scrimmage field until UpdateTraining applies them, redraws the
 * standing and tries the passed popup. The countdown and the stadium warning are routines that
 * StopTimer ends together. A reward for a closed tier or event is shown at once on the slots page,
 * or waits in delayedReward for the next page that is not a minigame.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Rewards;
using Gridora.SeasonPass;
using Gridora.Tutorial;
using Gridora.Ui;
using static Gridora.Rewards.TrainingRewardData.RewardType;

namespace Gridora.Competitions;

/// <summary>The training part of the play screen: scoreboard, countdown, field, and the rewards that arrive during play.</summary>
public sealed class UITraining : Component
{
    /// <summary>
    /// The academy clock does not run in real time. It drops by an equal share per tutorial step,
    /// for example 60 seconds each with five steps.
    /// </summary>
    const int AcademySeconds = 300;

    /// <summary>Holds everything that is shown only for a training.</summary>
    public Node topSection = null!;

    public UITrainingScrimmageIndicator scrimmage = null!;
    public UITrainingScoreboard scoreboard = null!;
    public UITrainingStadiumBar stadiumBar = null!;
    public UIButtonWrapper leaderboardButton = null!;

    /// <summary>The goal and the warning. They share their place with the reward line.</summary>
    public Group messages = null!;

    public LocalizedRichText goalText = null!;
    public Node warning = null!;
    public LocalizedRichText stadiumEndingText = null!;
    /// <summary>
    /// Used twice: a warning starts when a stadium has at most this many seconds left, and it then
    /// stays for the same time.
    /// </summary>
    public float warningDuration = 10;
    public UISlotsPage slotsPage = null!;

    Routine? timerRoutine;
    Routine? warningRoutine;

    /// <summary>A reward arrived during a minigame, and is shown when the play screen is back.</summary>
    TrainingRewardData? delayedReward;

    /// <summary>
    /// Raised by a TierPassed reward and kept until the popup can open. An EventClosed reward
    /// lowers it again.
    /// </summary>
    bool showTrainingPassedPopup;

    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;
    static GR_TutorialManager Tutorial => Managers.Get<GR_TutorialManager>()!;
    static GR_NavigationManager Navigation => Managers.Get<GR_NavigationManager>()!;

    /// <summary>Otherwise the view is not kept up to date, because it is initialized before it is seen again.</summary>
    bool IsInUse => Navigation.IsTrainingSlot() && (UIWrapper.CurrentPage == slotsPage || Navigation.GetIsMinigameFlow());

    /// <summary>Shows the current training, or nothing if the play screen is used for a match.</summary>
    public void Initialize()
    {
        // Comes before the early return, so that the countdown of an earlier training does not run
        // on when the screen is now used for a match.
        StopTimer();
        var isTraining = Navigation.IsTrainingSlot();
        topSection.SetActive(isTraining);
        leaderboardButton.Node.SetActive(isTraining && !Tutorial.IsInProgress);
        if (!isTraining || Trainings.GetTraining() is not { } training)
            return;

        var isAcademy = Tutorial.IsInProgress && Managers.Get<SlotsManager>() is { IsTutorialSlotting: true };
        scoreboard.EnableContainers(isAcademy);
        if (isAcademy)
            scoreboard.SetAcademy(TrainingManager.GetTrainingRomanNumber(Trainings.GetCurrentTrainingTutorialMatchId));
        scoreboard.SetDate(training.StartDate, isAcademy || training.IsLive);
        // StartTimer below replaces this text once it has an academy step or a running countdown.
        // For a training that is not live yet, the start time stays.
        scoreboard.UpdateTimeCounter(training.GetStartTime());
        StartTimer();
        ShowStanding(animated: false);
        // This also empties the field's queue, so a later UpdateTraining cannot replay old updates
        // on the fresh board.
        scrimmage.SetupPlayerPins();
        scrimmage.GoToStadium(animated: false);
        // Needed here because GoToStadium refreshes the ghosts only at the end of an animated
        // scroll.
        scrimmage.SetupGhosts();
    }

    /// <param name="showAtOnce">False while a spin is being revealed, whose result the update would give away.</param>
    public void OnUserUpdate(BattleEventUserUpdateData update, bool showAtOnce)
    {
        if (!IsInUse)
            return;
        // Queued in either case. With showAtOnce false, the update waits in the field until
        // UpdateTraining is called.
        scrimmage.AddUpdate(update);
        if (showAtOnce)
            UpdateTraining();
    }

    /// <summary>Shows the leaderboard updates that were held back.</summary>
    public void UpdateTraining()
    {
        if (!topSection.Active)
            return;
        scrimmage.PerformUpdates();
        ShowStanding(animated: true);
        TryToShowPassedPopup();
    }

    /// <summary>Takes the share of the academy spin that has just started off the clock.</summary>
    public void UpdateTutorialTimeCounter() => ShowAcademyTime(isStepPlayed: true);

    protected override void OnCreated() => leaderboardButton.AddListener(OnLeaderboardButton);

    /// <summary>
    /// A manager that does not exist at this moment is skipped, and its events stay unheard until
    /// the component is enabled again.
    /// </summary>
    protected override void OnEnabled()
    {
        if (Managers.Get<TrainingManager>() is { } trainings)
        {
            SubscribeUntilDisabled(() => trainings.OnUserRankUpdated += OnUserRankUpdated, () => trainings.OnUserRankUpdated -= OnUserRankUpdated);
            SubscribeUntilDisabled(() => trainings.OnBoardReplaced += OnBoardReplaced, () => trainings.OnBoardReplaced -= OnBoardReplaced);
            // Academy ranks go straight into the field's queue, without the IsInUse check, and
            // become visible with the next UpdateTraining.
            SubscribeUntilDisabled(
                () => trainings.OnTrainingTutorialRankUpdate += scrimmage.AddUpdate, () => trainings.OnTrainingTutorialRankUpdate -= scrimmage.AddUpdate);
        }

        if (Managers.Get<RewardsManager>() is { } rewards)
            SubscribeUntilDisabled(() => rewards.OnTrainingRewardUpdated += OnTrainingRewardUpdated, () => rewards.OnTrainingRewardUpdated -= OnTrainingRewardUpdated);
        if (Managers.Get<ReconnectionManager>() is { } reconnection)
            SubscribeUntilDisabled(() => reconnection.OnReconnectionDone += OnReconnectionDone, () => reconnection.OnReconnectionDone -= OnReconnectionDone);
        if (Managers.Get<BattleEventsManager>() is { } events)
            SubscribeUntilDisabled(() => events.OnEventStarted += OnEventStarted, () => events.OnEventStarted -= OnEventStarted);
        SubscribeUntilDisabled(() => UIWrapper.OnPageShown += OnPageShown, () => UIWrapper.OnPageShown -= OnPageShown);
        SubscribeUntilDisabled(() => UIWrapper.OnPageHidden += OnPageHidden, () => UIWrapper.OnPageHidden -= OnPageHidden);
    }

    protected override void OnUpdate()
    {
        // Fading the whole group leaves the active states of goal and warning alone. ShowWarning
        // can therefore switch them while the reward line covers their place.
        if (topSection.Active)
            messages.Alpha = slotsPage.slotReward.IsShown ? 0 : 1;
    }

    static void OnLeaderboardButton()
    {
        if (Navigation.GetIsMinigameFlow())
            Managers.Get<SlotsManager>()?.OpenWonMinigame();
        else
            UIWrapper.OpenPopup<UITrainingRankPopup>();
    }

    void ShowStanding(bool animated)
    {
        var (place, tier) = (Trainings.GetUserRank, Trainings.GetUserTier);
        scoreboard.SetStadium(tier, Trainings.GetTiersCount);
        scoreboard.SetPlace(place);
        stadiumBar.Show(place, Trainings.GetNumberOfPlayers, tier, Trainings.GetTiersCount, animated);

        // Counts the users of the player's own stadium who stand before the player. Without a
        // place, Take gets -1 and the count is 0.
        var ahead = Trainings.GetRankedUsers().Take((int)place - 1).Count(user => user.Tier == tier);
        var isLastStadium = tier >= Trainings.GetTiersCount;
        goalText.SetLocalizationId(place == 1 ? "training_in_lead" : isLastStadium ? "training_places_to_lead" : "training_places_to_stadium");
        // With three users ahead in the same stadium, the next stadium is 4 places away, since the
        // player must also pass its last place. In the last stadium the same three mean 3 places
        // to the lead.
        goalText.GenericTextReplacement($"{(isLastStadium ? ahead : ahead + 1)}");
        goalText.AddReplacementConfiguration("&", $"{tier + 1}");
        goalText.Localize();
    }

    void StartTimer()
    {
        // The tutorial has no countdown routine. Its clock moves only when a step asks for it, and
        // the attack permission is left as it is.
        if (Tutorial.IsInProgress)
        {
            ShowAcademyTime(isStepPlayed: false);
            return;
        }

        if (Trainings.GetTraining() is not { } training)
            return;
        // Set before the check for a live training, so that attacks are also switched off for one
        // that is not live.
        slotsPage.AllowTrainingAttack(training is { IsLive: true, IsOpen: true });
        if (!training.IsLive)
            return;
        scoreboard.SetDate(training.StartDate, isLive: true);
        // StartTimer also runs on a new tier or a started event, when a countdown may already be
        // running. Two of them would write to the same clock.
        StopTimer();
        timerRoutine = StartRoutine(Countdown(training.Id));
    }

    void StopTimer()
    {
        Stop(timerRoutine);
        Stop(warningRoutine);
        // A stopped Warn never reaches its own last line, so the warning has to be hidden and the
        // goal brought back here.
        ShowWarning(false);
    }

    void ShowAcademyTime(bool isStepPlayed)
    {
        var reader = ConfigurationManager.Handler<TrainingFtueReader>();
        // For an unknown step the clock keeps its last text.
        if (reader.GetStep(Tutorial.ActiveStepIdx) is not { } step)
            return;
        var steps = reader.GetSteps(Trainings.GetCurrentTrainingTutorialMatchId).Count();
        // Whole seconds only: seven steps give 42 each, which leaves 6 on the clock after the last
        // one. No steps give a share of 0 and a full clock.
        var share = steps == 0 ? 0 : AcademySeconds / steps;
        // Steps count from 1. With four steps of 75 seconds, step 2 shows 225 seconds before it is
        // played and 150 after.
        scoreboard.UpdateTimeCounter(Countdowns.Clock(AcademySeconds - share * (isStepPlayed ? step.Step : step.Step - 1)));
    }

    IEnumerator Countdown(string eventId)
    {
        // The target is the close date of the player's tier, read once at the start. A change of
        // tier therefore needs a new countdown, which OnUserRankUpdated starts.
        yield return Countdowns.Until(Trainings.GetUserTierCloseDate(), ShowTime);
        // Reports the id given at the start, even if another training has become current since
        // then.
        Trainings.ReportTimeIsUp(eventId);
    }

    void ShowTime(int seconds)
    {
        scoreboard.UpdateTimeCounter(Countdowns.Clock(seconds));
        // Checks the close dates of all stadiums, not just the player's. A started warning ends
        // the loop, so only one runs at a time and the lowest stadium in range comes first. With a
        // duration of 10 and stadiums closing in 25 and 8 seconds, the first is passed over and
        // Warn(2) starts.
        for (var i = 0; seconds > 0 && i < Trainings.GetAllTierCloseDates.Count && !warningRoutine.IsRunning(); i++)
            if (Countdowns.SecondsUntil(Trainings.GetAllTierCloseDates[i]) is > 0 and var left && left <= warningDuration)
                warningRoutine = StartRoutine(Warn(i + 1));
    }

    IEnumerator Warn(int stadium)
    {
        stadiumEndingText.GenericTextReplacement($"{stadium}");
        ShowWarning(true);
        yield return Wait.Seconds(warningDuration);
        ShowWarning(false);
    }

    void ShowWarning(bool show)
    {
        warning.SetActive(show);
        goalText.Node.SetActive(!show);
    }

    void OnUserRankUpdated(uint place, uint tier, bool isNewTier)
    {
        // A new place within the same stadium leaves the close date as it was, so the countdown
        // can go on.
        if (isNewTier && IsInUse)
            StartTimer();
    }

    void OnEventStarted(string eventId)
    {
        if (IsInUse && eventId == Trainings.GetTraining()?.Id)
            StartTimer();
    }

    void OnBoardReplaced()
    {
        if (IsInUse)
            Initialize();
    }

    void OnTrainingRewardUpdated(TrainingRewardData reward)
    {
        // The final reward includes whatever has not been collected.
        showTrainingPassedPopup &= reward.Type != EventClosed;
        if (!Trainings.IsInTraining)
            return;
        if (reward.Type == TierPassed)
        {
            showTrainingPassedPopup = true;
            // During a slots flow the popup would come before the result. The flag stays up, and
            // UpdateTraining tries again.
            if (!slotsPage.IsSlotsFlowActive)
                TryToShowPassedPopup();
        }
        else if (UIWrapper.CurrentPage == slotsPage)
            ShowClosingReward(reward);
        else
            delayedReward = reward;
    }

    /// <summary>The end of a training is not announced again to a player who was disconnected. After a login, the home page offers the reward.</summary>
    void OnReconnectionDone()
    {
        if (!IsInUse || Tutorial.IsInProgress || Managers.Get<StartupFlowManager>() is { IsFirstPageDue: true })
            return;
        // A final reward takes the same path as one that arrives live. If there is none and the
        // training is gone, an open slots page has nothing left to show and gives way to the home
        // page.
        if (Managers.Get<RewardsManager>()?.GetTrainingEventClosedReward(Navigation.GetSelectedTrainingId()) is { } reward)
            OnTrainingRewardUpdated(reward);
        else if (Trainings.GetTraining() is null && UIWrapper.CurrentPage == slotsPage)
            UIWrapper.OpenPage<UIMainPage>();
    }

    static void ShowClosingReward(TrainingRewardData reward)
    {
        // A closed tier only puts a popup over the current page. Any other type goes on to the
        // home page.
        if (reward.Type == TierClosed)
        {
            UIWrapper.OpenPopup<UITrainingTierRewardPopup>();
            return;
        }

        // A minigame that was won but not opened yet ends with the training.
        Navigation.SetIsMinigameFlow(false);
        // The popup is opened without an argument, so the reward's event is selected beforehand.
        Managers.Get<RewardsManager>()?.SelectTrainingReward(reward.EventId);
        UIWrapper.OpenPage<UIMainPage>();
        UIWrapper.OpenPopup<UITrainingRewardPopup>();
    }

    void TryToShowPassedPopup()
    {
        // If a condition fails the flag stays set, so that a later call can still open the popup.
        if (!showTrainingPassedPopup || UIWrapper.CurrentPage != slotsPage || GR_SeasonManager.Get() is not { IsVisible: true })
            return;
        showTrainingPassedPopup = false;
        UIWrapper.OpenPopup<UITrainingSeasonPassRewardPopup>();
    }

    void OnPageShown(UIPage page)
    {
        // A minigame page leaves the delayed reward waiting. The next other page uses it up,
        // whether it is shown or dropped.
        if (page.MacroState is MinigameState)
            return;
        // A minigame can also end on another page. A final reward is then offered on the home page.
        if (page == slotsPage && delayedReward is { } reward)
            StartRoutine(ShowClosingRewardLater(reward));
        delayedReward = null;
    }

    /// <summary>The reward may lead to the home page, which must not open in the middle of a page change.</summary>
    static IEnumerator ShowClosingRewardLater(TrainingRewardData reward)
    {
        yield return Wait.EndOfFrame;
        ShowClosingReward(reward);
    }

    void OnPageHidden(UIPage page)
    {
        // Leaving for a minigame keeps the countdown running, because IsInUse also holds during
        // that flow.
        if (page != slotsPage || UIWrapper.CurrentPage == slotsPage || Navigation.GetIsMinigameFlow())
            return;
        StopTimer();
        if (Navigation.IsTrainingSlot() && !Tutorial.IsInProgress && Trainings.GetTraining() is { } training)
            Trainings.RequestTrainingLeaderboard(training.Id);
    }
}
