using System.Collections.Concurrent;
using Gridora.Server;

namespace Gridora.Tests.Server;

/// <summary>A world without ports, whose time only the test moves.</summary>
sealed class TestWorld : IDisposable
{
    readonly TestFolder folder = new();
    readonly string? configuration;
    readonly Feature[] extraFeatures;
    TimeSpan day;

    public TestWorld(string? configuration = null, TimeSpan? silence = null, TimeSpan? day = null, Feature? feature = null)
    {
        extraFeatures = feature == null ? [] : [feature];
        this.configuration = configuration;
        this.day = day ?? TimeSpan.FromMinutes(8);
        World = Open(new WorldClock(new DateTimeOffset(2026, 3, 14, 18, 0, 0, TimeSpan.Zero), speed: 0), silence);
    }

    public World World { get; private set; }

    /// <summary>What somebody running the server should know. A test that expects something takes it out.</summary>
    public ConcurrentQueue<string> Log { get; } = [];

    public TestClient Connect() => TestClient.Connect(World);

    /// <summary>Lives every second of the time; or sets the clock back.</summary>
    public void Advance(TimeSpan span) => World.Advance(span);

    /// <summary>Sleeps through the time, as a closed laptop does.</summary>
    public void Sleep(TimeSpan span)
    {
        World.Options.Clock.Advance(span);
        World.Do(() => { });
    }

    /// <summary>Stops the world and takes it up again after a while, maybe with days of another length.</summary>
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
        Silence = silence ?? TimeSpan.FromMinutes(10),
        Seed = 7,
        Log = Log.Enqueue,
        ExtraFeatures = extraFeatures,
    });
}
