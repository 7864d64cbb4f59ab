/*
 * Builds a card from a heading row, a title, a points row with a progress bar, and a prize plate
 * on the right. Build only lays the parts out and keeps references to them in the fields. Apart
 * from the prize picture and the ground, which get a first look here, the content is left empty,
 * so the texts have to be written through the fields afterwards.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Home;

/// <summary>The season card above the home page's list: its name, the time left and the next reward.</summary>
public sealed class SeasonPassCard : Component
{
    public Image ground = null!;
    public LocalizedRichText season = null!;
    public LocalizedRichText timeLeft = null!;
    public LocalizedRichText title = null!;
    public LocalizedRichText points = null!;
    public LocalizedRichText nextPoints = null!;
    public BarSetupper bar = null!;
    public Image prize = null!;
    public LocalizedRichText prizeAmount = null!;
    public UIButtonWrapper button = null!;

    public static SeasonPassCard Build(Node node)
    {
        // Made before the other children so that it lies behind them.
        var ground = node.Fill(name: "Ground").Show(new SeasonCard(SeasonLook.Harvest));
        return node.Add<SeasonPassCard>(card =>
        {
            card.ground = ground;
            var head = node.At(34, 28, 640, 46, "Heading");
            // The group places its children in a row from the left, which is why they are created
            // at 0, 0. Their order of creation is their order on screen.
            head.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new(0, 0.5f)));
            card.season = head.Tag(Tag.Season, "", 0, 0, Palette.InkOnYellow);
            head.Icon("clock", Palette.Chalk, 0, 0, 30);
            card.timeLeft = head.Fill(name: "Time").Write("", Styles.Line.Sized(34) with { Weight = 700 });
            card.title = node.Label("", Styles.Title.Sized(81), 32, 81, 780).Shadow(Palette.Night.Fade(0.5f), 4);
            var way = node.At(34, 180, 230, 44, "Points");
            way.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (5, new(0, 0.5f)));
            card.points = way.Fill(name: "Now").Write("", Styles.Heading.Sized(42));
            card.nextPoints = way.Fill(name: "Next").Write("", Styles.Heading.Sized(42), SkiaSharp.SKColor.Parse("#E8CDB8"));
            card.bar = node.Bar(ProgressBar.Season, 268, 180, 524, 44);
            var plate = node.Plate(Plate.Chalk with { Corners = 26, Lip = new(8, Palette.Rgb(0x7E5A1C)) }, 826, 34, 164, 188, "Prize");
            // Centred on the plate: (164 - 112) / 2 = 26.
            card.prize = plate.Picture(new EnamelPin("energy"), 26, 12, 112);
            card.prizeAmount = plate.Label("", Styles.Heading.Sized(46).Centred(), 0, 124, 164, colour: Palette.InkOnYellow);
            card.button = node.Clickable();
        });
    }
}
