using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Login;
using Gridora.Player;
using Gridora.Server;
using Gridora.Services;
using Gridora.Start;
using Gridora.Tests.Core;
using Gridora.Ui;
using static Varnu.Lobby.Disconnect.Types;

namespace Gridora.Tests.Session;

/// <summary>The whole game with a guest at home, and a server that is told what to do to him.</summary>
public sealed class SwitchboardTest : CoreTest, IAsyncLifetime
{
    readonly DirectoryInfo world = Directory.CreateTempSubdirectory("switchboard-");
    readonly HttpClient switchboard = new();
    GameServer server = null!;

    public async ValueTask InitializeAsync()
    {
        server = await GameServer.Start(new ServerOptions
        {
            DataFolder = world.FullName,
            ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
            Switchboard = true,
        });
        switchboard.BaseAddress = new Uri($"http://127.0.0.1:{server.HttpPort}/switchboard/");
        GameAddresses.UseServer("127.0.0.1", server.TcpPort, server.HttpPort);
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(Files.Shipped, "fonts"));
    }

    public async ValueTask DisposeAsync()
    {
        Dispose();
        switchboard.Dispose();
        await server.DisposeAsync();
        world.Delete(true);
    }

    [Theory]
    [InlineData(Reason.NotAuthorized, typeof(UILoginPage), null)]
    [InlineData(Reason.LoggedInElsewhere, typeof(UILoginPage), typeof(UIStolenLoginPopup))]
    [InlineData(Reason.InvalidLoginCredentials, typeof(UIMainPage), typeof(UIGuestReplacedPopup))]
    [InlineData(Reason.IncompatibleClient, typeof(UIMainPage), typeof(UIUpdateGamePopup))]
    [InlineData(Reason.ServerOffline, typeof(UIMainPage), typeof(UIWaitingForReconnectionPopup))]
    [InlineData(Reason.Banned, typeof(UIMainPage), typeof(UIBannedAccountPopup))]
    public void Each_reason_to_end_the_session_leads_to_its_screen(Reason reason, Type page, Type? popup)
    {
        Begin();
        Set($"disconnect?reason={reason}");
        WaitFor(() => UIWrapper.CurrentPage?.GetType() == page && UIWrapper.CurrentPopup?.GetType() == popup);
    }

    [Fact]
    public void An_announced_maintenance_is_told_once_a_run()
    {
        Set("maintenance?start=2031-03-04T15:30:00Z&minutes=90");
        Begin();
        WaitFor(() => UIWrapper.CurrentPopup is UIScheduledMaintenanceInfoPopup);
        UIWrapper.PopPopup();

        var isBack = false;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += () => isBack = true;
        Set($"disconnect?reason={Reason.ServerOffline}");
        WaitFor(() => isBack);
        Host.Steps(60);
        Assert.Null(UIWrapper.CurrentPopup);
    }

    /// <summary>While the server says that it is down no attempt is made; the player is told, and goes on when it is back.</summary>
    [Fact]
    public void A_server_that_is_down_is_waited_for()
    {
        Begin();
        var isBack = false;
        Managers.Get<ReconnectionManager>()!.OnReconnectionDone += () => isBack = true;
        Set("status?word=503");
        Set($"disconnect?reason={Reason.ServerOffline}");
        WaitFor(() => UIWrapper.CurrentPopup is UILiveIssuesPopup);
        Host.Back();
        Assert.IsType<UILiveIssuesPopup>(UIWrapper.CurrentPopup);

        Set("status?word=200");
        WaitFor(() => isBack && UIWrapper.CurrentPopup is null);
        Assert.True(Network.Tcp!.IsConnected);
    }

    /// <summary>Gold is gone as soon as the server has taken it; what it bought flies to the header and counts there.</summary>
    [Fact]
    public void Goods_bought_with_gold_reach_the_header()
    {
        Begin();
        WaitFor(() => InHeader<UIHeaderEnergy>() == "50/50" && InHeader<UIHeaderHardCurrency>() == "20");
        Network.GetMessage<SoftPurchaseMessage>()!.Send("energy_small");
        WaitFor(() => InHeader<UIHeaderEnergy>() == "70/50" && InHeader<UIHeaderHardCurrency>() == "18");
    }

    static string InHeader<T>() where T : UIHeaderCounter =>
        RichText.Parse(UIWrapper.Header!.Node.Below<T>()!.QuantityTxt.Text).Text;

    void Begin()
    {
        GameScenes.Start(asGuest: true);
        WaitFor(() => UIWrapper.CurrentPage is UIMainPage && Scenes.Active == Preloader.MainScene);
    }

    void Set(string what)
    {
        using var answer = switchboard.Send(new HttpRequestMessage(HttpMethod.Post, what));
        answer.EnsureSuccessStatusCode();
    }

    void WaitFor(Func<bool> test) => Host.RunReal(test, atMost: 60);
}
