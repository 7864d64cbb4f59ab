/*
 * Builds and fills the team rows of the league table. The template creates the cells and stores
 * them in the item's fields; Setup writes the team's texts into them, then works out the zones
 * from the number of teams in the surrounding list and colours the rank box to match.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A team's row in the league table. The box of its rank shows its zone.</summary>
public sealed class UILeagueStandingItem : UICompetitionBaseItem
{
    public static readonly TableColumn[] Columns =
    [
        new("leagues_column_team", 166, 330, TextAlign.Left), new("leagues_column_results", 556, 120),
        new("leagues_column_winrate", 676, 124), new("leagues_column_points", 800, 140, TextAlign.Right),
    ];

    public Image rankImage = null!;
    public Image countryFlag = null!;
    public LocalizedRichText teamPosition = null!;
    public LocalizedRichText teamResults = null!;
    public LocalizedRichText teamWinPerc = null!;
    public LocalizedRichText teamPoints = null!;

    public static readonly Template Row = ListParts.Row<UILeagueStandingItem>("Standing", Height, (row, item) =>
    {
        item.BuildTeam(row, Columns[0]);
        item.rankImage = row.Picture(Rows.Rank, 12, 16, 64, 60, "Zone");
        item.teamPosition = row.Label("", Styles.Heading.Sized(42).Centred(), 14, 16, 64, 60);
        item.countryFlag = row.Picture(null, 512, 31, 40, 30, "Flag");
        item.teamResults = item.BuildCell(row, Columns[1], Styles.Small.Sized(34));
        item.teamWinPerc = item.BuildCell(row, Columns[2], Styles.Small.Sized(34));
        item.teamPoints = item.BuildCell(row, Columns[3], Styles.Heading.Sized(44));
    });

    public override void Setup(IListItemData item, int index)
    {
        if (item is not TeamRankData team)
            return;
        SetupTeam(team.TeamId, team.TeamName, index);
        ShowFlag(countryFlag, team.Country);
        // A rank of 0 is raised to 1, both for the text and for the choice of zone below.
        var rank = Math.Max(1, team.Rank);
        (teamPosition.Text, teamResults.Text, teamWinPerc.Text, teamPoints.Text) = ($"{rank}.", team.Results, team.WinPercentageString, team.PointsDetail);

        // Just the team rows are counted, because the list also holds the zone separators.
        // Counting those too would raise LastSafe, and the box colours would no longer agree with
        // the place of the relegation separator.
        var zones = StandingsZones.OfOwnDivision(Node.Above<GenericListAdapter>()?.Data?.Count(row => row is TeamRankData) ?? 0);
        // The first match wins, so a zone's colour takes precedence over the own team's: the
        // player's team gets the yellow box just between the two zones.
        var (box, ink) = zones.IsPromoted(rank) ? (Rows.RankUp, Palette.InkOnGreen)
            : zones.IsRelegated(rank) ? (Rows.RankDown, Palette.Chalk)
            : IsOwnTeam ? (Rows.RankOwn, Palette.InkOnYellow)
            : (Rows.Rank, Palette.Chalk);
        rankImage.Sprite = box;
        teamPosition.GetTMP().Color = ink;
    }
}
