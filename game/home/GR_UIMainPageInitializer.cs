using System.Collections;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>
/// Opens the first page after each login and keeps the home page up to date. After a reconnection the player stays on the current
/// page.
/// </summary>
public sealed partial class GR_UIMainPageInitializer : UserInterfaceInitializer, IDependantModule
{
    Routine? leaving;

    public IReadOnlyList<Type> DependenceManagers =>
        [typeof(ILoginFlowEvents), typeof(GR_DailyRewardsManager), typeof(ReconnectionManager), typeof(TeamsManager), typeof(LeaguesManager)];

    static StartupFlowManager? Startup => Managers.Get<StartupFlowManager>();

    static IEnumerable<UIPopup> OpenPopups => UIWrapper.PopupSystem!.ActivePopups;

    static bool SeeksTeam => UIWrapper.IsChoosingTeam && PlayerData.UserInfo.TeamId.Length == 0;

    static bool IsFounding => OpenPopups.Any(popup => popup is UITeamCreationPopup { IsFounding: true });

    public void Enable()
    {
        Managers.Get<ILoginFlowEvents>()!.ResolveFlow += OnStartupCompleted;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += OnReconnectionDone;
        Managers.Get<ReconnectionManager>()!.OnReconnectionStarted += OnReconnectionStarted;
        Managers.Get<LeaguesManager>()!.OnAllLeaguesRetrieved += OnAllLeaguesRetrieved;
        FollowDailyRewards();
        Managers.Get<TeamsManager>()!.OnTeamChanged += OnTeamChanged;
        Managers.Get<GR_TutorialManager>()?.OnTutorialComplete += RequestDailyRewardsForLater;
    }

    public void Disable()
    {
        Managers.Get<ILoginFlowEvents>()!.ResolveFlow -= OnStartupCompleted;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone -= OnReconnectionDone;
        Managers.Get<ReconnectionManager>()!.OnReconnectionStarted -= OnReconnectionStarted;
        Managers.Get<LeaguesManager>()!.OnAllLeaguesRetrieved -= OnAllLeaguesRetrieved;
        UnfollowDailyRewards();
        Managers.Get<TeamsManager>()!.OnTeamChanged -= OnTeamChanged;
        Managers.Get<GR_TutorialManager>()?.OnTutorialComplete -= RequestDailyRewardsForLater;
    }

    public void OpenMainPageAtStart() => ChooseStartingPage();

    protected override void OnStarted()
    {
        // While the scene still waits for its art, the session can end, or the player can be kicked. The login page or the team selection is
        // then open.
        var hasEnded = Network.Tcp is not { IsConnected: true } && Managers.Get<ReconnectionManager>() is { HasSessionEnded: true };
        if (!hasEnded && !SeeksTeam)
            LeaveTeamSelection(OpenMainPageAtStart);
        StartRoutine(PreloadPages());
        StartRoutine(RequestDailyRewardsEachDay());
    }

    protected override void OnPageShown(UIPage page)
    {
        if (page is not UIMainPage)
            return;
        if (isCalendarDue)
            StartRoutine(OpenDueCalendarFromHome());
        StartRoutine(AnnounceMaintenance());
    }

    protected override void OnPopupHidden(UIPopup popup) => (UIWrapper.CurrentPage as UIMainPage)?.CheckForSeasonBannerUpdate();

    /// <summary>One page per frame, once the first page has opened, so that the player does not wait for the others.</summary>
    static IEnumerator PreloadPages()
    {
        yield return Wait.Until(() => UIWrapper.CurrentPage is not { IsEntering: true });
        Action[] preloads =
        [
            UIWrapper.Preload<UIMainPage>, UIWrapper.Preload<UIActionsPage>, UIWrapper.Preload<UILeaguesPage>, UIWrapper.Preload<UISlotsPage>,
            UIWrapper.Preload<UIMinigamePage>, UIWrapper.Preload<UINotificationsPage>, UIWrapper.Preload<UIClubPage>,
            UIWrapper.PreloadTeamSelectionPage, AssetPreloader.Begin,
        ];
        foreach (var preload in preloads)
        {
            yield return null;
            preload();
        }
    }

    void OnStartupCompleted()
    {
        // The player was kicked before the team's leagues arrived.
        if (SeeksTeam)
            return;
        if (Startup is { IsFirstPageDue: true } || UIWrapper.CurrentPage is null or Login.UILoginPage)
            ChooseStartingPage();
    }

    /// <summary>An unclaimed daily reward is shown before the home page.</summary>
    void ChooseStartingPage()
    {
        if (Managers.Get<ReconnectionManager>() is not { IsReconnecting: false } || UIWrapper.CurrentPopup is UITutorialEndedPopup)
            return;
        Startup?.IsFirstPageDue = false;
        if (!TryToOpenDailyRewards())
            UIWrapper.OpenLaunchPage(closePopups: true);
        StartRoutine(AnnounceMaintenance());
    }

    static void OnTeamChanged(TeamData team)
    {
        if (UIWrapper.CurrentPage is UIMainPage)
            UIWrapper.RefreshCurrentPage();
    }

    /// <summary>Leaves the screen on which the player has joined a team, now that the team's leagues have arrived.</summary>
    void OnAllLeaguesRetrieved(IReadOnlyList<LeagueData> leagues)
    {
        // A late reply can be about the leagues of a team that has kicked the player.
        if (PlayerData.UserInfo.TeamId.Length == 0)
            return;
        if (!UIWrapper.IsChoosingTeam && !OpenPopups.Any(popup => popup is UIInvitePopup { HasJoined: true }))
            return;
        Startup?.IsFirstPageDue = false;
        LeaveTeamSelection(WelcomeToTeam);
    }

    /// <summary>A founder first invites friends.</summary>
    void LeaveTeamSelection(Action openPage)
    {
        if (UIWrapper.IsChoosingTeam && IsFounding)
        {
            Stop(leaving);
            leaving = StartRoutine(LeaveAfterFounding(openPage));
        }
        else
            openPage();
    }

    IEnumerator LeaveAfterFounding(Action openPage)
    {
        yield return Wait.Until(() => !IsFounding);
        if (UIWrapper.IsChoosingTeam)
            openPage();
    }

    static void WelcomeToTeam()
    {
        // A player who was kicked during the tutorial's match plays it again for the new team.
        if (GR_TutorialManager.Running is { IsMinimalFtueEnabled: true } tutorial
            && !tutorial.IsStep(TutorialStepName.Match, TutorialStepName.Matches, TutorialStepName.SelectTeam))
            tutorial.GoToStep(TutorialStepName.Matches);
        UIWrapper.OpenAppLinkOrMainPage(closePopups: true);
        UIWrapper.OpenPopup<UIWelcomePopup>();
    }

    /// <summary>The chat cannot be used without a connection.</summary>
    static void OnReconnectionStarted()
    {
        if (UIWrapper.CurrentPage is UIClubPage && UIWrapper.CurrentPopup is null or UIWaitingForReconnectionPopup)
            UIWrapper.OpenPage<UIMainPage>(closePopups: false);
    }

    void OnReconnectionDone()
    {
        (UIWrapper.CurrentPage as UIMainPage)?.RefreshRows();
        UIWrapper.OpenClientUpdate();
        UIWrapper.OpenServerMessage();
        RequestDailyRewardsForLater();
        StartRoutine(AnnounceMaintenance());
    }

    /// <summary>Announces scheduled maintenance once per run, after the page's enter animation.</summary>
    static IEnumerator AnnounceMaintenance()
    {
        yield return Wait.Until(() => UIWrapper.CurrentPage is not { IsEntering: true });
        // The tutorial is checked first, because asking uses the notice up.
        if (Managers.Get<ITutorial>() is not { IsInProgress: true } && Managers.Get<MaintenanceManager>()?.ShouldShowScheduledMaintenance() == true)
            UIWrapper.OpenPopup<UIScheduledMaintenanceInfoPopup>();
    }
}
