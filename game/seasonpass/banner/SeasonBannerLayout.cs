/*
 * Builds the banner's nodes and hands them to a UISeasonPassBanner through its fields. Ground
 * makes the backdrop and Heading the line of tags, while Build places the rest. The containers for
 * progress, waiting prizes and the start date cover the same area at the lower left, so two of
 * them shown together would overlap.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.SeasonPass;

/// <summary>Builds the season's banner in a node of 1016 x 256.</summary>
static class SeasonBannerLayout
{
    public static UISeasonPassBanner Build(Node node)
    {
        // The component is added before its parts exist, so its fields are complete only when
        // Build returns.
        var banner = node.Add<UISeasonPassBanner>();
        Ground(node, banner);
        // Starts without a picture, because the season's art comes from a bundle that may not be
        // loaded yet.
        banner.title = node.Picture(null, 0, 70, 720, 110, "Title art");
        banner.titleText = node.Label("", Styles.Title.Sized(81), 32, 81, 780, name: "Title").Shadow(Palette.Night.Fade(0.5f), 4);
        Heading(node.At(34, 28, 780, 46, "Heading"), banner);

        var progress = banner.progressBarContainer = node.Fill(name: "Progress");
        banner.progressBarText = progress.Label("", Styles.Heading.Sized(42), 34, 181, 224);
        // The bar ends at 268 + 524 = 792, as does the claim plate below, which leaves 34 before
        // the prize plate at 826.
        banner.progressBar = progress.Bar(ProgressBar.Season, 268, 180, 524, 44);
        // The first status then picks its layout at once, instead of animating the bar.
        progress.SetActive(false);

        var claim = banner.claimRewardContainer = node.Fill(name: "Prizes");
        claim.Label("season_prizes_waiting", Styles.Line.Sized(38) with { Weight = 800 }, 34, 182, 520, colour: Palette.Green.Light).Shadow(Palette.Night);
        // The motion plays on a wrapper of the plate's own size, so the plate pulses while the
        // sentence beside it stays still.
        SeasonParts.ClaimPlate(claim.At(572, 164, 220, 64, "Pulse").Playing(Motions.Claimable), 0, 0, 220, 64);

        banner.startDateContainer = node.Fill(name: "Coming soon");
        banner.countdown = banner.startDateContainer.Label("", Styles.Line.Sized(40) with { Weight = 800, Tabular = true }, 34, 180, 948).Shadow(Palette.Night).Taking("$");

        var plate = banner.productContainer = node.Plate(Plate.Chalk with { Corners = 26, Lip = new(8, Palette.Rgb(0x7E5A1C)), Shadow = default }, 826, 30, 164, 188, "Next prize");
        banner.productIcon = plate.Picture(null, 22, 12, 120);
        banner.productAmount = plate.Label("", Styles.Heading.Sized(44).Centred(), 12, 136, 140, colour: Palette.InkOnYellow).ShrinkingFurther();
        banner.notifications = node.Badge(976, -10);
        // The banner as a whole is the button; the claim plate only looks like one.
        banner.button = node.Clickable();
        node.Add<RightToLeftMirror>();
        return banner;
    }

    static void Ground(Node node, UISeasonPassBanner banner)
    {
        banner.background = node.Fill(name: "Ground").Show(Plate.Slab with { Face = SKColors.White, Lip = new(8, SKColors.Gray) });
        banner.picture = node.Fill(name: "Stadium").Show(null);
        RightToLeftMirror.Flip(banner.picture.Node);
        var strip = node.At(32, 238, 952, 16, "Foreground");
        // ScrollingForeground paints its picture twice, side by side, and the mask cuts off what
        // leaves the strip. At a shift of 100, the copies start at -100 and 852 in the strip's
        // width of 952.
        strip.Add<Mask>();
        RightToLeftMirror.Exclude(strip);
        banner.parallaxForeground = strip.Fill(name: "Ticks").Add<ScrollingForeground>(image => (image.Sprite, image.TakesHits) = (new YardTicks(), false));
        banner.frame = node.Fill(name: "Frame").Show(new Plate(SKColors.Transparent, 32) { Border = Line.White(3, 0.6f) });
    }

    static void Heading(Node line, UISeasonPassBanner banner)
    {
        // The group sets the children side by side, which is why the tags below are all given the
        // position 0, 0.
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (14, new(0, 0.5f)));
        banner.seasonName = line.Tag(Tag.Season, "season_number", 0, 0, Palette.InkOnYellow).Taking("$");
        // Tag returns the label, so the parent is taken here: switching the badge off then hides
        // its plate along with the text.
        banner.premiumBadge = line.Tag(new Tag(Palette.GoldButton), "season_gold_pass", 0, 0, Palette.InkOnYellow).Node.Parent!;
        banner.freeBadge = line.Tag(new Tag(SKColors.White.Fade(0.16f)), "season_free", 0, 0, Palette.Chalk).Node.Parent!;
        var clock = banner.topCountdownContainer = line.Fill(name: "Time");
        clock.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (10, new(0, 0.5f)));
        clock.Icon("clock", Palette.Chalk, 0, 0, 30);
        banner.topCountdown = clock.Fill(name: "Text").Write("", Styles.Line.Sized(34) with { Weight = 700, Tabular = true }).Shadow(Palette.Night);
    }

    /// <summary>Twenty yards of a sideline.</summary>
    sealed record YardTicks : Picture
    {
        public override void Draw(SKCanvas canvas, SKSize size)
        {
            using var paint = Recipes.Paint(SKColors.White.Fade(0.6f));
            // Every fifth tick starts at the top and the others at half height. As 20 is a
            // multiple of 5, the next copy's long first tick follows four short ones, and the loop
            // shows no seam.
            for (var yard = 0; yard < 20; yard++)
                canvas.DrawRect(yard * size.Width / 20, yard % 5 == 0 ? 0 : size.Height / 2, 5, size.Height, paint);
        }
    }
}
