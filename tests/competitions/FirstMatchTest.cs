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
    public async Task A_guest_comes_home_while_his_first_match_is_live()
    {
        // A season's first match begins after two minutes. The game comes in its second one.
        await using (await GameServer.Start(new ServerOptions
        {
            DataFolder = Path.Combine(data.FullName, "world"),
            ConfigurationFolder = Path.Combine(Files.Shipped, "configuration"),
            Clock = new WorldClock(DateTimeOffset.UtcNow.AddMinutes(-3), speed: 0),
        }))
        {
        }

        using var window = new RealWindow(display, "Gridora", ["--guest", "--data", data.FullName]);
        window.WaitFor("goes live");
        window.WaitFor("UIMainPage is open");
        Assert.Equal(0, window.End());
        Assert.Empty(window.Errors);
    }

    public void Dispose()
    {
        display.Dispose();
        data.Delete(true);
    }
}
