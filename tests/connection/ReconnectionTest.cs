namespace Gridora.Tests.Connection;

public class ReconnectionTest : OnlineTest
{
    [Fact]
    public void After_a_restart_of_the_server_the_session_goes_on()
    {
        StartServer();
        Begin();
        Host.RunReal(() => IsOnline);
        var popups = new List<string>();
        Reconnection.OnReconnectionStarted += () => popups.Add("waits");
        Reconnection.OnReconnectionDone += () => popups.Add("done");
        StopServer();
        Host.RunReal(() => Reconnection.IsReconnecting);
        StartServer();
        Host.RunReal(() => IsOnline);
        Assert.Equal("done", popups[^1]);
    }
}
