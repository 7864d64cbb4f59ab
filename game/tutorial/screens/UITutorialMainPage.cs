/*
 * Fits the home page to the tutorial. Arrange picks the rows and remembers the next real match,
 * and each late update compares the visible rows with those last registered and rebuilds the
 * containers on a change. Showing the page resumes or ends the current step, and PerformStep locks
 * scrolling and opens the closing popup if no match is left to point at. Subscribing to a match
 * during NextMatch joins a play and opens the play screen.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;
using Varnu.Tournaments;

namespace Gridora.Tutorial;

/// <summary>The tutorial on the home page: which rows are listed, what is highlighted, and the steps that the page ends.</summary>
public sealed class UITutorialMainPage : UITutorial
{
    /// <summary>A live match with less time left is not worth joining.</summary>
    const int MatchEndingSeconds = 60;

    const int PlayEndingSeconds = 30;
    const float BalloonTop = 240;

    static readonly Clip lockOpens = Clip.Of("lock opens", 0.9f).Scale("", 1, 2.2f, Ease.OutCubic).Fade("", 1, 0, null, 0.4f);

    public UIMainPage page = null!;
    public Node scheduleBalloon = null!;
    public Node matchBalloon = null!;
    public TutorialNextMatchBalloon nextMatchBalloon = null!;

    /// <summary>
    /// Set by Arrange alone. It is null unless the minimal tutorial has passed its first steps and
    /// found a suitable match.
    /// </summary>
    MatchScheduleData? nextMatch;
    Routine? unlocking;

    /// <summary>The rows that the containers were registered for.</summary>
    List<(Node Row, IListItemData Item)> registeredRows = [];

    static GR_TutorialManager? Tutorial => GR_TutorialManager.Running;
    static MatchesManager Matches => Managers.Get<MatchesManager>()!;
    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;

    public static UITutorialMainPage Build(Node column, UIMainPage page) => column.Add<UITutorialMainPage>(view =>
    {
        view.page = page;
        view.scheduleBalloon = column.Explanation("league", "tutorial_matches_title", "tutorial_matches_text", BalloonTop).Node;
        view.matchBalloon = column.Explanation("training", "tutorial_match_title", "tutorial_match_text", BalloonTop).Node;
        var next = column.Explanation("trophy", "tutorial_next_match_title", "", BalloonTop);
        view.nextMatchBalloon = next.Node.Add<TutorialNextMatchBalloon>(balloon => balloon.message = next.message);
    });

    /// <summary>Turns the page's usual rows into those for the current step.</summary>
    public List<IListItemData> Arrange(List<IListItemData> rows)
    {
        // Cleared first, so that an early return leaves no match from an earlier arrangement.
        nextMatch = null;
        if (Tutorial is not { } tutorial)
            return rows;
        rows.RemoveAll(row => row is not MatchData);
        if (!tutorial.IsMinimalFtueEnabled)
        {
            var academy = Databases.GetSetting<TrainingTutorialSettings>().TrainingMatches;
            // The usual match rows return once the last training is completed. Until then the list
            // is one match followed by the trainings, so a current item index of 1 marks the first
            // training. The settings must hold at least one training, or [^1] throws.
            return Trainings.IsTutorialTrainingCompleted(academy[^1].PhaseId) ? rows :
            [
                Matches.GetMatches().FirstOrDefault() ?? Matches.GetTutorialFakeMatchData(),
                .. academy.Select((training, i) => new TrainingTutorialMatchData(
                    training.PhaseId, training.Step, Trainings.IsTutorialTrainingCompleted(training.PhaseId), Trainings.GetCurrentMatchItemIndex == i + 1)),
            ];
        }

        // In the first steps the tutorial's own match leads the list, and real live matches are
        // left out so that they don't compete with it.
        if (tutorial.IsStep(TutorialStepName.SelectTeam, TutorialStepName.TeamWelcomePopup, TutorialStepName.Matches, TutorialStepName.Match))
            return [Matches.GetTutorialFakeMatchData(), .. rows.Where(row => row is not MatchScheduleData { IsLive: true })];
        // Takes the first match in list order that is not a live one about to end. A match that
        // has yet to start always qualifies.
        nextMatch = rows.OfType<MatchScheduleData>().FirstOrDefault(match => !(match.IsLive && match.IsEnding(MatchEndingSeconds)));
        if (nextMatch is null)
            return rows;
        // The rows are also arranged again when the match starts.
        nextMatchBalloon.Setup(nextMatch);
        // Drops the rows before the match, because the containers are registered for row 0: from
        // A, B, C with B chosen, B and C remain.
        return rows[rows.IndexOf(nextMatch)..];
    }

    public void OnPageShown() => StartRoutine(HandleTutorial());

    /// <summary>A reward that did not complete a level has no popup to end its step.</summary>
    public static void OnPageRefreshed()
    {
        // With a training index of 2, a level of 2 is below 3 and the step ends here. At level 3
        // it is left to the popup.
        if (Tutorial?.IsStep(TutorialStepName.AcademyReward) == true && PlayerData.UserSkill.Level < Trainings.GetNormalizedTrainingTutorialIdx() + 1)
            Tutorial.GoToNextStep();
    }

    protected override void PerformStep(TutorialStepName step, List<TutorialContainer> containers)
    {
        base.PerformStep(step, containers);
        AllowScrolling(step == TutorialStepName.AcademySlotting);
        // This method runs again at every refresh, so an open popup must not be opened twice.
        if (step == TutorialStepName.NextMatch && nextMatch is null && UIWrapper.CurrentPopup is not UITutorialEndedPopup)
            UIWrapper.OpenPopup<UITutorialEndedPopup>();
    }

    protected override void OnTutorialComplete()
    {
        // The containers are also forgotten, not just lowered, so a later refresh cannot raise
        // them.
        ClearContainers();
        AllowScrolling(true);
        // Still followed if there was no real match to go to.
        if (Managers.Get<MatchSubscriptionManager>() is { SubscribedMatchId: TutorialMatchSettings.MatchId } subscription)
            subscription.UnsubscribeFromCurrentMatch();
        // A running unlock is left to finish, so the padlocks and the sound are not started twice.
        if (Managers.Get<GR_TutorialManager>() is { IsMinimalFtueEnabled: false } && !unlocking.IsRunning())
            unlocking = StartRoutine(UnlockMatches());
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // An empty record makes the next late update register any visible rows afresh.
        registeredRows = [];
        if (Managers.Get<MatchSubscriptionManager>() is { } subscription)
            SubscribeUntilDisabled(() => subscription.OnSubscribedMatchSuccess += OnSubscribed, () => subscription.OnSubscribedMatchSuccess -= OnSubscribed);
    }

    /// <summary>Rows are recycled whenever a match changes, so the containers follow the rows instead of the page's events.</summary>
    protected override void OnLateUpdate()
    {
        if (Tutorial is not null && page.osa.Data is not null)
            FollowRows();
    }

    void FollowRows()
    {
        var data = page.osa.Data!;
        // A visible row may still hold an index beyond a list that has become shorter, so such
        // rows are skipped.
        List<(Node, IListItemData)> rows = [.. page.osa.VisibleRows.Where(row => row.ItemIndex < data.Count).Select(row => (row.Root, data[row.ItemIndex]))];
        // Row and item are compared as a pair, in order, so a recycled row that now shows another
        // match counts as a change.
        if (!rows.SequenceEqual(registeredRows))
        {
            registeredRows = rows;
            SetupTutorialContainers();
        }
    }

    void SetupTutorialContainers()
    {
        ClearContainers();
        // Picks up rows that already carry a container of their own.
        foreach (var row in page.osa.VisibleRows)
            if (row.Root.Get<TutorialContainer>() is { } academyRow)
                AddTutorialContainer(academyRow);
        // Only the first row is explained, which is why Arrange puts the wanted match there.
        if (Tutorial is { IsMinimalFtueEnabled: true } && page.osa.VisibleRow(0)?.Root.Get<UIMatchItem>() is { } first)
        {
            // This step raises the list's whole content instead of a single card.
            this.RaiseIn(TutorialStepName.Matches, page.osa.Settings.Content!).Balloon = scheduleBalloon;
            // Both cards of the row are prepared, whichever of them is in use.
            foreach (var card in new[] { first.live, first.still })
            {
                PointAt(card, TutorialStepName.Match, matchBalloon);
                // Without a real match there is nothing to point at, and PerformStep opens the
                // closing popup instead.
                if (nextMatch is not null)
                    PointAt(card, TutorialStepName.NextMatch, nextMatchBalloon.Node);
            }
        }

        // The containers were lowered and listed anew, so the current step must be applied again
        // or nothing would be highlighted until the next one.
        RefreshContainers();
    }

    /// <summary>
    /// May be called repeatedly for a recycled card: RaiseIn finds the entry for the step and
    /// Tappable returns the existing element, so neither is doubled.
    /// </summary>
    void PointAt(MatchCard card, TutorialStepName step, Node balloon)
    {
        var entry = this.RaiseIn(step, card.Node);
        (entry.Balloon, entry.InteractableElement) = (balloon, card.button.Node.Tappable());
    }

    IEnumerator HandleTutorial()
    {
        yield return Wait.EndOfFrame;
        // Starts from a free list; a step applied below may lock it again.
        AllowScrolling(true);
        if (Tutorial is not { } tutorial)
            yield break;
        // During a tutorial spin the step is left alone, and outside the minimal tutorial the
        // panel is hidden as well.
        if (Managers.Get<SlotsManager>() is { IsTutorialSlotting: false })
            ContinueTutorial(tutorial);
        else if (!tutorial.IsMinimalFtueEnabled)
            tutorial.HidePanel();
        UIRewardLinksPopup.OpenIfReady();
    }

    void ContinueTutorial(GR_TutorialManager tutorial)
    {
        // The explained row is the first, so it has to be in view before scrolling is locked.
        page.osa.ScrollTo(0);
        if (tutorial.IsStep(TutorialStepName.SelectTeam, TutorialStepName.TeamWelcomePopup) && UIWrapper.CurrentPopup is not UIWelcomePopup)
            UIWrapper.OpenPopup<UIWelcomePopup>();
        // These steps are still to be done from this page, so they are applied again with their
        // panel. Any other step except None ends by coming here. TeamWelcomePopup thus opens its
        // popup and stays, while SelectTeam is not named here and can move on after opening the
        // same popup.
        if (tutorial.CurrentStep is TrainingMatchTutorialStep or OpenChatTutorialStep || tutorial.IsStep(TutorialStepName.TeamWelcomePopup, TutorialStepName.Match))
        {
            RefreshContainers();
            tutorial.RestorePanelWithCurrentStep();
        }
        else if (!tutorial.IsStep(TutorialStepName.None))
            tutorial.GoToNextStep();
    }

    /// <summary>A highlighted row must stay in view.</summary>
    void AllowScrolling(bool allow) => page.osa.DragEnabled = page.osa.ScrollEnabled = allow;

    void OnSubscribed(SubscribeMatchResponse response)
    {
        // Subscriptions in other steps, such as that to the tutorial's match, must not start a
        // real play.
        if (Tutorial?.IsStep(TutorialStepName.NextMatch) == true)
            StartRoutine(JoinRealPlay());
    }

    /// <summary>Prefers a play that the player owns. The play screen ends the tutorial.</summary>
    static IEnumerator JoinRealPlay()
    {
        // The plays are read from the same reply.
        yield return null;
        var actions = Managers.Get<ActionsManager>()!;
        // Leaves out finished plays and active ones that end within 30 seconds. As the latest play
        // comes first, searching from the end finds the earliest: from 9, 8, 7, where the player
        // owns 9 and 8, play 8 is chosen, and 7 if none is owned.
        var open = actions.GetActions<ActionScheduleData>().FindAll(play => !play.HasFinished && !(play.IsActive && play.IsEnding(PlayEndingSeconds)));
        // The list has the latest play first.
        var chosen = open.FindLast(play => play.IsPlayerOwner(PlayerData.UserInfo.UserId)) ?? open.LastOrDefault() ?? actions.GetActions().FirstOrDefault();
        // If no play is open, the first in the list is taken, and with an empty list the id is
        // null. The play screen opens in each case.
        actions.JoinAction(chosen?.Id);
        UIWrapper.OpenPage<UISlotsPage>();
    }

    IEnumerator UnlockMatches()
    {
        // The rows are rebuilt in this frame.
        yield return null;
        foreach (var row in page.osa.VisibleRows.Where(row => row.Root.Get<UIMatchItem>() is not null))
        {
            var padlock = row.Root.Middle(120, 120, 0, -32, "Unlock").Show(new Icon("unlock", Palette.Yellow.Light)).Node;
            padlock.Add<Group>();
            // The padlock lasts exactly as long as its clip, 0.9 seconds.
            padlock.Playing(lockOpens).Destroy(lockOpens.Length);
        }

        // One sound for all rows.
        Node.GetOrAdd<UILockAnimationEvents>().InvokeUnlockSound();
        // The matches count as unlocked only after the padlocks have faded, and the closing popup
        // follows so that it does not cover them.
        yield return Wait.Seconds(lockOpens.Length);
        Managers.Get<GR_TutorialManager>()!.AreMatchesUnlocked = true;
        if (UIWrapper.CurrentPopup is not UITutorialEndedPopup)
            UIWrapper.OpenPopup<UITutorialEndedPopup>();
    }
}
