/*
 * Drives one reusable list row through the phases of a play. Setup takes the newest record and
 * leads to ShowRunningPart for a scheduled play or ShowResult for a resolved one. While a schedule
 * is held, OnUpdate compares the clock with the shown phase, redraws on a change and otherwise
 * updates the time. A result that arrives early waits in dataReceived until the countdown is over.
 * ShowResult clears the schedule, and this ends updates, selection and score changes until the
 * next setup.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>
/// A play in the list. An upcoming play is a compact line until it is selected, a running one counts down, and a resolved one
/// shows its result. The rows of a watched match have no buttons.
/// </summary>
public sealed class UIActionItem : UIBaseItem
{
    enum Phase { Upcoming, Running, AwaitingResult, Resolved }

    public LayoutElement size = null!;
    public UIActionInfo compact = null!;
    public UIActionInfo detailed = null!;
    public UIActionResultContainer completedActionContainer = null!;
    public UIButtonWrapper itemSelection = null!;

    UIActionsFeedbacks? actionFeedbacks;

    /// <summary>The play as it was before its result, so that the countdown can run out.</summary>
    ActionScheduleData? schedule;

    /// <summary>A result that is staged when the countdown has run out.</summary>
    ActionResultData? dataReceived;

    /// <summary>
    /// The phase last drawn, not necessarily the current one; OnUpdate finds phase changes by the
    /// difference.
    /// </summary>
    Phase phase;
    bool isSpectated;

    public string ActionID { get; private set; } = "";
    /// <summary>
    /// ActionsListAdapter compares this with the row's real height and measures again when they
    /// differ by half a unit or more.
    /// </summary>
    public float Height => size.PreferredHeight;

    static ActionsManager? Actions => Managers.Get<ActionsManager>();
    static bool IsTutorial => GR_TutorialManager.Running is not null;

    /// <summary>
    /// The selection is kept in UIActionsFeedbacks rather than in the row, because rows are reused
    /// for other plays.
    /// </summary>
    bool IsSelected => actionFeedbacks?.CheckActionSelection(ActionID) == true;
    /// <summary>
    /// Depends on which card is active, so the cards must be switched before this is read.
    /// </summary>
    UIActionInfo Info => detailed.Node.ActiveSelf ? detailed : compact;

    public override void Setup(IListItemData item, int index)
    {
        // Leaves the row as it was when the item is not a play. The id is set before
        // InternalSetup, which looks up the play, its number and its selection by it.
        if (item is not ActionData listed)
            return;
        (ActionID, isSpectated) = (listed.Id, listed.IsSpectatorAction);
        // The list still holds the scheduled record of a play that was resolved later.
        InternalSetup(Actions?.GetAction(ActionID) ?? listed);
    }

    /// <summary>Selects this row if it shows that play, and deselects it otherwise.</summary>
    public void OnActionSelected(string actionId)
    {
        // A resolved row can't be selected and must not return to a countdown.
        if (schedule is null)
            return;
        // Stores the selection before the redraw, which reads it back through IsSelected. An
        // unresolved row redraws for any id, so the one selected before collapses. If the id is
        // unknown, the old selection stays.
        if (Actions?.GetAction(actionId) is { } play)
            actionFeedbacks?.SetActionSelection(new UIActionSelectionData(play, isSelected: true));
        ShowRunningPart(schedule);
    }

    protected override void OnCreated()
    {
        // Only signals the choice; the row changes its look in OnActionSelected.
        itemSelection.AddListener(() => actionFeedbacks?.Signal_OnActionItemSelected(ActionID));
        itemSelection.Node.Add<ButtonClickSoundContainer>().soundName = "";
        compact.playButton.AddListener(Signal_OnPlayButtonInteracted);
        detailed.playButton.AddListener(Signal_OnPlayButtonInteracted);
    }

    protected override void OnEnabled()
    {
        // Looked up at each enabling, since the row may have a new parent. The reference is kept
        // so that OnDisabled unsubscribes from the same object. Without such an ancestor no row
        // counts as selected.
        actionFeedbacks = Node.Above<UIActionsFeedbacks>();
        actionFeedbacks?.OnActionSelected += OnActionSelected;
        Actions?.OnActionUpdate += OnActionUpdate;
        Actions?.OnActionEnded += OnActionEnd;
        Actions?.OnActionPointsUpdateReceived += OnActionEventReceived;
        this.FollowLanguage(OnLanguageDataLoaded);
    }

    protected override void OnDisabled()
    {
        actionFeedbacks?.OnActionSelected -= OnActionSelected;
        Actions?.OnActionUpdate -= OnActionUpdate;
        Actions?.OnActionEnded -= OnActionEnd;
        Actions?.OnActionPointsUpdateReceived -= OnActionEventReceived;
    }

    protected override void OnUpdate()
    {
        if (schedule is null)
            return;
        // Checked before the phase change, so a waiting result replaces the countdown directly.
        // For example, a result that arrives with 4 seconds left is held while the clock runs
        // down, and is staged on the first update after the play has finished. The tutorial
        // doesn't wait.
        if (dataReceived is not null && (IsTutorial || GetPhase(schedule) != Phase.Running))
            ShowResult(dataReceived, animate: true);
        else if (GetPhase(schedule) != phase)
            ShowRunningPart(schedule);
        else
            ShowTime(schedule);
    }

    static Phase GetPhase(ActionScheduleData play)
    {
        // The start is checked first: a play that hasn't started is upcoming whatever HasFinished
        // says.
        if (!play.HasStarted)
            return Phase.Upcoming;
        return play.HasFinished ? Phase.AwaitingResult : Phase.Running;
    }

    /// <summary>
    /// Drops any held result of the row's previous play. A record that is already resolved appears
    /// without animation, as the player is not watching it end.
    /// </summary>
    void InternalSetup(ActionData play)
    {
        (schedule, dataReceived) = (play as ActionScheduleData, null);
        if (play is ActionResultData result)
            ShowResult(result, animate: false);
        else if (schedule is not null)
            ShowRunningPart(schedule);
    }

    void ShowRunningPart(ActionScheduleData play)
    {
        phase = GetPhase(play);
        // Every started play is detailed; an upcoming one only while selected.
        var isDetailed = phase != Phase.Upcoming || IsSelected;
        // The row may have shown a resolved play before it was reused.
        completedActionContainer.HideActionResult();
        compact.Node.SetActive(!isDetailed);
        detailed.Node.SetActive(isDetailed);
        // Takes the height of the card just activated, so it must follow the two switches above.
        size.PreferredHeight = Info.Rect.Height;
        // Removed from the selected row, which has nothing more to select, and from watched
        // matches.
        itemSelection.Node.SetActive(!isSpectated && !IsSelected);

        var isOwner = play.IsPlayerOwner(PlayerData.UserInfo.UserId);
        // An owner can play even from the compact card; others can assist only from the detailed
        // one. So another player's upcoming play has no button until it is selected.
        var hasButton = !isSpectated && phase != Phase.AwaitingResult && (isOwner || isDetailed);
        // Resets the card's remembered seconds, so the ShowTime call at the end writes the clock
        // anew. An unknown play number is shown as 0.
        Info.Setup(play, Actions?.GetActionNumber(ActionID) ?? 0, isLive: phase == Phase.Running, IsSelected);
        // The button is usable only while no result is held and an unfinished match is found; a
        // missing manager or match disables it.
        Info.EnableButton(
            !hasButton ? UIActionInfo.ActionButtonType.None : isOwner ? UIActionInfo.ActionButtonType.Play : UIActionInfo.ActionButtonType.Assist,
            interactable: dataReceived is null && Managers.Get<MatchesManager>()?.GetMatch("") is { HasFinished: false });
        ShowTime(play);
    }

    /// <summary>The tutorial's plays have no real times.</summary>
    void ShowTime(ActionScheduleData play)
    {
        // The time to start is rounded up: 0.2 seconds still shows 1, so 0 doesn't appear before
        // the start. The running clock rounds to the nearest second, so 0.4 shows 0.
        if (IsTutorial && !isSpectated)
            Info.HideTimer();
        else if (phase == Phase.Upcoming)
            Info.ShowTimeToStart((int)Math.Ceiling(Countdowns.SecondsUntil(play.StartDateTime)));
        else
            Info.UpdateTimerText((int)MathF.Round(play.GetRemainingTimeSeconds()));
    }

    /// <summary>
    /// Clearing the schedule first makes OnUpdate and the other handlers ignore this row from now
    /// on.
    /// </summary>
    void ShowResult(ActionResultData result, bool animate)
    {
        (schedule, dataReceived, phase) = (null, null, Phase.Resolved);
        compact.Node.SetActive(false);
        detailed.Node.SetActive(false);
        itemSelection.Node.SetActive(false);
        size.PreferredHeight = ResultRowLayout.Height;
        completedActionContainer.Setup(result, animate);
    }

    void OnActionUpdate(ActionData play)
    {
        // Resolved rows are left alone, because their cards are hidden.
        if (play.Id == ActionID && schedule is not null)
            Info.SetScore(play, instant: false);
    }

    void OnActionEventReceived(ActionEventData push)
    {
        // Only the detailed card shows these points. The row's id goes along with the push, as no
        // comparison is made here.
        if (detailed.Node.ActiveSelf)
            detailed.playerScoreFeedback?.ShowWithData(push, ActionID);
    }

    void OnActionEnd(ActionResultData result)
    {
        // Ignores other plays, and a row that already shows its result.
        if (result.Id != ActionID || schedule is null)
            return;
        // Only stored here; OnUpdate decides when to show it.
        dataReceived = result;
        // Outside the tutorial the button locks at once, although the clock may still run, since
        // the outcome is already decided.
        Info.playButton.Interactable = IsTutorial;
    }

    void OnLanguageDataLoaded()
    {
        // Runs the whole setup again to rebuild the texts. If the manager already returns the
        // resolved play, a held result appears at once, without animation.
        if (Actions?.GetAction(ActionID) is { } play)
            InternalSetup(play);
    }

    void Signal_OnPlayButtonInteracted()
    {
        // The slots page opens only if joining succeeds; otherwise the click has no further
        // effect.
        if (Actions?.JoinAction(ActionID) == true)
            UIWrapper.OpenPage<UISlotsPage>();
    }
}
