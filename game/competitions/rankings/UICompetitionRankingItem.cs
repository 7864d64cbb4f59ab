/*
 * Builds and fills the team rows of two rankings. Both templates run Build for the shared cells;
 * WorldRow then adds the division cell, so division stays null in a row made from DivisionRow.
 * Setup writes what both kinds of data have in common, then switches on the data's type for the
 * position, the number format and the division.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A team's row in the world ranking or, without the division column, in the division ranking.</summary>
public sealed class UICompetitionRankingItem : UICompetitionBaseItem
{
    static readonly TableColumn divisionColumn = new("leagues_column_division", 548, 84);

    /// <summary>
    /// Build picks these columns by index (0 team, 1 wins, 2 points, 3 yards), so a change of order
    /// here has to be repeated there.
    /// </summary>
    public static readonly TableColumn[] DivisionColumns =
    [
        new("leagues_column_team", 184, 304, TextAlign.Left), new("leagues_column_wins", 628, 100),
        new("leagues_column_points", 728, 104), new("leagues_column_yards", 832, 110, TextAlign.Right),
    ];

    /// <summary>
    /// Static fields are initialised from top to bottom, so divisionColumn and DivisionColumns must
    /// stay above this line; spreading an array that is still null would throw.
    /// </summary>
    public static readonly TableColumn[] WorldColumns = [.. DivisionColumns, divisionColumn];

    public Image flag = null!;
    public Image positionBox = null!;
    public LocalizedRichText position = null!;
    public LocalizedRichText? division;
    public LocalizedRichText wins = null!;
    public LocalizedRichText points = null!;
    public LocalizedRichText yards = null!;

    public static readonly Template DivisionRow = ListParts.Row<UICompetitionRankingItem>("Division rank", Height, (row, item) => item.Build(row));

    public static readonly Template WorldRow = ListParts.Row<UICompetitionRankingItem>("World rank", Height, (row, item) =>
    {
        item.Build(row);
        item.division = item.BuildCell(row, divisionColumn, Styles.Small.Sized(34));
    });

    public override void Setup(IListItemData item, int index)
    {
        if (item is not CompetitionRankData team)
            return;
        SetupTeam(team.TeamId, team.TeamName, index);
        ShowFlag(flag, team.Country);
        yards.Text = GrammaticalUtils.ConvertToCompactString(team.YardScored);
        switch (team)
        {
            case CompetitionWorldData world:
                ShowPosition(world.Position);
                (wins.Text, points.Text) = ($"{team.MatchesWon}", $"{team.PointsScored}");
                // An empty division name is replaced by the number from GetLowerDivision, or by 0
                // if there is no DivisionsManager. In a row without the division cell, the
                // assignment and its right side are skipped.
                division?.Text = world.Division.Length > 0 ? RichText.Plain(world.Division) : $"{Managers.Get<DivisionsManager>()?.GetLowerDivision() ?? 0}";
                break;
            case CompetitionDivisionData inDivision:
                ShowPosition(inDivision.Position);
                wins.Text = GrammaticalUtils.ConvertToSeparatedString((decimal)team.MatchesWon);
                points.Text = GrammaticalUtils.ConvertToSeparatedString((decimal)team.PointsScored);
                break;
        }
    }

    void ShowPosition(uint place)
    {
        position.Text = $"{place}.";
        positionBox.Sprite = Rows.ForPlace(place, IsOwnTeam);
        // Places 1 to 3 and the player's own team get the ink for a yellow box: another team in
        // place 4 is written in chalk, the own team in place 4 is not.
        position.GetTMP().Color = place is 1 or 2 or 3 || IsOwnTeam ? Palette.InkOnYellow : Palette.Chalk;
    }

    void Build(Node row)
    {
        BuildTeam(row, DivisionColumns[0]);
        positionBox = row.Picture(Rows.Rank, 12, 16, 82, 60, "Place");
        position = row.Label("", Styles.Heading.Sized(42).Centred(), 14, 16, 82, 60);
        flag = row.Picture(null, 502, 31, 40, 30, "Flag");
        wins = BuildCell(row, DivisionColumns[1], Styles.Heading.Sized(44));
        points = BuildCell(row, DivisionColumns[2], Styles.Small.Sized(34));
        yards = BuildCell(row, DivisionColumns[3], Styles.Small.Sized(34));
    }
}
