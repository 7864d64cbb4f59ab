namespace Gridora.Server;

/// <summary>The current season of the season pass, with its row of the sheet.</summary>
sealed record PassSeason(string Id, STStatus Status, SheetRow Row)
{
    /// <summary>Row "0" stands in for seasons that the sheet lacks. Null if that is missing too.</summary>
    public static PassSeason? Current(World world)
    {
        var calendar = PassCalendar.Of(world);
        var id = $"{calendar.Number}";
        return (world.Content.Find("seasonTracks", "id", id) ?? world.Content.Find("seasonTracks", "id", "0")) is { } row
            ? new(id, calendar.StatusAt(world.Now), row)
            : null;
    }

    /// <summary>The season in which points are earned now; null between two seasons.</summary>
    public static PassSeason? Active(World world) => Current(world) is { Status: STStatus.Active } season ? season : null;

    public bool IsUnlockedFor(Player player) => player.Level >= Row.Int("userLevelToUnlock");

    public SheetRow? Rank(Content content, uint rank) =>
        content.Rows("seasonTrackRanks").LastOrDefault(row => row.Text("rankId") == Row.Text("ranksId") && row.Int("rank") == rank);
}
