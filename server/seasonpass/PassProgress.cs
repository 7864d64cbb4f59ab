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

    /// <summary>The standing in the current season. That of an earlier season is discarded.</summary>
    public static PassProgress Of(World world, Player player)
    {
        var (progress, season) = (world.StateOf<PassProgress>(player), PassCalendar.Of(world).Number);
        if (progress.Season != season)
            (progress.Season, progress.Points, progress.Claimed, progress.GoldPasses) = (season, 0, [], Math.Max(0, progress.GoldPasses - 1));
        return progress;
    }
}
