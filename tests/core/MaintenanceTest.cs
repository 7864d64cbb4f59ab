/*
 * Checks how the game learns of maintenance, from a status page and from the server's session
 * response. Status tests register settings with the page's address, run the manager in real time
 * and collect its answers. Scheduled maintenance arrives through a fake connection, and the
 * manager keeps it until it is asked.
 */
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

    /// <summary>
    /// Only a non-empty string other than "200" means down. A number, a missing status or a page
    /// that is not JSON counts as up, so a faulty page cannot lock players out.
    /// </summary>
    [Theory]
    [InlineData("""{"status":"200"}""", true)]
    [InlineData("""{"status":"503"}""", false)]
    [InlineData("""{"status":""}""", true)]
    [InlineData("""{"status":503}""", true)]
    [InlineData("{}", true)]
    [InlineData("<html>", true)]
    public void A_server_counts_as_down_only_if_its_status_says_so(string body, bool isOn)
    {
        // The length counts characters, which equals the bytes sent only as long as the bodies are
        // ASCII.
        using var server = new WebServer($"HTTP/1.1 200 OK\r\nContent-Length: {body.Length}\r\n\r\n{body}");
        Assert.Equal([isOn], Ask(server.Address));
    }

    [Fact]
    public void An_unreachable_status_page_counts_as_up() => Assert.Equal([true], Ask(""));

    /// <summary>Checks the status twice in a row, which must result in one request.</summary>
    List<bool> Ask(string address)
    {
        ServiceImplementationHolder<IGeneralSettings>.Implementation = new Settings(address);
        var manager = Make<MaintenanceManager>();
        var answers = new List<bool>();
        manager.OnServerStatusReceived = answers.Add;
        manager.CheckServerStatus();
        manager.CheckServerStatus();
        Host.RunReal(() => answers.Count > 0);
        // Leaves time for a second answer, which would make the list too long for the callers'
        // comparison.
        Host.Steps(2);
        return answers;
    }

    [Fact]
    public void Scheduled_maintenance_is_shown_once_per_run()
    {
        var connection = Make<FakeConnection>();
        var manager = Make<MaintenanceManager>();
        // The manager needs a frame to attach its handler; before that, OnSessionCreated may be
        // null when Announce calls it.
        Host.Step();
        void Announce(string? time) => connection.OnSessionCreated!(new CreateSessionResponse
        {
            ScheduledMaintenance = time is null ? null : new ScheduledMaintenance { Datetime = time, DurationInMinutes = 45 },
        });

        Announce(null);
        // A date that cannot be read is treated like no maintenance.
        Announce("some day");
        Assert.False(manager.ShouldShowScheduledMaintenance());
        Announce("2026-03-04T15:30:00");
        // A later session without maintenance does not cancel the one already announced.
        Announce(null);
        // The tuple is evaluated in order: the first call uses up the notice, yet its details
        // remain available below.
        Assert.Equal((true, false), (manager.ShouldShowScheduledMaintenance(), manager.ShouldShowScheduledMaintenance()));
        Assert.Equal((new DateTime(2026, 3, 4, 15, 30, 0), 45u), (manager.GetScheduledMaintenance()!.Date, manager.GetScheduledMaintenance()!.DurationInMinutes));
    }
}
