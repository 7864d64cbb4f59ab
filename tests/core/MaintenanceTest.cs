using Gridora.Core;
using Gridora.Tests.Services;
using Varnu.Lobby;

namespace Gridora.Tests.Core;

public class MaintenanceTest : CoreTest
{
    sealed class Settings(string address) : IGeneralSettings
    {
        public string GetString(string key, string otherwise) => key == "serverStatusUrl" ? address : otherwise;
    }

    [Theory]
    [InlineData("""{"status":"200"}""", true)]
    [InlineData("""{"status":"503"}""", false)]
    [InlineData("""{"status":""}""", true)]
    [InlineData("""{"status":503}""", true)]
    [InlineData("{}", true)]
    [InlineData("<html>", true)]
    public void Only_a_server_that_says_so_is_down(string body, bool isOn)
    {
        using var server = new WebServer($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\n\r\n{body}");
        Assert.Equal([isOn], Ask(server.Address));
    }

    [Fact]
    public void A_server_that_can_not_be_asked_counts_as_up() => Assert.Equal([true], Ask(""));

    /// <summary>Asks twice at once, which is one question.</summary>
    List<bool> Ask(string address)
    {
        ServiceImplementationHolder<IGeneralSettings>.Implementation = new Settings(address);
        var manager = Make<MaintenanceManager>();
        var answers = new List<bool>();
        manager.OnServerStatusReceived = answers.Add;
        manager.CheckServerStatus();
        manager.CheckServerStatus();
        Host.RunReal(() => answers.Count > 0);
        Host.Steps(2);
        return answers;
    }

    [Fact]
    public void An_announced_maintenance_is_shown_once_a_run()
    {
        var line = Make<FakeConnection>();
        var manager = Make<MaintenanceManager>();
        Host.Step();
        void Announce(string? time) => line.OnSessionCreated!(new CreateSessionResponse
        {
            ScheduledMaintenance = time is null ? null : new ScheduledMaintenance { Datetime = time, DurationInMinutes = 45 },
        });

        Announce(null);
        Announce("some day");
        Assert.False(manager.ShouldShowScheduledMaintenance());
        Announce("2026-03-04T15:30:00");
        Announce(null);
        Assert.Equal((true, false), (manager.ShouldShowScheduledMaintenance(), manager.ShouldShowScheduledMaintenance()));
        Assert.Equal((new DateTime(2026, 3, 4, 15, 30, 0), 45u), (manager.GetScheduledMaintenance()!.Date, manager.GetScheduledMaintenance()!.DurationInMinutes));
    }
}
