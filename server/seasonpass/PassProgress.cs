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

    /// <summary>The standing in the season before this one. It goes on if that season returns because the clock was wrong.</summary>
    public PassStanding? Previous { get; set; }

    /// <summary>The standing in the current season.</summary>
    public static PassProgress Of(World world, Player player)
    {
        var (progress, season) = (world.StateOf<PassProgress>(player), PassCalendar.Of(world).Number);
        if (progress.Season != season) progress.ChangeTo(season);
        return progress;
    }

    void ChangeTo(int season)
    {
        if (Previous is { } previous && previous.Season == season)
        {
            (Points, Claimed, Previous) = (previous.Points, previous.Claimed, null);
            if (previous.UsedGoldPass) GoldPasses++;
        }
        else
        {
            // An earlier season can only come after a later one if the clock is or was wrong, which costs the player nothing.
            var isNew = Season < season;
            Previous = new(Season, Points, Claimed, UsedGoldPass: isNew && GoldPasses > 0);
            if (isNew) (Points, Claimed, GoldPasses) = (0, [], Math.Max(0, GoldPasses - 1));
        }
        Season = season;
    }
}

sealed record PassStanding(int Season, int Points, List<STPrize> Claimed, bool UsedGoldPass);
