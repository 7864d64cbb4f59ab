namespace Gridora.Server;

public sealed class ServerOptions
{
    public static readonly TimeSpan DefaultMatchDay = TimeSpan.FromMinutes(12);

    /// <summary>Where the world is saved. Only one server can use a folder at a time.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The port of the game protocol; 0 picks the folder's last port, or else a free one.</summary>
    public int TcpPort { get; init; }

    /// <summary>The HTTP port; 0 picks the folder's last port, or else a free one.</summary>
    public int HttpPort { get; init; }

    /// <summary>Enables the debug commands under /switchboard.</summary>
    public bool Switchboard { get; init; }

    /// <summary>Whether new accounts start in the tutorial. Otherwise they are put into a club at once.</summary>
    public bool Tutorial { get; init; }

    public WorldClock Clock { get; init; } = new();

    /// <summary>
    /// The configuration set and language files to serve. A version may have a subfolder of its own.
    /// The server reads its prices from the same files, so players pay what they see.
    /// </summary>
    public string? ConfigurationFolder { get; init; }

    /// <summary>
    /// Brings the folder of one bundle category up to date for the given world time. It is called on a pool thread before the
    /// category's manifest is served. Without it, the server serves whatever is in "bundles" in the data folder.
    /// </summary>
    public Action<string, DateTimeOffset>? PackBundles { get; init; }

    /// <summary>The length of a match day. A quarter of it is the break before the match.</summary>
    public TimeSpan MatchDay { get; init; } = DefaultMatchDay;

    /// <summary>Receives the server's log messages.</summary>
    public Action<string>? Log { get; init; }

    /// <summary>The idle timeout of a connection. The client is pinged once, halfway through.</summary>
    internal TimeSpan Silence { get; init; } = TimeSpan.FromSeconds(40);

    /// <summary>A connection that has not logged in by then is closed.</summary>
    internal TimeSpan LoginTimeout { get; init; } = TimeSpan.FromSeconds(5);

    /// <summary>Seeds the random number generator, for reproducible worlds.</summary>
    internal int? Seed { get; init; }

    /// <summary>Tells a test of each TCP connection: the client's port, the connection, and the task that ends with it.</summary>
    internal Action<int, Connection, Task>? OnAccepted { get; init; }

    /// <summary>Features that a test adds after the standard ones.</summary>
    internal IReadOnlyList<Feature> ExtraFeatures { get; init; } = [];
}
