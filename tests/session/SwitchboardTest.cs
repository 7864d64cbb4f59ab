/*
 * Triggers rare server events, such as forced disconnects, maintenance, new configuration
 * versions, outages and a full disk, and checks which page and popup the player gets. Most tests
 * sign in, send a switchboard command and wait until UIWrapper shows the expected screen; some
 * prepare the server before the login, so the order of SignIn and the command matters.
 * OnReconnectionDone handlers are attached before the disconnect, because its end could otherwise
 * be missed. Like the other host tests, these share the static managers and screens and so run one
 * after another.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Login;
using Gridora.Player;
using Gridora.Services;
using Gridora.Start;
using Gridora.Ui;
using static Varnu.Lobby.Disconnect.Types;

namespace Gridora.Tests.Session;

/// <summary>How the game reacts to rare server events, triggered through the switchboard.</summary>
[Collection("host")]
public sealed class SwitchboardTest : IDisposable
{
    /// <summary>
    /// Signing in is left to the tests, because some need an announcement or the world prompt in
    /// place before the login.
    /// </summary>
    readonly GameHost game = new(new() { SignIn = false });

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Page and popup are checked in one condition, as they need not change in the same frame. For
    /// NotAuthorized the popup must be null, so a leftover popup fails the test.
    /// </summary>
    [Theory]
    [InlineData(Reason.NotAuthorized, typeof(UILoginPage), null)]
    [InlineData(Reason.LoggedInElsewhere, typeof(UILoginPage), typeof(UIStolenLoginPopup))]
    [InlineData(Reason.InvalidLoginCredentials, typeof(UIMainPage), typeof(UIGuestReplacedPopup))]
    [InlineData(Reason.IncompatibleClient, typeof(UIMainPage), typeof(UIUpdateGamePopup))]
    [InlineData(Reason.Banned, typeof(UIMainPage), typeof(UIBannedAccountPopup))]
    public void Each_reason_to_end_the_session_leads_to_its_screen(Reason reason, Type page, Type? popup)
    {
        game.SignIn();
        game.Switchboard($"disconnect?reason={reason}");
        game.PassUntil(() => UIWrapper.CurrentPage?.GetType() == page && UIWrapper.CurrentPopup?.GetType() == popup);
    }

    [Fact]
    public void A_server_that_goes_offline_leads_to_the_reconnection_popup()
    {
        game.SignIn();
        game.StopServer();
        game.WaitFor<UIWaitingForReconnectionPopup>();
        Assert.IsType<UIMainPage>(UIWrapper.CurrentPage);
    }

    [Fact]
    public void An_announced_maintenance_is_told_once_a_run()
    {
        // Announced before the login, so that the first session already brings the notice.
        game.Switchboard("maintenance?start=2031-03-04T15:30:00Z&minutes=90");
        game.SignIn();
        game.PassUntil(() => UIWrapper.CurrentPopup is UIScheduledMaintenanceInfoPopup);
        UIWrapper.PopPopup();

        var isBack = false;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += () => isBack = true;
        game.Switchboard($"disconnect?reason={Reason.ServerOffline}");
        game.PassUntil(() => isBack);
        // Leaves a second notice time to appear after the reconnection; it must not, since this
        // run has already shown it.
        game.Pass(1);
        Assert.Null(UIWrapper.CurrentPopup);
    }

    /// <summary>
    /// The announcement arrives while the login page is open, so it has to be kept until the home
    /// page opens.
    /// </summary>
    [Fact]
    public void A_pending_maintenance_notice_comes_at_the_next_opening_of_the_home_page()
    {
        game.SignIn();
        UIWrapper.OpenPage<UILoginPage>();
        game.Pass(1);
        Player.FakeServer.Maintenance("2031-03-04T15:30:00", 45);
        UIWrapper.OpenPage<UIMainPage>();
        game.WaitFor<UIScheduledMaintenanceInfoPopup>();
    }

    [Fact]
    public void The_maintenance_popup_closes_itself_if_none_is_announced()
    {
        game.SignIn();
        UIWrapper.OpenPopup<UIScheduledMaintenanceInfoPopup>();
        game.Pass(1);
        Assert.Null(UIWrapper.CurrentPopup);
    }

    [Fact]
    public void A_version_announced_during_the_update_popup_is_fetched_after_it()
    {
        game.SignIn();
        var configuration = Managers.Get<ConfigurationManager>()!;
        game.Switchboard("version?version=1005");
        game.PassUntil(() => configuration.GetLocalVersion() == 1005 && !configuration.UpdateIsInProgress);
        // The popup of the first update must still be open, or the second version would not arrive
        // during it. Version 1006 then has to be fetched and the popup closed within 10.
        Assert.IsType<UIConfigUpdatePopup>(UIWrapper.CurrentPopup);
        game.Switchboard("version?version=1006");
        game.PassUntil(() => configuration.GetLocalVersion() == 1006 && UIWrapper.CurrentPopup is null, 10);
    }

    /// <summary>While the status page reports an outage the game shows a notice and does not reconnect.</summary>
    [Fact]
    public void A_server_that_is_down_is_waited_for()
    {
        game.SignIn();
        var isBack = false;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += () => isBack = true;
        // Set before the disconnect, so that the game finds the outage when it looks at the status
        // page.
        game.Switchboard("status?word=503");
        game.Switchboard($"disconnect?reason={Reason.ServerOffline}");
        game.PassUntil(() => UIWrapper.CurrentPopup is UILiveIssuesPopup);
        // Escape must not close this notice.
        game.PressEscape();
        Assert.IsType<UILiveIssuesPopup>(UIWrapper.CurrentPopup);

        // A page that opens late closes the notice.
        UIWrapper.OpenPage<UIMainPage>();
        game.WaitFor<UILiveIssuesPopup>();

        game.Switchboard("status?word=200");
        game.PassUntil(() => isBack && UIWrapper.CurrentPopup is null);
        Assert.True(Network.Tcp!.IsConnected);
    }

    [Fact]
    public void A_full_disk_is_named_and_the_game_goes_on_once_there_is_room()
    {
        game.SignIn();
        game.AllowError("The disk is full");
        game.Switchboard("disk?full=true");
        // The two million characters make the record too large for the full disk. The same call
        // throws here and must succeed at the end, which proves that the server can write again.
        void Save() => game.OnServer(world => world.Records.Add(new Gridora.Server.GuestKey { Id = "long", PlayerId = new string('x', 2_000_000) }));
        Assert.ThrowsAny<Exception>(Save);
        game.PassUntil(() => UIWrapper.CurrentPopup is UILiveIssuesPopup && game.Shows("disk_full_text"));
        // The notice has to last for as long as the disk is full, not just for a first attempt.
        game.Pass(60);
        Assert.IsType<UILiveIssuesPopup>(UIWrapper.CurrentPopup);
        // The next login needs no room, but the world still stands still.
        game.RestartGame();
        game.PassUntil(() => UIWrapper.CurrentPopup is UILiveIssuesPopup && game.Shows("disk_full_text"));

        game.Switchboard("disk?full=false");
        game.PassUntil(() => Network.Tcp!.IsConnected && UIWrapper.CurrentPopup is null);
        Save();
    }

    [Fact]
    public void A_new_world_that_finds_no_room_on_the_disk_is_started_once_there_is_some()
    {
        var starts = new List<bool>();
        // The prompt gets a replacement for the server start that records its argument. Calls one
        // to three report a full disk and the fourth succeeds.
        Node.Make("server").Add<ServerPrompt>(prompt => (prompt.problem, prompt.startServer) = (ServerProblem.DamagedWorld, withNewWorld =>
        {
            starts.Add(withNewWorld);
            return Task.FromResult(starts.Count < 4 ? ServerProblem.FullDisk : ServerProblem.None);
        }));
        game.Click("world_damaged_new");
        game.WaitFor<UIFullDiskPopup>();
        Assert.False(Managers.Get<StartupFlowManager>()!.IsReadyToLogIn);
        // Nothing is clicked after the first start, so the retries come by themselves. Only the
        // first call asks for a new world; the others pass false and go on with it.
        game.PassUntil(() => starts.Count == 4 && UIWrapper.CurrentPopup is null);
        Assert.Equal([true, false, false, false], starts);
        game.SignIn();
    }

    /// <summary>Gold is deducted at once; the goods are counted when they have flown to the header.</summary>
    [Fact]
    public void Goods_bought_with_gold_reach_the_header()
    {
        game.SignIn();
        // Waits for the starting amounts, so that the later values can only come from the
        // purchase: 10 gold less, from 20 to 10, and 50 energy more, from 50 to 100, shown without
        // the limit.
        game.PassUntil(() => InHeader<UIHeaderEnergy>() == "50/50" && InHeader<UIHeaderHardCurrency>() == "20");
        Network.GetMessage<SoftPurchaseMessage>()!.Send("energy_small");
        game.Click("UIAcquisitionPopup/confirmButton");
        game.PassUntil(() => InHeader<UIHeaderEnergy>() == "100" && InHeader<UIHeaderHardCurrency>() == "10");
    }

    /// <summary>
    /// Strips the markup from the counter's text, so that the tests compare only what the player
    /// reads. The header must exist and contain the counter.
    /// </summary>
    static string InHeader<T>() where T : UIHeaderCounter =>
        RichText.Parse(UIWrapper.Header!.Node.Below<T>()!.QuantityTxt.Text).Text;
}
