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

    /// <summary>The last standing in another season that was not empty. It goes on if that season returns because the clock was wrong.</summary>
    public PassStanding? Previous { get; set; }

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
        var (points, claimed, usedGoldPasses) =
            Previous is { } previous && previous.Season == season ? (previous.Points, previous.Claimed, -previous.UsedGoldPasses)
            // An earlier season can only come after a later one if the clock is or was wrong, which costs the player nothing.
            : season < Season ? (Points, Claimed, 0)
            : (0, [], Math.Min(1, GoldPasses));
        // An empty standing must not replace the one to return to: a date is often set wrong in several steps.
        if (Points > 0 || Claimed.Count > 0 || usedGoldPasses != 0)
            Previous = new(Season, Points, Claimed, usedGoldPasses);
        (Season, Points, Claimed, GoldPasses) = (season, points, claimed, GoldPasses - usedGoldPasses);
    }
}

/// <param name="UsedGoldPasses">How many the change to the next standing has used up. Negative if it returned one.</param>
sealed record PassStanding(int Season, int Points, List<STPrize> Claimed, int UsedGoldPasses);
