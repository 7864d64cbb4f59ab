using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Tests.Connection;

public class ReconnectionTest : OnlineTest
{
    /// <summary>Long enough for any machine: real answers come while the clock of the game runs ahead.</summary>
    const float Ages = 1e6f;

    static readonly float[] waits = [0.75f, 2, 4, 8, 16];

    sealed class FollowedMatch : BaseManager, IMatches, IMatch, IMatchSubscription, IMatchSpectator, ITrainings
    {
        public List<string> Asked { get; } = [];

        public string Id => "match";

        public bool HasFinished { get; set; }

        public string SubscribedMatchId => Id;

        public bool IsActuallySpectating { get; set; }

        public IMatch? GetMatch(string id) => this;

        public void SubscribeToMatch(string id) => Asked.Add($"subscribe {id}");

        public void RequestMatchStatus(string id) => Asked.Add($"status {id}");

        public bool SubscribeToEvent()
        {
            Asked.Add("training");
            return true;
        }

        public void SendEnableRewardsRequest() => Asked.Add("rewards");
    }

    [Fact]
    public void After_a_restart_of_the_server_the_player_goes_on_where_he_was()
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        Assert.Equal("", Shown.Take());
        var followed = Make<FollowedMatch>();

        StopServer();
        Host.RunReal(() => Reconnection.IsReconnecting);
        StartServer();
        Host.RunReal(() => IsOnline, 60);
        Assert.Equal("waiting, refresh page, follow link", Shown.Take());
        Assert.Equal(["training", "rewards", "subscribe match"], followed.Asked);
    }

    [Fact]
    public void Five_attempts_follow_their_waits_and_then_the_player_is_asked()
    {
        var scheduled = new List<DateTime>();
        var stopped = 0;
        Begin();
        Reconnection.OnReconnectionStarted += () => scheduled.Add(DateTimeUtils.GetCurrentTime());
        Reconnection.OnReconnectionStopped += () => stopped++;
        Host.RunUntil(() => stopped == 1, Ages);
        Assert.EndsWith("no waiting, can't connect", Shown.Take());
        Reconnection.Restart();
        Host.RunUntil(() => stopped == 2, Ages);

        // The first attempt was the login at the start.
        var waited = Player.Attempts.Skip(1).Zip(scheduled, (attempt, since) => (attempt - since).TotalSeconds).ToList();
        Assert.Equal(10, waited.Count);
        Assert.All(waited.Zip([.. waits, .. waits]), w => Assert.Equal(w.Second, w.First, 0.05));
        Assert.StartsWith("connect again, waiting", Shown.Take());
    }

    [Fact]
    public void While_the_server_says_that_it_is_down_no_attempt_is_lost_on_it()
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        var answers = new List<bool>();
        Managers.Get<MaintenanceManager>()!.OnServerStatusReceived += answers.Add;
        Switch("status?word=maintenance");
        Switch("disconnect?reason=ServerOffline");
        Host.RunReal(() => answers.Count == 1);
        Assert.Equal((false, 1), (Reconnection.IsReconnecting, Player.Attempts.Count));

        Switch("status?word=200");
        Managers.Get<MaintenanceManager>()!.CheckServerStatus();
        Host.RunReal(() => IsOnline && answers.Count == 2);
        Assert.Equal(2, Player.Attempts.Count);

        // Whoever asks while all is well starts nothing.
        Managers.Get<MaintenanceManager>()!.CheckServerStatus();
        Host.RunReal(() => answers.Count == 3);
        Assert.False(Reconnection.IsReconnecting);
    }

    [Theory]
    [InlineData(Disconnect.Types.Reason.LoggedInElsewhere, "waiting")]
    [InlineData(Disconnect.Types.Reason.IncompatibleClient, "waiting, too old")]
    public void Some_notices_are_final(Disconnect.Types.Reason reason, string shown)
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        // As after a line that was lost before.
        Managers.Get<StartupFlowManager>()!.ScheduleNewConnection(0, StartupFlowManager.ConnectionContext.Quick);
        Host.Steps(2);
        var reasons = new List<string>();
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += reasons.Add;
        Switch($"disconnect?reason={reason}");
        Host.RunReal(() => reasons.Count > 0);
        Host.Steps(100, 1);
        Assert.Equal([reason.ToString()], reasons);
        Assert.Equal((shown, 1), (Shown.Take(), Player.Attempts.Count));
    }

    [Fact]
    public void A_connection_that_does_not_lead_into_the_game_is_given_up()
    {
        using var server = new RecordingServer();
        Begin();
        World.Find<PingHandler>()!.Enabled = false;
        Host.RunUntil(() => Reconnection.IsReconnecting, Ages);
        var reasons = new List<string>();
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += reasons.Add;
        Network.Tcp!.Connect(new NetworkSettings("127.0.0.1", server.Port, false));
        server.Accept();
        Host.RunReal(() => Network.Tcp.IsConnected);
        Host.RunUntil(() => reasons.Count > 0, Ages);
        Assert.Equal(["ClientTimeout"], reasons);
    }
}
