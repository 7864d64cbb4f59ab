namespace Gridora.Server;

/// <summary>A match, from the opening of its day or from the first request for its plays.</summary>
[StoredAs("Match")]
sealed class Match : Record
{
    public const int PlayCount = 11;

    public required Fixture Fixture { get; init; }
    public DateTimeOffset Start { get; set; }
    public int PlaySeconds { get; set; }
    public int PauseSeconds { get; set; }

    /// <summary>How hard the side's bots play in this match while the scores are level, in percent of what is usual in their division.</summary>
    public int HomeForm { get; set; } = 100;
    public int AwayForm { get; set; } = 100;

    public List<Play> Plays { get; set; } = [];
    public uint HomeScore { get; set; }
    public uint AwayScore { get; set; }
    public bool HasStarted { get; set; }
    public bool IsOver { get; set; }

    /// <summary>Whether its day has not been opened yet. It takes yards, but is not simulated.</summary>
    public bool IsAhead { get; set; }

    /// <summary>The value of <see cref="HomeLeads"/> that the clubs were last sent.</summary>
    public int AnnouncedHomeLeads { get; set; } = (PlayCount + 1) / 2;

    public bool HomeWon => HomeScore > AwayScore;

    public DateTimeOffset End => EndOf(PlayCount - 1);

    public DateTimeOffset StartOf(int play) => Start.AddSeconds(play * (PlaySeconds + PauseSeconds));

    public DateTimeOffset EndOf(int play) => StartOf(play).AddSeconds(PlaySeconds);

    /// <summary>
    /// The number of plays in which the home side leads. The client expects every play to be assigned to a side,
    /// so tied and future plays alternate between the two.
    /// </summary>
    public int HomeLeads => Plays.Index().Count(play => play.Item.HomeLead is 0 ? play.Index % 2 == 0 : play.Item.HomeLead > 0);
}

/// <summary>One of the timed plays of a match, in which both sides gather yards.</summary>
sealed class Play
{
    public required string Id { get; init; }
    public Side Home { get; set; } = new();
    public Side Away { get; set; } = new();

    /// <summary>When bots run next, in seconds from the play's start.</summary>
    public int NextRun { get; set; }
    public Outcome? Outcome { get; set; }

    public long HomeLead => (long)Home.Yards - Away.Yards;

    public long LeadPercent => 100 * Math.Abs(HomeLead) / Math.Max(1, (long)Home.Yards + Away.Yards);

    public Side Of(bool home) => home ? Home : Away;
}

sealed class Side
{
    public List<Runner> Runners { get; set; } = [];

    public uint Yards => (uint)Runners.Sum(runner => runner.Yards);

    /// <summary>The runner with the most yards, if there is any runner.</summary>
    public Runner? Best => Runners.OrderByDescending(runner => runner.Yards).ThenByDescending(runner => runner.IsOwner).FirstOrDefault();
}

/// <summary>A player's part in a play. Owners attack in it, the others help.</summary>
sealed class Runner
{
    public required string Id { get; set; }
    public required string Name { get; set; }
    public uint Level { get; init; }
    public bool IsOwner { get; set; }
    public uint Yards { get; set; }
}

/// <summary>How a play ended.</summary>
/// <param name="Kind">0 a pass, 1 a run, 2 a kick.</param>
/// <param name="Words">Which variant of the narration text to use.</param>
sealed record Outcome(
    string Key, bool HomeWon, uint Points, int Kind, int Words, string Scorer, string Assist, string Blocker, string Credited);
