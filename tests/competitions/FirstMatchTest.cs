using Gridora.Engine;
using Gridora.Server;
using Gridora.Tests.Session;

namespace Gridora.Tests.Competitions;

/// <summary>The real program in a window, with its own server.</summary>
public sealed class FirstMatchTest : IDisposable
{
    readonly VirtualDisplay display = new();
    readonly DirectoryInfo data = Directory.CreateTempSubdirectory("first-match-");

    [Fact]
    public async Task A_guest_sees_his_first_match_go_live_at_home()
    {
        // A season begins two minutes before its first match. They are over when the game comes.
        await using (await GameServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(data.FullName, "world"),
            ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
            Clock = new WorldClock(DateTimeOffset.UtcNow.AddMinutes(-2), speed: 0),
        }))
        {
        }

        using var window = new RealWindow(display, "Gridora", ["--guest", "--data", data.FullName]);
        window.WaitFor("UIMainPage is open");
        window.WaitFor("goes live");
        Assert.Equal(0, window.End());
        Assert.Empty(window.Errors);
    }

    public void Dispose()
    {
        display.Dispose();
        data.Delete(true);
    }
}
