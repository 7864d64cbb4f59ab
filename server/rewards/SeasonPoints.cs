namespace Gridora.Server;

/// <summary>The season pass, as far as rewards need it.</summary>
static class SeasonPoints
{
    public const string Product = "season_track_points";

    /// <summary>The season in which the player earns points now, if any. Its row has the points for each deed.</summary>
    public static PassSeason? RunningSeason(World world, Player player) =>
        PassSeason.Active(world) is { } season && season.IsUnlockedFor(player) ? season : null;
}
