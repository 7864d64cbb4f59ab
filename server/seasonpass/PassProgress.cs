namespace Gridora.Server;

/// <summary>A player's standing in one season of the season pass.</summary>
[StoredAs("PassProgress")]
sealed class PassProgress : PlayerState
{
    public int Season { get; set; }
    public int Points { get; set; }
    public List<STPrize> Claimed { get; set; } = [];

    /// <summary>Paid gold passes. A second one, such as a delayed payment, is kept for the next season.</summary>
    public int GoldPasses { get; set; }

    /// <summary>How many gold passes earlier seasons have used up.</summary>
    public int UsedGoldPasses { get; set; }

    /// <summary>The standings that were current before. One goes on if its season returns because the clock was wrong.</summary>
    public List<PassStanding> Others { get; set; } = [];

    /// <summary>The standing in the current season.</summary>
    public static PassProgress Of(World world, Player player)
    {
        var (progress, season) = (world.StateOf<PassProgress>(player), PassCalendar.Of(world).Number);
        if (progress.Season != season)
            progress.ChangeTo(season);
        return progress;
    }

    void ChangeTo(int season)
    {
        // A date is often set wrong, and corrected, in several steps: the day, the month, the year.
        Others = [.. Others.TakeLast(3), new(Season, Points, Claimed, UsedGoldPasses)];
        if (Others.Find(standing => standing.Season == season) is { } known)
        {
            Others.Remove(known);
            (Points, Claimed) = (known.Points, known.Claimed);
            UseGoldPasses(known.UsedGoldPasses - UsedGoldPasses);
        }
        // An earlier season can only come after a later one if the clock is or was wrong, which costs the player nothing.
        else if (season > Season)
        {
            (Points, Claimed) = (0, []);
            UseGoldPasses(Math.Min(1, GoldPasses));
        }

        Season = season;
    }

    /// <param name="count">Negative to return some.</param>
    void UseGoldPasses(int count) => (GoldPasses, UsedGoldPasses) = (GoldPasses - count, UsedGoldPasses + count);
}

/// <param name="UsedGoldPasses">As in <see cref="PassProgress"/>.</param>
sealed record PassStanding(int Season, int Points, List<STPrize> Claimed, int UsedGoldPasses);
