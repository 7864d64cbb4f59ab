/*
 * Builds the node tree of one rank's row, with the track on the left and the prize card on the
 * right. The Template callback runs Track and Prize, which store the nodes that change later in
 * the fields of UISeasonPassItem and UISeasonItemFeedbacks; texts that depend on the rank start
 * empty. Positions count from the top left, and later nodes lie over earlier ones, so the order of
 * the statements matters.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>The template of a rank's row.</summary>
static class SeasonRowLayout
{
    public const float Height = 216;
    public const float TrackWidth = 162;

    /// <summary>The list's padding below the last row, which the track runs through.</summary>
    public const float Extension = 60;

    const float Half = Height / 2;

    /// <summary>
    /// The second scale starts at 1.35, where the first one ends. FillCoroutine waits for this clip
    /// before it fills the upper bar, so a longer clip delays the rank-up.
    /// </summary>
    static readonly Clip markerGlows = Clip.Of("marker glows", 0.4f).Scale("", 1, 1.35f, Ease.OutCubic, 0, 0.15f).Scale("", 1.35f, 1, Ease.OutCubic, 0.15f);
    static readonly Clip checkStamps = Clip.Of("season check stamps", 0.18f).Scale("", 1.8f, 1, Ease.OutCubic);

    public static readonly Template Template = ListParts.Row<UISeasonPassItem>("Rank", Height, (row, item) =>
    {
        item.seasonItemFeedbacks = Track(row.At(30, 0, TrackWidth, Height, "Track"), item);
        Prize(item.container = row.At(232, 13, 816, 190, "Prize"), item);
        item.itemContainerAnim = row.Add<ClipPlayer>();
        item.claimButton = row.Clickable(shrinks: false);
    });

    static UISeasonItemFeedbacks Track(Node node, UISeasonPassItem item)
    {
        var track = node.Add<UISeasonItemFeedbacks>();
        node.Show(new Plain(Palette.Night.Fade(0.35f)));
        // The two bars meet at 108, the middle of the marker. UpperFillHeight relies on this: at
        // an amount of 0.5 it gives 216 - 108 * 0.5 = 162.
        track.barSegmentToNextItem = Bar(node, 0, Half);
        track.currentItemBar = Bar(node, Half, Half);
        track.extendedItemBarImage = Bar(node, Height, Extension);
        track.extendedItemBarImage.Node.Fill().Show(new Markings());
        node.Fill(name: "Markings").Show(new Markings());
        track.goalLine = node.Plate(new Plain(Palette.Chalk), 0, 0, TrackWidth, 10, "Goal line");

        var style = Styles.Label.Sized(42).Centred() with { Tracking = 0 };
        // Bridges the gap to the card: the track ends at 30 + 162 = 192, and 40 more reach the
        // card's left edge at 232.
        node.Picture(new Plain(Palette.Chalk.Fade(0.3f)), TrackWidth, Half - 4, 40, 8);
        item.pointsTexts.Add(node.Plate(Thresholds.Ahead, 17, Half - 33, 128, 66, "Marker").Fill().Write("", style, Palette.SecondText));
        track.circleGlowGO = node.Fill(name: "Reached");
        track.circleGlowGO.Picture(new Plain(Palette.Yellow.Neutral), TrackWidth, Half - 4, 40, 8);
        var marker = track.circleGlowGO.Plate(Thresholds.Reached, 17, Half - 33, 128, 66, "Marker");
        // The second text in pointsTexts. Both markers share one rectangle and the reached one
        // covers the other, so both texts need the same points.
        item.pointsTexts.Add(marker.Fill().Write("", style, Palette.InkOnYellow));
        track.circleGlowAnim = marker.Add<ClipPlayer>(player => player.Clip = markerGlows);
        return track;
    }

    static Image Bar(Node track, float y, float height)
    {
        // Filling from the bottom makes Amount grow upwards, as the fill heights in
        // UISeasonItemFeedbacks assume.
        var bar = track.Picture(new Plain(SKColors.White), 0, y, TrackWidth, height, "Bar");
        (bar.Fill, bar.Color) = (ImageFill.FromBottom, Palette.Green.Dark);
        return bar;
    }

    static void Prize(Node card, UISeasonPassItem item)
    {
        item.ground = card.Fill(name: "Ground").Show(Plate.Slab);
        item.itemBg = card.Fill(name: "Highlight").Show(null);
        item.balloon = card.Fill(name: "Claimable").Playing(Motions.Claimable);
        item.balloon.Show(Plate.Claimable with { Corners = 32, Shadow = default });
        SeasonParts.ClaimPlate(item.balloon, 550, 44, 240, 98);
        item.icon = card.Picture(null, 20, 18, 154, "Icon");
        item.quantity = card.Label("", Styles.Heading.Sized(72), 202, 34, 340);
        item.productName = card.Label("", Styles.Line, 202, 114, 340);

        // The lock, the claim plate, the points to go and the check share the right end of the
        // card, so two of them active at once would overlap.
        item.premiumImage = card.Plate(Thresholds.Reached with { Face = Palette.Yellow.Neutral, Corners = 22 }, 554, 58, 232, 72, "Lock");
        item.premiumImage.Icon("lock", Palette.InkOnYellow, 16, 17, 38);
        item.premiumImage.Label("season_gold_lock", Styles.Label.Sized(38).Centred() with { Tracking = 0 }, 58, 17, 166, colour: Palette.InkOnYellow);

        var ahead = card.At(546, 50, 240, 92, "Ahead");
        item.pointsToGo = ahead.Label("", Styles.Heading.Sized(52).AtRight(), 0, 0, 240, colour: Palette.Yellow.Light);
        item.pointsToGoCaption = ahead.Label("season_points_to_go", Styles.Small.AtRight() with { Weight = 600 }, 0, 58, 240, colour: Palette.SecondText);

        var check = card.Plate(new Plate(Palette.Green.Neutral, 45), 692, 50, 90, 90, "Check");
        check.Icon("check", Palette.InkOnGreen, 21, 21, 48);
        item.checkMarkAnim = check.Add<ClipPlayer>(player => player.Clip = checkStamps);
    }

    /// <summary>The chalk lines of ten yards of field, without the turf, which the bars below supply.</summary>
    sealed record Markings : Picture
    {
        public override void Draw(SKCanvas canvas, SKSize size)
        {
            using var band = Recipes.Paint(SKColors.White.Fade(0.06f));
            // Shades the lower half of a full row. In the extension, 60 high, the height would be
            // 60 - 108, so it is held at 0.
            canvas.DrawRect(0, Half, size.Width, Math.Max(0, size.Height - Half), band);
            using var faint = Recipes.Paint(Palette.Chalk.Fade(0.45f));
            canvas.DrawRect(0, 0, size.Width, 4, faint);
            // A full row gets nine pairs of ticks, from 21.6 to 194.4. The tenth step falls on the
            // bottom edge, where the full line of the next piece begins.
            for (var y = Height / 10; y < size.Height - 4; y += Height / 10)
            {
                canvas.DrawRect(0, y, 28, 4, faint);
                canvas.DrawRect(size.Width - 28, y, 28, 4, faint);
            }

            using var sideline = Recipes.Paint(Palette.Chalk);
            canvas.DrawRect(0, 0, 6, size.Height, sideline);
            canvas.DrawRect(size.Width - 6, 0, 6, size.Height, sideline);
        }
    }
}
