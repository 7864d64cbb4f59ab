/*
 * Plays the whole game against a local server and checks that lost connections, restarts, kicks,
 * bans and damaged files end on the right screen with the right account. A test disturbs the game
 * through its GameHost or a switchboard command, lets game time pass with Pass, PassUntil or
 * WaitFor, and reads the outcome from the static UIWrapper, Network and Managers. That state
 * belongs to the process, so the class sits in the "host" collection, whose tests xUnit does not
 * run in parallel. Handlers on manager events have to be attached before the step that should
 * raise them, and timing matters: many tests first wait for an exact moment and only then break
 * something.
 */
using System.Reflection;
using Gridora.Bundles;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Login;
using Gridora.Server;
using Gridora.Tests.Server;
using Gridora.Ui;

namespace Gridora.Tests.Session;

/// <summary>Situations that must neither cost the account nor leave the player stuck.</summary>
[Collection("host")]
public sealed class RecoveryTest : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case, including each InlineData row, so a test
    /// starts with its own host. The default options leave the player signed in, which is why tests
    /// can read PlayerId at once.
    /// </summary>
    readonly GameHost game = new();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Two values tell the servers apart: the player's id and the configuration version. The first
    /// server is raised to 1005 while the second stays at 999, so a login or configuration kept in
    /// common would show up in one of the comparisons.
    /// </summary>
    [Fact]
    public void Each_server_has_its_own_login_and_configuration()
    {
        var local = game.PlayerId;
        static int Version() => Managers.Get<ConfigurationManager>()!.GetLocalVersion();
        game.Switchboard("version?version=1005");
        game.PassUntil(() => Version() == 1005);
        using var folder = new TestFolder();
        var other = game.StartOtherServer(folder.Path);
        // The address has to be set before the scenes load, and again at each restart that should
        // use it: the plain restart further down is back at the first server.
        void UseOther() => GameAddresses.UseOtherServer("127.0.0.1", other.TcpPort, other.HttpPort);
        game.RestartGame(beforeScenes: UseOther);
        game.Pass(2);
        // No login is stored for the second server yet, so the game must wait for the player
        // instead of connecting by itself.
        Assert.False(Network.Tcp!.IsConnected);
        game.SignIn();
        var remote = game.PlayerId;
        Assert.Equal(999, Version());

        // From here on nobody signs in. Reaching the home page proves that the login of the chosen
        // server was found again.
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        Assert.Equal((local, 1005), (game.PlayerId, Version()));
        game.RestartGame(beforeScenes: UseOther);
        game.WaitFor<UIMainPage>();
        Assert.Equal(remote, game.PlayerId);
        // Stopped here, before the using declaration disposes the server's folder at the end of
        // the method.
        GameHost.Stop(other);
    }

    /// <summary>
    /// Naming the live server explicitly must find the same login as having no stored choice: the
    /// home page comes without a sign-in and the id is unchanged.
    /// </summary>
    [Fact]
    public void A_stored_choice_of_the_live_server_keeps_the_login()
    {
        var player = game.PlayerId;
        Preferences.SetText("server_set", GameAddresses.Live);
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        Assert.Equal(player, game.PlayerId);
    }

    /// <summary>
    /// Reflection picks up properties that are added later. The names of those that return null are
    /// joined and compared with an empty text, so a failure lists what is missing. DeclaredOnly
    /// leaves inherited properties out.
    /// </summary>
    [Fact]
    public void Every_service_can_be_reached_through_the_facade()
    {
        var services = Managers.Get<LibrariesManager>()!;
        var properties = typeof(LibrariesManager).GetProperties(BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public);
        Assert.Equal("", string.Join(' ', properties.Where(property => property.GetValue(services) is null).Select(property => property.Name)));
    }

    /// <summary>
    /// The popup is already open when the connection goes, so its button has to work in the session
    /// that follows the return.
    /// </summary>
    [Fact]
    public void A_kicked_player_who_reconnects_can_look_for_a_club()
    {
        var captain = JoinClubOfOtherPlayer();
        captain.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        game.WaitFor<Gridora.Teams.UIKickedOutPopup>();
        GoAwayAndReturn();
        game.Pass(5);
        game.Click("UIKickedOutPopup/team_find");
        game.WaitFor<Gridora.Teams.UITeamSelectionPage>();
    }

    [Fact]
    public void An_unreadable_login_is_reported_and_works_again_once_it_is_repaired()
    {
        var player = game.PlayerId;
        // Each file that matches is damaged, so no second copy can stand in. The bytes of the
        // first are read beforehand, and restoring that one file is enough to recover the login.
        var keys = Directory.GetFiles(Files.Data, "secrets.key*").ToList();
        var key = File.ReadAllBytes(keys[0]);
        game.RestartGame(beforeScenes: () => keys.ForEach(path => File.WriteAllText(path, "damaged")));
        game.WaitFor<UIAccountUnreadablePopup>();
        game.Pass(2);
        // A connection at this point would mean that the game had logged in without the stored
        // account.
        Assert.False(Network.Tcp!.IsConnected);

        game.RestartGame(beforeScenes: () => File.WriteAllBytes(keys[0], key));
        game.WaitFor<UIMainPage>();
        // The same id shows that the run with the damaged key did not overwrite the stored login.
        Assert.Equal(player, game.PlayerId);
    }

    [Fact]
    public void A_login_whose_first_connection_fails_reaches_the_home_page()
    {
        game.StopServer();
        game.RestartGame();
        // The server may only come back once a reconnection is under way. Started earlier, it
        // could answer the first attempt, and the failure would not happen.
        game.PassUntil(() => Managers.Get<ReconnectionManager>()!.IsReconnecting);
        game.StartServer();
        game.WaitFor<UIMainPage>();
        Assert.Null(UIWrapper.CurrentPopup);
    }

    /// <summary>
    /// The leagues request is sent under the given latency and the connection is dropped right
    /// after it, so its reply comes due 0.5 or 1.5 later, when a new login may be running. That
    /// login has no latency and must finish within 5 despite the stray reply.
    /// </summary>
    [Theory]
    [InlineData(0.5f)]
    [InlineData(1.5f)]
    public void A_leagues_response_that_outlives_its_connection_does_not_stall_the_next(float latency)
    {
        var isRequested = false;
        Managers.Get<LeaguesManager>()!.OnGetLeaguesSent += () => isRequested = true;
        game.DropConnection();
        game.Latency = () => latency;
        game.PassUntil(() => isRequested);
        game.DropConnection();
        game.Latency = null;
        game.PassUntil(() => Network.Tcp!.IsConnected && UIWrapper.CurrentPopup is null, atMost: 5);
    }

    /// <summary>
    /// HTTP is refused from before the scenes load until 1 has passed. The daily files are deleted
    /// so that there is something to download: their return shows that the failed download was
    /// repeated, and the matches show the same for the login's data.
    /// </summary>
    [Fact]
    public void A_short_http_failure_during_the_login_costs_neither_the_matches_nor_new_content()
    {
        var art = Path.Combine(Files.Data, VXAssetBundlesConfigurationData.RootFolderName, "Android_dailyRewards");
        game.RestartGame(beforeScenes: () =>
        {
            game.RefuseHttp(true);
            Directory.GetFiles(art, "daily_*").ToList().ForEach(File.Delete);
        });
        game.Pass(1);
        game.RefuseHttp(false);
        // The tight limit makes sure that the login goes on soon after HTTP is back.
        game.PassUntil(() => UIWrapper.CurrentPage is UIMainPage, atMost: 3);
        Assert.NotEmpty(Managers.Get<MatchesManager>()!.GetMatches());
        game.PassUntil(() => Directory.GetFiles(art, "daily_*").Length > 0);
    }

    [Fact]
    public void A_link_is_followed_although_the_connection_drops_during_the_login()
    {
        var player = game.PlayerId;
        game.RestartGame(beforeScenes: () => Utils.AppLinks.AppLinkReward = "gridora://home?openPage=LeaguesPage");
        // The server already counts the player as online while the main scene is not active yet,
        // so the drop falls into the middle of the login. The link must outlast it and open the
        // leagues page.
        game.PassUntil(() => game.OnServer(world => world.Online.ContainsKey(player)));
        game.DropConnection();
        game.PassUntil(() => Scenes.Active == Preloader.MainScene);
        game.Pass(3);
        Assert.IsType<UILeaguesPage>(UIWrapper.CurrentPage);
    }

    /// <summary>
    /// A null reason stands for the player's own logout; the other rows are ended by the server. A
    /// null popup means that no popup may be open at the end.
    /// </summary>
    [Theory]
    [InlineData(null, null)]
    [InlineData("LoggedInElsewhere", typeof(UIStolenLoginPopup))]
    [InlineData("NotAuthorized", null)]
    [InlineData("Banned", typeof(UIBannedAccountPopup))]
    [InlineData("IncompatibleClient", typeof(UIUpdateGamePopup))]
    public void An_ended_session_is_not_resumed_after_a_return_from_the_background(string? reason, Type? popup)
    {
        if (reason is null)
            Managers.Get<StartupFlowManager>()!.LoginFlow.LogOut();
        else
            game.Switchboard($"disconnect?reason={reason}");
        game.Pass(4);
        // Counting starts after the end of the session has settled, so only attempts caused by the
        // return from the background are counted.
        var attempts = 0;
        Managers.Get<ReconnectionManager>()!.OnReconnectionStarted += () => attempts++;
        GoAwayAndReturn();
        game.Pass(3);
        Assert.Equal((0, false, popup), (attempts, Network.Tcp!.IsConnected, UIWrapper.CurrentPopup?.GetType()));
    }

    /// <summary>
    /// With the local bundles deleted and their download failing, the start is held up long enough
    /// for the ban to arrive before the main scene is active. The rest of the start must then not
    /// replace the login page.
    /// </summary>
    [Fact]
    public void A_player_who_is_banned_during_the_start_stays_at_the_login_page()
    {
        game.Switchboard("bundles?fault=Error");
        Directory.Delete(Path.Combine(Files.Data, "AssetBundles"), true);
        game.RestartGame();
        // The pattern is also false while the manager is null, so the wait can begin before the
        // manager exists.
        game.PassUntil(() => Managers.Get<StartupFlowManager>() is { StartupFlowInit: true });
        game.Switchboard("disconnect?reason=Banned");
        game.Click("menu_ok");
        game.PassUntil(() => Scenes.Active == Preloader.MainScene, atMost: 30);
        game.Pass(3);
        Assert.IsType<UILoginPage>(UIWrapper.CurrentPage);
        game.SignIn();
        game.WaitFor<UIMainPage>();
    }

    /// <summary>
    /// Same delay as for the ban, but the player answers the kick popup before the main scene is
    /// active. The team selection opened by that click must still be there when the start has
    /// finished.
    /// </summary>
    [Fact]
    public void A_player_who_is_kicked_during_the_start_stays_at_the_team_selection()
    {
        var captain = JoinClubOfOtherPlayer();
        game.Switchboard("bundles?fault=Error");
        Directory.Delete(Path.Combine(Files.Data, "AssetBundles"), true);
        game.RestartGame();
        game.PassUntil(() => Managers.Get<StartupFlowManager>() is { StartupFlowInit: true });
        captain.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        game.Click("UIKickedOutPopup/team_find");
        game.WaitFor<Gridora.Teams.UITeamSelectionPage>();
        game.PassUntil(() => Scenes.Active == Preloader.MainScene, atMost: 30);
        game.Pass(3);
        Assert.IsType<Gridora.Teams.UITeamSelectionPage>(UIWrapper.CurrentPage);
    }

    /// <summary>
    /// Slow HTTP holds the login open after the leagues request, and the kick arrives in that gap.
    /// What the login still does afterwards must not take the player off the team selection.
    /// </summary>
    [Fact]
    public void A_player_who_is_kicked_during_a_login_stays_at_the_team_selection()
    {
        var captain = JoinClubOfOtherPlayer();
        Managers.Get<StartupFlowManager>()!.LoginFlow.LogOut();
        var isWaiting = false;
        Managers.Get<LeaguesManager>()!.OnGetLeaguesSent += () => isWaiting = true;
        game.HttpLatency = () => 8;
        game.Click("login_guest");
        game.Click("guest_continue");
        game.PassUntil(() => isWaiting);
        captain.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        game.Click("UIKickedOutPopup/team_find");
        game.WaitFor<Gridora.Teams.UITeamSelectionPage>();
        // Longer than the HTTP latency of 8, so the replies that were held back arrive before the
        // page is checked.
        game.Pass(15);
        Assert.IsType<Gridora.Teams.UITeamSelectionPage>(UIWrapper.CurrentPage);
        game.Click("Join[0]");
        game.WaitFor<Gridora.Tutorial.UIWelcomePopup>();
    }

    /// <summary>
    /// Covers both ways into a new session, a restart and a dropped connection. The captain kicks
    /// as soon as the server lists the player as online, which under a latency of 0.5 can be before
    /// the game has handled its own login.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_kick_that_follows_the_login_at_once_leads_to_the_team_selection(bool restarts)
    {
        var captain = JoinClubOfOtherPlayer();
        var player = game.PlayerId;
        game.Latency = () => 0.5f;
        if (restarts)
            game.RestartGame();
        else
            game.DropConnection();
        game.PassUntil(() => game.OnServer(world => world.Online.ContainsKey(player)));
        captain.Send(new() { KickPlayerRequest = new() { PlayerId = player } });
        game.Click("UIKickedOutPopup/team_find");
        game.WaitFor<Gridora.Teams.UITeamSelectionPage>();
        game.Click("Join[0]");
        game.WaitFor<UIMainPage>();
    }

    [Fact]
    public void A_player_who_is_kicked_while_joining_another_club_stays_in_that_club()
    {
        var captain = JoinClubOfOtherPlayer();
        // The club must be open and not contain the player, or the request to join could not lead
        // to a change of club.
        var next = game.OnServer(world => world.Records.All<Club>().First(club => club.IsOpen && !club.Members.Contains(game.PlayerId)));
        game.Click("UIFooter/club");
        // No game time passes between the kick and the request, so the popup about the old club
        // comes up although the player is already moving to the next. Its button must then lead to
        // the new club's page and not to the team selection.
        captain.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        Managers.Get<Gridora.Teams.TeamsManager>()!.RequestJoinTeam(next.Id);
        game.PassUntil(() => Gridora.Player.PlayerData.UserInfo.TeamId == next.Id);
        game.Click("UIKickedOutPopup/team_find");
        game.Pass(2);
        Assert.Null(UIWrapper.CurrentPopup);
        Assert.Equal(next.Name, game.Text("UIClubPage/teamName"));
    }

    [Fact]
    public void No_popup_covers_the_ban_notice_or_follows_it()
    {
        game.Switchboard("disconnect?reason=Banned");
        game.WaitFor<UIBannedAccountPopup>();
        // Tries to cover the notice in two ways, with the reconnection screen and with an ordinary
        // popup. The click has to reach the ban notice, and neither popup may turn up after it.
        ServiceImplementationHolder<IConnectionScreens>.Implementation!.OpenWaitingForReconnectionPopup();
        UIWrapper.OpenPopup<Gridora.Services.UIGenericMessagePopup>();
        game.Click("menu_ok");
        game.WaitFor<UILoginPage>();
        game.Pass(1);
        Assert.Null(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void A_reconnection_closes_the_cant_connect_popup_and_keeps_the_popups_below()
    {
        game.Click("UIHeader/avatar");
        var below = UIWrapper.CurrentPopup;
        game.StopServer();
        game.WaitFor<UICantConnectPopup>();
        game.StartServer();
        // Returning from the background sets off a new attempt to connect.
        GoAwayAndReturn();
        game.PassUntil(() => Network.Tcp!.IsConnected && UIWrapper.CurrentPopup == below);

        // Restarting while connected must not close the popup either; Assert.Same demands the very
        // same instance, not a new one of its type.
        Managers.Get<ReconnectionManager>()!.Restart();
        game.Pass(1);
        Assert.Same(below, UIWrapper.CurrentPopup);
    }

    [Theory]
    [InlineData(typeof(Gridora.Player.UIProfilePopup))]
    [InlineData(typeof(Gridora.Teams.UIClubInfoPopup))]
    [InlineData(typeof(Gridora.Teams.UITeamTransferPopup))]
    public void A_popup_whose_requests_were_lost_with_the_connection_repeats_them(Type popup)
    {
        // Takes the id and the first member of the last club, so the world needs a club with at
        // least one member.
        var (club, player) = game.OnServer(world => world.Records.All<Club>().Select(club => (club.Id, club.Members[0])).Last());
        game.BeforeReplies(() =>
        {
            if (popup == typeof(Gridora.Player.UIProfilePopup))
                UIWrapper.OpenProfile(player);
            else if (popup == typeof(Gridora.Teams.UIClubInfoPopup))
                UIWrapper.OpenClubInfo(club);
            else
                UIWrapper.OpenPopup<Gridora.Teams.UITeamTransferPopup>();
            // Lets the popup send its requests before the connection is dropped together with
            // their replies. A popup that did not ask again would keep a loading panel busy, which
            // the last wait would notice.
            game.Pass(0.1f);
            game.DropConnection(losesReplies: true);
        });
        game.PassUntil(() => Network.Tcp!.IsConnected && UIWrapper.CurrentPopup?.GetType() == popup);
        game.PassUntil(() => !UIWrapper.CurrentPopup!.Node.AllBelow<UILoadingPanel>().Exists(panel => panel.IsLoading), 10);
    }

    /// <summary>
    /// The player's id is empty while disconnected, so the profile is opened with an empty id and
    /// has to find its player once the id is known again.
    /// </summary>
    [Fact]
    public void The_own_profile_opened_while_disconnected_loads_after_the_reconnection()
    {
        game.StopServer();
        game.PassUntil(() => Gridora.Player.PlayerData.UserInfo.UserId.Length == 0);
        // As the player's row in a list does.
        UIWrapper.OpenProfile(Gridora.Player.PlayerData.UserInfo.UserId);
        game.StartServer();
        var profile = game.WaitFor<Gridora.Player.UIProfilePopup>();
        game.PassUntil(() => !profile.tabsHandler.loadingPanel.IsLoading, 10);
    }

    /// <summary>
    /// The three throwing handlers sit on the disconnection, the end of the startup flow and the
    /// page refresh, so an exception at any of them could cut the reconnection short. They share
    /// one text, which a single AllowError covers.
    /// </summary>
    [Fact]
    public void A_throwing_subscriber_does_not_stop_the_reconnection()
    {
        const string Fault = "a faulty subscriber";
        game.AllowError(Fault);
        var isBack = false;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += () => isBack = true;
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += _ => throw new InvalidOperationException(Fault);
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted += () => throw new InvalidOperationException(Fault);
        UIWrapper.OnPageRefresh += _ => throw new InvalidOperationException(Fault);
        game.Switchboard("disconnect?reason=ServerOffline");
        game.PassUntil(() => isBack && UIWrapper.CurrentPopup is null, 5);
    }

    /// <summary>
    /// With its folder deleted, the server comes back without the guest's account. The player gets
    /// a new one and must leave the leagues page, which was opened for the old one.
    /// </summary>
    [Fact]
    public void A_guest_whose_account_is_gone_at_a_reconnection_starts_again_on_the_home_page()
    {
        UIWrapper.OpenPage<UILeaguesPage>();
        game.StopServer();
        Directory.Delete(game.ServerFolder, recursive: true);
        game.StartServer();
        game.WaitFor<UIGuestReplacedPopup>();
        Assert.IsType<UIMainPage>(UIWrapper.CurrentPage);
    }

    /// <summary>
    /// Opening a page closes the open popups. The notice is what leads the player on from here, so
    /// it must be back after 1, on top of the new page.
    /// </summary>
    [Theory]
    [InlineData(true, typeof(UIMainPage), typeof(UIBannedAccountPopup))]
    [InlineData(false, typeof(UIMainPage), typeof(UICantConnectPopup))]
    public void A_page_that_closes_the_last_notice_does_not_leave_the_player_offline(bool isBanned, Type page, Type? popup)
    {
        if (isBanned)
            game.Switchboard("disconnect?reason=Banned");
        else
            game.StopServer();
        game.PassUntil(() => UIWrapper.CurrentPopup is UIBannedAccountPopup or UICantConnectPopup);
        UIWrapper.OpenPage<UIMainPage>();
        game.Pass(1);
        Assert.Equal((page, popup), (UIWrapper.CurrentPage?.GetType(), UIWrapper.CurrentPopup?.GetType()));
    }

    /// <summary>
    /// The promotion popup was open before the connection was lost. It must reappear once the
    /// waiting popup goes, above the page that was opened in the meantime.
    /// </summary>
    [Fact]
    public void A_page_that_opens_while_reconnecting_is_kept_and_stays_covered()
    {
        UIWrapper.OpenPopup<Gridora.Teams.UIPromotionNotificationPopup>();
        game.StopServer();
        game.WaitFor<UIWaitingForReconnectionPopup>();
        UIWrapper.OpenPage<UILeaguesPage>();
        game.Pass(1);
        Assert.IsType<UIWaitingForReconnectionPopup>(UIWrapper.CurrentPopup);
        game.StartServer();
        game.PassUntil(() => UIWrapper.CurrentPopup is Gridora.Teams.UIPromotionNotificationPopup);
        Assert.IsType<UILeaguesPage>(UIWrapper.CurrentPage);
    }

    /// <summary>
    /// Starts on the notifications page, so the home page can only come from the new login. In the
    /// interrupted case the server is away for ten frames of 0.01, 0.1 in all, and the login may
    /// take up to 30 instead of 2.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_login_during_a_session_ends_on_the_home_page(bool isInterrupted)
    {
        game.Click("UIFooter/notifications");
        game.WaitFor<Gridora.Notifications.UINotificationsPage>();
        // The reply to this request is lost, and the new session asks the same at once.
        Managers.Get<Gridora.Teams.TeamsManager>()!.ForceJoinedTeamRefresh();
        Network.Tcp!.Disconnect(GR_LoginFlow.LogoutReason);
        if (isInterrupted)
            game.StopServer();
        Managers.Get<StartupFlowManager>()!.LoginFlow.LoginWithLastUsedCredentials();
        for (var frame = 0; frame < 10; frame++)
            game.Pass(0.01f);
        if (isInterrupted)
            game.StartServer();
        game.PassUntil(() => UIWrapper.CurrentPage is UIMainPage && UIWrapper.CurrentPopup is null, atMost: isInterrupted ? 30 : 2);
    }

    /// <summary>Returns the club's captain.</summary>
    OtherPlayer JoinClubOfOtherPlayer()
    {
        // The other player's record names the club to join. The pause lets the join arrive before
        // a test has the captain kick the player.
        var captain = game.ConnectOtherPlayer();
        Managers.Get<Gridora.Teams.TeamsManager>()!.RequestJoinTeam(captain.Record.Profile.Fields["team_id"].StringValue);
        game.Pass(1);
        return captain;
    }

    /// <summary>
    /// Spends 10 in the background, after which the reconnection tests expect the game to look
    /// after its connection again.
    /// </summary>
    void GoAwayAndReturn()
    {
        game.Minimise();
        game.Pass(10);
        game.Resume();
    }
}
