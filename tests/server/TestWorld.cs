using System.Collections.Concurrent;
using Gridora.Server;

namespace Gridora.Tests.Server;

/// <summary>A world without network ports, on a manual clock.</summary>
sealed class TestWorld : IDisposable
{
    readonly TestFolder folder = new();
    readonly string? configuration;
    readonly Feature[] extraFeatures;
    readonly int seed;
    TimeSpan day;

    public TestWorld(string? configuration = null, TimeSpan? silence = null, TimeSpan? day = null, Feature? feature = null, int seed = 7)
    {
        this.seed = seed;
        extraFeatures = feature == null ? [] : [feature];
        this.configuration = configuration;
        this.day = day ?? TimeSpan.FromMinutes(8);
        World = Open(new WorldClock(new DateTimeOffset(2026, 3, 14, 18, 0, 0, TimeSpan.Zero), speed: 0), silence);
    }

    public World World { get; private set; }

    /// <summary>The server's log. It must be empty on disposal, so a test dequeues what it expects.</summary>
    public ConcurrentQueue<string> Log { get; } = [];

    public TestClient Connect(FromClient? first = null) => TestClient.Connect(World, first);

    /// <summary>Advances the clock second by second, or sets it back.</summary>
    public void Advance(TimeSpan span) => World.Advance(span);

    /// <summary>Jumps the clock without running the seconds in between, as system sleep does.</summary>
    public void Sleep(TimeSpan span)
    {
        World.Options.Clock.Advance(span);
        World.Do(() => { });
    }

    /// <summary>Closes the world and reopens it later, optionally with another match day length.</summary>
    public void Restart(TimeSpan after, TimeSpan? newDay = null)
    {
        day = newDay ?? day;
        World.Dispose();
        World.Options.Clock.Advance(after);
        World = Open(World.Options.Clock, null);
    }

    public void Dispose()
    {
        World.Dispose();
        folder.Dispose();
        Assert.Equal("", Log.FirstOrDefault() ?? "");
    }

    World Open(WorldClock clock, TimeSpan? silence) => new(new ServerOptions
    {
        DataFolder = folder.Path,
        ConfigurationFolder = configuration,
        Clock = clock,
        MatchDay = day,
        LoginTimeout = TimeSpan.FromMinutes(10),
        Silence = silence ?? TimeSpan.FromMinutes(10),
        Seed = seed,
        Log = Log.Enqueue,
        ExtraFeatures = extraFeatures,
    });
}
