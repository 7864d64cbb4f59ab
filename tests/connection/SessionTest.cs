using Gridora.Connection;
using Gridora.Core;

namespace Gridora.Tests.Connection;

public class SessionTest : OnlineTest
{
    readonly List<string> ends = [];

    void Connect()
    {
        StartServer();
        Begin();
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += ends.Add;
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnectionComingBackToForeground += () => ends.Add("back");
        Host.RunReal(() => IsOnline);
    }

    [Fact]
    public void The_eighth_unanswered_ping_disconnects_and_any_pong_resets_the_count()
    {
        Connect();
        UseLockstep();
        Host.Step(0);
        var answers = 0;
        Network.SubscribeToResponse<PongMessage>(_ => answers++);
        Switch("pongs?answer=false");
        Ping(6);
        Switch("pongs?answer=true");
        Ping(1);
        Assert.Equal(1, answers);

        Switch("pongs?answer=false");
        Ping(7);
        Assert.Empty(ends);
        Ping(1);
        Assert.Equal(["PingError"], ends);
    }

    /// <summary>Advances the clock by that many seconds, with one ping per second, and lets the server handle the last one.</summary>
    void Ping(int times)
    {
        Host.Steps(4 * times, 0.26f);
        Host.Step(0);
    }

    [Theory]
    [InlineData(6.9f, true, "")]
    [InlineData(7.1f, true, "PingError, back")]
    [InlineData(60, false, "")]
    public void A_long_time_in_the_background_ends_the_session_unless_the_timeout_was_suspended(float seconds, bool counts, string expected)
    {
        Connect();
        Network.GetMessage<TimeoutStateMessage>()!.Send(counts);
        Host.Pause();
        Host.Platform.Advance(seconds);
        // On return from the store or a sign-in, the game re-enables the timeout before it resumes.
        Network.GetMessage<TimeoutStateMessage>()!.Send(true);
        Host.Resume();
        Assert.Equal(expected, string.Join(", ", ends));
    }
}
