using System.Collections;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Rules;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The match that the player follows or watches: its scoreboard and the list of its plays, the newest first.</summary>
public sealed class UIActionsPage : UIPage
{
    const float FollowSeconds = 0.5f;

    public UIGenericScoreboard scoreboard = null!;
    public UILeagueInfoBanner leagueInfoBanner = null!;

    /// <summary>Takes the place of the date and time once the match is over.</summary>
    public Node endedLabel = null!;

    public ActionsListAdapter list = null!;
    public Group listFade = null!;
    public UIActionsFeedbacks actionsFeedbacks = null!;
    public UILoadingPanel loadingPanel = null!;
    public Node promoSystemDisplayGO = null!;
    public UITutorial tutorial = null!;
    public Node tutorialBalloon = null!;

    /// <summary>The match as it was when it was last shown.</summary>
    MatchData? match;

    /// <summary>How far the match was when its schedule was last shown.</summary>
    (bool HasStarted, bool HasFinished) shownProgress;

    int firstSelectionIndex;
    Routine? fill;

    public override BaseState MacroState => new ActionsState();

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;
    static ActionsManager Actions => Managers.Get<ActionsManager>()!;
    static MatchSubscriptionManager Subscription => Managers.Get<MatchSubscriptionManager>()!;
    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    public override void OnRefresh()
    {
        var before = match;
        SetupMatch();
        InitializeScroller(isDelayed: false);
        // No row narrates the last play of a match that ended while the game was offline.
        if (before is MatchScheduleData && match is MatchScoreData && match.Equals(before))
            VXEventDispatcher.Get().Invoke(UIActionResult.Event.OnNarrationCompleted);
    }

    public override void OnBackButton()
    {
        if (Navigation?.FromLeaguePage() == true)
        {
            UIWrapper.OpenPage<UILeaguesPage>();
            UIWrapper.OpenPopup<UILeaguesDetailPopup>();
        }
        else
            UIWrapper.OpenPage<UIMainPage>();
    }

    public void SetScrollerPosition(float position) => list.Position = Math.Clamp(position, 0, 1);

    protected override void OnCreated()
    {
        base.OnCreated();
        actionsFeedbacks.OnForceSelection += index => firstSelectionIndex = index;
        actionsFeedbacks.OnActionSelected += play => StartRoutine(ShowWholeRow(play));
        tutorial.OnMissingContainer += HandleTutorial;
    }

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => Matches.OnMatchSubscribed += SetupScoreboardScore, () => Matches.OnMatchSubscribed -= SetupScoreboardScore);
        SubscribeUntilDisabled(() => Matches.OnMatchSpectated += SetupMatch, () => Matches.OnMatchSpectated -= SetupMatch);
        SubscribeUntilDisabled(() => Matches.OnMatchStarted += OnMatchChanged, () => Matches.OnMatchStarted -= OnMatchChanged);
        SubscribeUntilDisabled(() => Matches.OnMatchEnded += OnMatchEnded, () => Matches.OnMatchEnded -= OnMatchEnded);
        SubscribeUntilDisabled(
            () => Matches.OnFocusedMatchScoreReadyToUpdate += SetupScoreboardScore, () => Matches.OnFocusedMatchScoreReadyToUpdate -= SetupScoreboardScore);
        SubscribeUntilDisabled(() => Actions.OnActionsReceive += OnActionsReceived, () => Actions.OnActionsReceive -= OnActionsReceived);
        SubscribeUntilDisabled(() => Actions.OnSpectatorActionsReceive += ShowReceivedActions, () => Actions.OnSpectatorActionsReceive -= ShowReceivedActions);
        SubscribeUntilDisabled(() => Actions.OnActionEnded += OnActionEnded, () => Actions.OnActionEnded -= OnActionEnded);
        SubscribeUntilDisabled(() => Subscription.OnUnsubscribedMatchSuccess += RemoveItems, () => Subscription.OnUnsubscribedMatchSuccess -= RemoveItems);
        SubscribeUntilDisabled(() => UIWrapper.OnPopupShown += OnPopupShown, () => UIWrapper.OnPopupShown -= OnPopupShown);
    }

    protected override void OnShowStart()
    {
        list.DragEnabled = true;
        promoSystemDisplayGO.SetActive(true);
        SetupMatch();
        if (IsListCurrent())
        {
            list.Refresh();
            UpdateScroller();
            HandleTutorial();
        }
        else
            InitializeScroller(isDelayed: false);
    }

    protected override void OnHideStart()
    {
        list.DragEnabled = false;
        promoSystemDisplayGO.SetActive(false);
    }

    /// <summary>The kick-off and the end of another club's match are not announced. Its plays arrive once it is subscribed to.</summary>
    protected override void OnUpdate()
    {
        if (match is not MatchScheduleData || ProgressOf(match) == shownProgress || !IsCurrentlyOpen || GR_TutorialManager.Running is not null)
            return;
        SetupScoreboardSchedule();
        if (match.IsLive && Matches.GetMatch(match.Id) is null)
            Subscription.SubscribeToMatch(match.Id);
    }

    static (bool HasStarted, bool HasFinished) ProgressOf(MatchData match) => (match.HasStarted, match.HasFinished);

    /// <summary>The list keeps its position and selection while the page is hidden, unless a play has ended or the plays are new.</summary>
    bool IsListCurrent() => list.Data is { Count: > 0 } rows && rows.SequenceEqual(Actions.GetActions());

    void SetupMatch()
    {
        match = Matches.GetFocusedMatch() ?? match;
        if (match is not null)
        {
            scoreboard.SetTeams(match);
            leagueInfoBanner.SetLeague(match);
        }

        leagueInfoBanner.SetOnlinePlayer(match);
        SetupScoreboardSchedule();
        SetupScoreboardScore();
    }

    void SetupScoreboardSchedule()
    {
        shownProgress = match is null ? default : ProgressOf(match);
        endedLabel.SetActive(shownProgress.HasFinished);
        scoreboard.ShowScheduleInfo(match is not null && !shownProgress.HasFinished);
        if (match is not MatchScheduleData { Schedule: var schedule })
            return;
        if (schedule.IsLive)
            scoreboard.SetLiveSince();
        else
            scoreboard.SetDate(schedule.StartDateTime, isLive: false);
        scoreboard.UpdateTimeCounter(schedule.GetStartTime());
    }

    /// <summary>Until the plays arrive, the manager may still hold the score of the previous match.</summary>
    void SetupScoreboardScore()
    {
        if (match is MatchScoreData ended && !Subscription.IsActuallySubscribed)
            scoreboard.UpdateScore(ended.Score);
        else if (Actions.GetNumberOfActions() > 0)
            scoreboard.UpdateScore(Matches.GetSubscribedMatchScore());
        else
            scoreboard.Initialize();
    }

    void UpdateScroller()
    {
        var hasPlays = Actions.GetNumberOfActions() > 0;
        listFade.Alpha = hasPlays ? 1 : 0;
        listFade.TakesHits = hasPlays;
        if (hasPlays)
            loadingPanel.ForceStop();
        loadingPanel.EnableLoading(!hasPlays);
    }

    void InitializeScroller(bool isDelayed)
    {
        Stop(fill);
        firstSelectionIndex = 0;
        actionsFeedbacks.InitList(Actions.GetActions(), match?.IsLive == true);
        fill = StartRoutine(Fill([.. Actions.GetActions()], isDelayed));
    }

    /// <summary>A delayed fill adds one row per frame, which spreads the cost of creating them.</summary>
    IEnumerator Fill(List<ActionData> plays, bool isDelayed)
    {
        list.Initialize([]);
        foreach (var play in plays)
        {
            if (isDelayed)
                yield return Wait.EndOfFrame;
            list.AddItemsAtEnd(play);
        }

        list.ScrollTo(firstSelectionIndex, 0.5f, 0.5f);
        UpdateScroller();
        HandleTutorial();
    }

    void RemoveItems()
    {
        Stop(fill);
        list.Clear();
    }

    /// <summary>The short tutorial points at its one play, and the list must not scroll away from it.</summary>
    void HandleTutorial()
    {
        if (GR_TutorialManager.Running is not { IsMinimalFtueEnabled: true } manager)
            list.Enabled = true;
        else if (list.FindRow(TutorialActionSettings.PlayerActionId) is { } row)
        {
            row.OnActionSelected(row.ActionID);
            tutorial.ClearContainers();
            var entry = tutorial.RaiseIn(TutorialStepName.Actions, row.detailed.Node);
            (entry.Balloon, entry.InteractableElement) = (tutorialBalloon, row.detailed.playButton.Node.Tappable());
            manager.GoToStep(TutorialStepName.Actions);
            list.Enabled = false;
        }
    }

    void OnActionsReceived()
    {
        ShowReceivedActions();
        GR_RuledActions.Instance?.OnActionsPageActionsReceived();
    }

    void ShowReceivedActions()
    {
        SetupScoreboardScore();
        // A list that is on screen already would visibly empty and fill again.
        InitializeScroller(isDelayed: listFade.Alpha == 0);
    }

    void OnMatchChanged(string matchId)
    {
        if (matchId != match?.Id)
            return;
        match = Matches.GetMatch(matchId) ?? match;
        SetupScoreboardSchedule();
        // At the kick-off the list is usually scrolled to a later play.
        if (Actions.GetActions().FirstOrDefault(play => play.IsActive) is { } running)
            ScrollToPlay(running.Id);
    }

    /// <summary>The match's reward waits for the last narration, which a row that is out of view never starts.</summary>
    void OnMatchEnded(string matchId)
    {
        OnMatchChanged(matchId);
        if (matchId == match?.Id && UIWrapper.CurrentPage == this && Actions.GetActions() is [var last, ..] && list.FindRow(last.Id) is null)
            VXEventDispatcher.Get().Invoke(UIActionResult.Event.OnNarrationCompleted);
    }

    /// <summary>Moves on to the next play if the ended one is in view. Without a row to stage the result, the score changes at once.</summary>
    void OnActionEnded(ActionResultData result)
    {
        if (list.FindRow(result.Id) is null || result.NarrationData is null)
            SetupScoreboardScore();
        else if (Actions.GetNextActionId(result.Id) is { } next)
        {
            actionsFeedbacks.Select(next);
            ScrollToPlay(next);
        }
    }

    void ScrollToPlay(string actionId)
    {
        if (!list.IsDragging)
            list.SmoothScrollTo(actionsFeedbacks.GetSelectionIndex(actionId), FollowSeconds, 0.4f, 0.5f);
    }

    /// <summary>A selected row grows, and may then reach out of the list.</summary>
    IEnumerator ShowWholeRow(string actionId)
    {
        yield return Wait.EndOfFrame;
        if (!list.IsDragging)
            list.ScrollIntoView(actionsFeedbacks.GetSelectionIndex(actionId), FollowSeconds);
    }

    void OnPopupShown(UIPopup? popup)
    {
        if (popup is UIWaitingForReconnectionPopup)
            UpdateScroller();
    }
}
