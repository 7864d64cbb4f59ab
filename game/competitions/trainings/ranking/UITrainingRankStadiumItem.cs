/*
 * Draws a stadium's heading between the places of the leaderboard. Row builds the parts in white,
 * and Setup gives them their colour and direction for each item.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>A stadium's heading in the training leaderboard: green down to the player's stadium, red below it.</summary>
public sealed class UITrainingRankStadiumItem : UIBaseItem
{
    public static readonly Template Row = ListParts.Row<UITrainingRankStadiumItem>("Stadium", 52, (row, item) =>
    {
        var arrow = new Icon("arrow", SkiaSharp.SKColors.White) { Turned = -90 };
        item.arrows = [row.Picture(arrow, 326, 11, 30), row.Picture(arrow, 604, 11, 30)];
        item.lines = [row.Picture(new Plain(SkiaSharp.SKColors.White), 0, 24, 310, 4), row.Picture(new Plain(SkiaSharp.SKColors.White), 650, 24, 310, 4)];
        item.stadiumText = row.Label("training_stadium", Styles.Label.Centred(), 364, 8, 232).Taking("$");
    });

    public List<Image> arrows = [];
    public List<Image> lines = [];
    public LocalizedRichText stadiumText = null!;

    public override void Setup(IListItemData item, int index)
    {
        var stadium = (TrainingStadiumLeaderboardData)item;
        // The player's own stadium counts as above, because the popup tests for a tier greater or
        // equal. For a player in tier 2, headings 3 and 2 are green and heading 1 is red.
        var colour = (stadium.IsAboveUserRank ? Palette.Green : Palette.Red).Light;
        stadiumText.GenericTextReplacement(stadium.StadiumRank);
        stadiumText.GetTMP().Color = colour;
        foreach (var line in lines)
            line.Color = colour.Fade(0.5f);
        // The scale of -1 flips the arrow for lower stadiums. Setting 1 explicitly undoes a flip
        // left by an earlier Setup.
        foreach (var arrow in arrows)
            (arrow.Color, arrow.Rect.Scale) = (colour, new Vector3(1, stadium.IsAboveUserRank ? 1 : -1, 1));
    }
}
