/*
 * Builds a champion's row and picks its look from its index in the list, not from its data.
 * UICompetitionsReigningChampionsTab puts a heading at index 0 and the newest champion at index 1,
 * so ReigningIndex must change if rows are ever added above that one. Setup fills the texts, then
 * sets the trophy and the name's style.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>The champion of a season. The reigning one has a gold plate, a trophy and a larger name.</summary>
public sealed class UICompetitionReigningChampionsItem : UICompetitionBaseItem
{
    /// <summary>The row below the first separator.</summary>
    const int ReigningIndex = 1;

    const float NameSize = 44;
    const float ReigningNameSize = NameSize + 6;

    public static readonly TableColumn[] Columns =
    [
        new("leagues_column_season", 8, 130), new("leagues_column_team", 226, 470, TextAlign.Left), new("leagues_column_points", 790, 146, TextAlign.Right),
    ];

    public LocalizedRichText position = null!;
    public LocalizedRichText points = null!;
    public Node trophy = null!;

    public static readonly Template Row = ListParts.Row<UICompetitionReigningChampionsItem>("Champion", Height, (row, item) =>
    {
        item.BuildTeam(row, Columns[1]);
        item.position = item.BuildCell(row, Columns[0], Styles.Heading.Sized(44));
        item.points = item.BuildCell(row, Columns[2], Styles.Heading.Sized(44));
        item.trophy = row.Picture(new EnamelPin("trophy"), 708, 10, 72, "Trophy").Node;
    });

    public override void Setup(IListItemData item, int index)
    {
        if (item is not CompetitionReigningData champion)
            return;
        SetupTeam(champion.TeamId, champion.TeamName, index, highlightsOwn: false);
        position.Text = $"{champion.Season}";
        // Zero points are shown as a dash instead of a number.
        points.Text = champion.PointsScored == 0 ? "-" : GrammaticalUtils.ConvertToSeparatedString((decimal)champion.PointsScored);

        var isReigning = index == ReigningIndex;
        trophy.SetActive(isReigning);
        if (isReigning)
            background.Sprite = Plate.GoldPass with { Corners = 22, Shadow = default };
        var name = teamName.GetTMP();
        // The style is set for both kinds of champion, so a reused row goes back from 50 to 44.
        // Align is copied from the current style, because a fresh heading style would replace the
        // alignment of the name.
        name.Style = (Styles.Heading.Sized(isReigning ? ReigningNameSize : NameSize) with { Align = name.Style.Align }).Fitted();
    }
}
