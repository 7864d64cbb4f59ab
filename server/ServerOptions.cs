namespace Gridora.Server;

public sealed class ServerOptions
{
    /// <summary>Where accounts and the season are kept. One server a folder.</summary>
    public required string DataFolder { get; init; }

    /// <summary>The port of the game's connection; 0 lets the system choose.</summary>
    public int TcpPort { get; init; }

    /// <summary>The port of everything that is fetched; 0 lets the system choose.</summary>
    public int HttpPort { get; init; }

    /// <summary>Whether /switchboard answers, by which people and tests make things happen.</summary>
    public bool Switchboard { get; init; }

    public WorldClock Clock { get; init; } = new();

    /// <summary>
    /// The configuration set and language files to serve. A version may have a subfolder of its own.
    /// The shop's prices come from the same files, so that what players see is what they pay.
    /// </summary>
    public string? ConfigurationFolder { get; init; }

    /// <summary>From one match day to the next. A quarter of it is the break before the match.</summary>
    public TimeSpan MatchDay { get; init; } = TimeSpan.FromMinutes(8);

    /// <summary>Takes a line for whatever somebody running the server should know.</summary>
    public Action<string>? Log { get; init; }

    /// <summary>How long a client may stay silent; it is asked once, half way.</summary>
    internal TimeSpan Silence { get; init; } = TimeSpan.FromSeconds(40);

    /// <summary>Makes all chances come out the same each time.</summary>
    internal int? Seed { get; init; }

    /// <summary>Features that a test adds after the standard ones.</summary>
    internal IReadOnlyList<Feature> ExtraFeatures { get; init; } = [];
}
