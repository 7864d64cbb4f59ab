using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>
/// The footer's Play button. It returns to the play that the player had joined, else opens the team's next match, else the
/// training.
/// </summary>
public sealed class GR_UIFooterPlayButton : GR_UIFooterButtonBase<UIActionsPage>
{
    /// <summary>The last subscribed match, and the play that the player joined in it.</summary>
    struct LastGameInfo
    {
        public string Match;
        public string Action;
        public DateTime ActionEnd;

        public readonly bool IsActionRunning => Action.Length > 0 && DateTimeUtils.GetCurrentTime() < ActionEnd;
    }

    LastGameInfo lastInfo = new() { Match = "", Action = "" };

    /// <summary>True while a click waits for the match subscription to be confirmed. Opening any page cancels it.</summary>
    bool isFlowShortcut;

    static MatchesManager? Matches => Managers.Get<MatchesManager>();

    static MatchSubscriptionManager? Subscription => Managers.Get<MatchSubscriptionManager>();

    static TrainingData? Training => Managers.Get<TrainingManager>()?.GetTraining() is { IsEnded: false } training ? training : null;

    static bool IsTutorial => GR_TutorialManager.Running is not null;

    /// <summary>A look at a coming match must not keep the player from the live one.</summary>
    bool CanReturnToLastMatch =>
        lastInfo.Match.Length > 0 && Matches?.GetMatch(lastInfo.Match) is { HasFinished: false } last && !last.Id.Contains("tutorial")
        && (last.IsLive || !Matches.TryGetCurrentLiveMatch(out _));

    public override void Setup(UIFooter footer, int index, string tag)
    {
        secondaryPages = [typeof(UISlotsPage)];
        base.Setup(footer, index, tag);
    }

    public override bool IsThisPageYours(UIPage page) => page.MacroState is ActionsState or SlotsState;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (Matches is { } matches)
        {
            matches.OnMatchesReceived += Refresh;
            matches.OnMatchEnded += OnMatchEnded;
        }

        Subscription?.OnSubscribedMatchSuccess += OnSubscribed;
        Managers.Get<TrainingManager>()?.OnTrainingEventReceived += Refresh;
        Managers.Get<BattleEventsManager>()?.OnEventEnded += OnTrainingEnded;
        Managers.Get<GR_TutorialManager>()?.OnTutorialComplete += Refresh;
        Managers.Get<ActionsManager>()?.OnActionJoin += OnActionJoin;
        Refresh();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        if (Matches is { } matches)
        {
            matches.OnMatchesReceived -= Refresh;
            matches.OnMatchEnded -= OnMatchEnded;
        }

        Subscription?.OnSubscribedMatchSuccess -= OnSubscribed;
        Managers.Get<TrainingManager>()?.OnTrainingEventReceived -= Refresh;
        Managers.Get<BattleEventsManager>()?.OnEventEnded -= OnTrainingEnded;
        Managers.Get<GR_TutorialManager>()?.OnTutorialComplete -= Refresh;
        Managers.Get<ActionsManager>()?.OnActionJoin -= OnActionJoin;
    }

    protected override void OnPageShown()
    {
        isFlowShortcut = false;
        Refresh();
    }

    protected override void OnOtherPageShown(UIPage page) => OnPageShown();

    protected override void OnButtonClick()
    {
        if (SlotsManager.InterceptsNavigation())
            return;
        if (UIWrapper.CurrentPage is not { } page || IsThisPageYours(page))
        {
            UIWrapper.CloseAllPopups();
            return;
        }

        Managers.Get<GR_NavigationManager>()?.SetIsTrainingTutorialFromNavigation(true);
        if (CanReturnToLastMatch)
            GoToLastMatch();
        else
            SearchForValidMatch();
    }

    void GoToLastMatch()
    {
        // The training that the player left may not have begun, or may have closed and been followed by another.
        if (Managers.Get<GR_NavigationManager>()?.IsTrainingSlot() == true && Training is { IsOpen: true } training && (IsTutorial || training.IsStarted))
        {
            UITrainingMatchItem.Open(training);
            return;
        }

        // Another match may be open, or still be loading.
        var isSubscribed = Subscription?.SubscribedMatchId == lastInfo.Match;
        // The second click of a double click.
        if (isFlowShortcut && isSubscribed)
            return;

        var returns = lastInfo.IsActionRunning;
        if (!isSubscribed)
        {
            isFlowShortcut = returns;
            Subscription?.SubscribeToMatch(lastInfo.Match);
            // The play can be joined only after the subscription response has delivered it.
            if (returns)
                return;
        }

        if (returns)
            ReturnToAction();
        else
            GoToActionPage();
    }

    void SearchForValidMatch()
    {
        var own = PlayerData.UserInfo.TeamId;
        // When the connection drops, the player's data is reset, but the matches are kept.
        var next = IsTutorial ? null : Matches?.GetMatches<MatchScheduleData>(sortedByDate: true)
            .Find(match => !match.HasFinished && (own.Length == 0 || match.IsPlayedBy(own)));
        if (next is not null)
        {
            if (Subscription is { } subscription && subscription.SubscribedMatchId != next.Id)
                subscription.SubscribeToMatch(next.Id);
            GoToActionPage();
        }
        else if (Training is { } training)
            UITrainingMatchItem.Open(training);
    }

    void ReturnToAction()
    {
        // A look at a coming play must not keep the player from the live one either.
        if (lastInfo.IsActionRunning && Managers.Get<ActionsManager>() is { } actions
            && (actions.GetAction(lastInfo.Action) is { IsActive: true } || !actions.GetActions().Any(action => action.IsActive))
            && actions.JoinAction(lastInfo.Action))
            UIWrapper.OpenPage<UISlotsPage>();
        else
            GoToActionPage();
    }

    static void GoToActionPage()
    {
        Managers.Get<GR_NavigationManager>()?.SetFromLeaguePage(false);
        UIWrapper.OpenPage<UIActionsPage>(forceRefresh: false);
    }

    void OnActionJoin(string actionId)
    {
        lastInfo.Action = actionId;
        lastInfo.ActionEnd = Managers.Get<ActionsManager>()?.GetActionData<ActionScheduleData>(actionId)?.EndDateTime ?? lastInfo.ActionEnd;
    }

    void OnSubscribed(SubscribeMatchResponse response)
    {
        lastInfo.Match = response.SubscribedMatch.MatchId;
        if (!isFlowShortcut)
        {
            lastInfo.Action = "";
            return;
        }

        isFlowShortcut = false;
        ReturnToAction();
    }

    void OnMatchEnded(string matchId) => Refresh();

    void OnTrainingEnded(string eventId) => Refresh();

    /// <summary>Disables the button when there is nothing to play. During the tutorial, the tutorial controls it instead.</summary>
    void Refresh()
    {
        if (!IsTutorial)
            SetInteraction(Training is not null || Matches?.GetMatches().Exists(match => !match.HasFinished) == true, true);
        RemoveFeedback();
        ShowFeedback(force: !IsTutorial || UIWrapper.CurrentPage is UIActionsPage);
    }
}
