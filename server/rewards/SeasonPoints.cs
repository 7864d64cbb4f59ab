namespace Gridora.Server;

/// <summary>The season pass, as far as rewards need it.</summary>
static class SeasonPoints
{
    public const string Product = "season_track_points";

    /// <summary>The running season's row, which has the points for each deed; null if there is none. Row "0" only holds defaults.</summary>
    public static SheetRow? RunningSeason(World world) => world.Content.Rows("seasonTracks").LastOrDefault(row => row.Text("id") != "0");
}
