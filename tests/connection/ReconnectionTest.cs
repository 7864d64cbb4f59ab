/*
 * Tests when the client reconnects after losing its connection, how long it waits and when it must
 * not try. A test that needs a server calls StartServer before Begin, because Begin takes over the
 * server's ports and logs in at once. The tests then cut the connection and check the screens in
 * Shown, the login times in LoginFlow.Attempts and the events of the managers. RunReal is used
 * where network replies are awaited, RunUntil with LongTimeout where game time has to pass.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Tests.Connection;

public class ReconnectionTest : OnlineTest
{
    /// <summary>A timeout long enough for any machine: network replies take real time while the game clock runs ahead.</summary>
    const float LongTimeout = 1e6f;

    /// <summary>
    /// Seconds expected before each of the five attempts of a round; a restarted round begins again
    /// at 0.75.
    /// </summary>
    static readonly float[] waits = [0.75f, 2, 4, 8, 16];

    /// <summary>
    /// Counts the calls and reports success each time, so a test can tell whether the session was
    /// restored and how often.
    /// </summary>
    sealed class Restorer : BaseManager, ISessionRestorer
    {
        public int Calls { get; private set; }

        public bool RestoreSession()
        {
            Calls++;
            return true;
        }
    }

    [Fact]
    public void After_a_server_restart_the_client_reconnects_and_resubscribes()
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        Assert.Equal("", Shown.Take());
        // Made after the first login, so Calls covers only the reconnection.
        var restorer = Make<Restorer>();

        StopServer();
        Host.RunReal(() => Reconnection.IsReconnecting);
        StartServer();
        Host.RunReal(() => IsOnline);
        Assert.Equal("waiting, refresh page, follow link", Shown.Take());
        Assert.Equal(1, restorer.Calls);
    }

    [Fact]
    public void An_attempt_that_is_due_at_the_return_from_the_background_still_restores_the_session()
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        var restorer = Make<Restorer>();
        Network.Tcp!.Disconnect();
        Host.RunReal(() => Reconnection.IsReconnecting);
        Host.Pause();
        // Moves the clock beyond the first wait of 0.75 while the game is paused, so the attempt
        // is overdue when it resumes.
        Host.Platform.Advance(10);
        // The attempt connects before a further status check could answer.
        Managers.Get<MaintenanceManager>()!.OnServerStatusReceived = null;
        Host.Resume();
        Host.RunReal(() => restorer.Calls == 1 && IsOnline);
    }

    [Fact]
    public void Five_attempts_are_made_with_backoff_and_then_the_player_is_prompted()
    {
        var scheduled = new List<DateTime>();
        var stopped = 0;
        // No server was started, so each attempt fails and the whole series of waits is run
        // through.
        Begin();
        // The time of each start is later paired with the login attempt that follows it; the
        // difference is the wait.
        Reconnection.OnReconnectionStarted += () => scheduled.Add(DateTimeUtils.GetCurrentTime());
        Reconnection.OnReconnectionStopped += () => stopped++;
        Host.RunUntil(() => stopped == 1, LongTimeout);
        Assert.EndsWith("no waiting, can't connect", Shown.Take());
        Reconnection.Restart();
        Host.RunUntil(() => stopped == 2, LongTimeout);

        // The first attempt was the login at the start.
        var waited = LoginFlow.Attempts.Skip(1).Zip(scheduled, (attempt, since) => (attempt - since).TotalSeconds).ToList();
        // Two rounds of five attempts. Zip stops at the shorter list, so without this count a
        // missing attempt would go unnoticed in the comparison below.
        Assert.Equal(10, waited.Count);
        Assert.All(waited.Zip([.. waits, .. waits]), w => Assert.Equal(w.Second, w.First, 0.05));
        Assert.StartsWith("connect again, waiting", Shown.Take());
    }

    [Fact]
    public void No_attempt_is_made_while_the_server_reports_maintenance()
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        var answers = new List<bool>();
        Managers.Get<MaintenanceManager>()!.OnServerStatusReceived += answers.Add;
        Switch("status?word=maintenance");
        // The status was switched first, so the check that follows the disconnect already gets
        // maintenance as its answer.
        Switch("disconnect?reason=ServerOffline");
        Host.RunReal(() => answers.Count == 1);
        // The 1 is the login at the start; the maintenance answer must not have added another.
        Assert.Equal((false, 1), (Reconnection.IsReconnecting, LoginFlow.Attempts.Count));

        Switch("status?word=200");
        // The answer to this check is what sets off the reconnection, the second attempt.
        Managers.Get<MaintenanceManager>()!.CheckServerStatus();
        Host.RunReal(() => IsOnline && answers.Count == 2);
        Assert.Equal(2, LoginFlow.Attempts.Count);

        // A status check while connected does not start a reconnection.
        Managers.Get<MaintenanceManager>()!.CheckServerStatus();
        Host.RunReal(() => answers.Count == 3);
        Assert.False(Reconnection.IsReconnecting);
    }

    [Theory]
    [InlineData(Disconnect.Types.Reason.LoggedInElsewhere, "waiting")]
    [InlineData(Disconnect.Types.Reason.IncompatibleClient, "waiting, too old")]
    public void Some_disconnect_reasons_prevent_reconnection(Disconnect.Types.Reason reason, string shown)
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        // Sets up the state after an earlier reconnection.
        Managers.Get<StartupFlowManager>()!.ScheduleNewConnection(0, StartupFlowManager.ConnectionContext.Quick);
        Host.Steps(2);
        var reasons = new List<string>();
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += reasons.Add;
        Switch($"disconnect?reason={reason}");
        Host.RunReal(() => reasons.Count > 0);
        // Runs on for a while, so that an unwanted reconnection would show up as a second attempt.
        Host.Steps(100, 1);
        Assert.Equal([reason.ToString()], reasons);
        Assert.Equal((shown, 1), (Shown.Take(), LoginFlow.Attempts.Count));
    }

    [Fact]
    public void A_connection_that_never_completes_the_login_times_out()
    {
        using var server = new RecordingServer();
        Begin();
        // Keeps unanswered pings from ending the connection before the login timeout does.
        World.Find<PingHandler>()!.Enabled = false;
        // The login made by Begin fails because nothing listens there. Waiting for that first
        // keeps its disconnection out of reasons.
        Host.RunUntil(() => Reconnection.IsReconnecting, LongTimeout);
        var reasons = new List<string>();
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += reasons.Add;
        Network.Tcp!.Connect(new NetworkSettings("127.0.0.1", server.Port, false));
        // The server accepts the connection but the test never has it answer the login, so only
        // the timeout can end the wait.
        server.Accept();
        Host.RunReal(() => Network.Tcp.IsConnected);
        Host.RunUntil(() => reasons.Count > 0, LongTimeout);
        Assert.Equal(["ClientTimeout"], reasons);
    }
}
