namespace Gridora.Server;

/// <summary>The running season and its current day.</summary>
[StoredAs("Season")]
sealed class Season : Record
{
    public const string Only = "season";

    /// <summary>What is played on each day.</summary>
    public static readonly (Competition Competition, int Round)[] Calendar =
    [
        (Competition.League, 1), (Competition.League, 2), (Competition.Cup, 1),
        (Competition.League, 3), (Competition.League, 4), (Competition.Cup, 2),
        (Competition.League, 5), (Competition.League, 6), (Competition.Cup, 3),
        (Competition.League, 7), (Competition.League, 8), (Competition.Cup, 4),
        (Competition.League, 9),
    ];

    public int Number { get; set; } = 1;
    public DateTimeOffset Start { get; set; }

    /// <summary>Counted from 0.</summary>
    public int Day { get; set; }
    public DateTimeOffset DayStart { get; set; }

    /// <summary>The matches of the day.</summary>
    public List<string> Today { get; set; } = [];

    /// <summary>Who won the first division, season by season.</summary>
    public List<Champion> Champions { get; set; } = [];
}

sealed record Champion(int Season, string ClubId, uint Points);
