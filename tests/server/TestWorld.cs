using Gridora.Server;

namespace Gridora.Tests.Server;

/// <summary>A world without ports, whose time only the test moves.</summary>
sealed class TestWorld : IDisposable
{
    readonly TestFolder folder = new();

    public TestWorld(Action<string>? log = null) => World = Open(log);

    public World World { get; private set; }

    public TestClient Connect() => TestClient.Connect(World);

    public void Advance(TimeSpan span) => World.Advance(span);

    /// <summary>Stops the world and takes it up again after a while.</summary>
    public void Restart(TimeSpan after)
    {
        var clock = World.Options.Clock;
        World.Dispose();
        clock.Advance(after);
        World = Open(World.Options.Log, clock);
    }

    public void Dispose()
    {
        World.Dispose();
        folder.Dispose();
    }

    World Open(Action<string>? log, WorldClock? clock = null) => new(new ServerOptions
    {
        DataFolder = folder.Path,
        Clock = clock ?? new WorldClock(new DateTimeOffset(2026, 3, 14, 18, 0, 0, TimeSpan.Zero), speed: 0),
        Seed = 7,
        // What a rule could not do would otherwise pass in silence.
        Log = log ?? (line => Assert.Fail(line)),
    });
}
