/*
 * Supplies one list of pictures with their sizes, which PieceTests and SheetTests walk through.
 * Pieces builds it from single entries and from ranges such as the button kinds and the pin icons.
 * Draw lays the same list out in rows, in two passes: it first finds a place for each picture,
 * then creates a Sheet of the height that this gave and draws. PieceTests compares two calls of
 * Pieces pair by pair, so order and parameters must be the same on each call.
 */
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Look;

/// <summary>One instance of each picture type, at a size that screens use. Add a new type here so that all checks cover it.</summary>
static class Gallery
{
    /// <summary>
    /// Built anew on each read, so the offer pictures of two Pieces calls hold separate ramps and
    /// are equal just when ramps compare by value.
    /// </summary>
    static Ramp Sunset => new(Palette.Rgb(0x1A1038), Palette.Rgb(0x7A2E5A), .5f, Palette.Rgb(0xFF9F55));

    /// <summary>
    /// Used both plain and inside Toned.Locked, so the locked form is checked with the same
    /// parameters as the crest itself.
    /// </summary>
    static Crest Herons => new(CrestPattern.Chevron, SKColor.Parse("#14A3C7"), Palette.Chalk, "H");
    /// <summary>
    /// The look comes from the name and must be the same on each call, or the equality test would
    /// fail. Pieces also has it mirrored, at 60 instead of 140.
    /// </summary>
    static Avatar Juno => Avatar.For("juno") with { Ring = Palette.Yellow.Neutral, Online = true };

    /// <summary>Creates new instances on each call, so that tests can check value equality rather than identity.</summary>
    public static (Picture Picture, int Width, int Height)[] Pieces() =>
    [
        (Plate.Slab, 400, 160), (Plate.Chalk, 400, 160), (Plate.Live, 400, 160), (Plate.Claimable, 400, 160),
        (Plate.GoldPass, 400, 160), (Plate.GoldBanner, 400, 160), (new PopupPanel(), 400, 440), (new OfferPanel(Sunset), 508, 768),
        (new OfferBanner(Sunset), 800, 196),
        (Plate.PlayDisc, 148, 148), (Plate.PlayDiscSelected, 148, 148),
        (Rows.Odd, 400, 92), (Rows.Even, 400, 92), (Rows.Own, 424, 92),
        (Rows.Rank, 60, 60), (Rows.RankUp, 60, 60), (Rows.RankDown, 60, 60), (Rows.RankOwn, 60, 60),
        (Rows.First, 60, 60), (Rows.Second, 60, 60), (Rows.Third, 60, 60),
        (Bubbles.Others, 400, 130), (Bubbles.Own, 400, 130), (Bubbles.Captain, 400, 130), (Bubbles.Tip, 400, 130),
        (new Balloon(300), 400, 130), (new Balloon(80, Below: false), 400, 130),
        (Tabs.Strip, 400, 104), (Tabs.Chosen, 200, 88), (new Well(28) { Outline = new(5, Palette.Yellow.Light) }, 400, 104),
        (new Switch(true), 150, 70), (new Switch(false), 150, 70),
        .. Enum.GetValues<ButtonKind>().Select(kind => ((Picture)new ButtonFace(kind), 220, 104)),
        (new ButtonFace(ButtonKind.Ok, ButtonState.Hovered), 220, 84), (new ButtonFace(ButtonKind.Ok, ButtonState.Pressed), 220, 84),
        (new ButtonFace(ButtonKind.Ok, ButtonState.Focused), 220, 84),
        (Tag.Live, 105, 46), (Tag.Season, 141, 46), (Badge.News, 48, 48), (Badge.Done, 84, 84),
        (new Icon("arrow", Palette.Green.Light) { Turned = -90 }, 64, 64), (new EmptyPlace("trophy"), 86, 86), (Helmet.Own, 64, 64),
        .. PinIcons.Select(icon => ((Picture)new EnamelPin(icon), 150, 150)), (new EnamelPin("gift") { LineWidth = 2.5f }, 370, 370),
        (Herons, 134, 157), (new Crest(CrestPattern.Sash, Palette.Grey.Dark, Palette.Green.Light, "L"), 134, 157), (Toned.Locked(Herons), 134, 157),
        (Juno, 140, 140), (Juno with { Mirrored = true }, 60, 60), (new Flag("ie"), 72, 54), (new Flag("br"), 48, 36), (new Flag("??"), 48, 36),
        (new DivisionShield(1), 96, 112), (new DivisionShield(3), 146, 170), (new DivisionShield(8), 96, 112),
        (new Medal(3, PinScheme.Silver), 196, 196), (new Medal(2, PinScheme.Gold), 284, 284), (new LevelStar(28), 400, 400),
        .. Enumerable.Range(1, 6).Select(pins => ((Picture)new GoodsPicture("energy", pins), 284, 250)),
        (new Ball(), 184, 116), (new Ball(-38), 184, 116),
        (new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Corners = 32, Middle = 250 }, 1016, 176),
        (new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Corners = 32, Middle = 250, Winner = Winner.Left }, 960, 214),
        (new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Corners = 32, Headline = true }, 1016, 206),
        (new ShareBar(.4f), 500, 62), (new ShareBar(.7f) { Parts = 11 }, 500, 34),
        (new ProgressBar(.02f, ProgressBar.Season), 400, 44), (new ProgressBar(.6f, ProgressBar.Experience), 400, 44),
        (new SlotBack(), 320, 384), (new SlotFace("progression"), 320, 384), (Toned.Locked(new SlotFace("gift")), 320, 384),
        (new AttackButton(), 644, 250), (new AttackButton(Pressed: true), 644, 250), (new Laces(), 180, 40),
        (new FieldStand(), 1080, 446), (new PlayField(8), 1080, 446), (new PlayField(94), 1080, 446),
        (new PlayField(40) { Gate = new(50, "STADIUM 4") }, 1080, 446),
        (FieldPin.Own, 134, 201), (FieldPin.Other, 122, 183), (FieldPin.Training, 104, 156), (FieldPin.Ghost, 92, 125),
        (YardTrack.Season(.6f), 150, 700), (YardTrack.Divisions(.5f), 104, 700), (YardTrack.Drive(2 / 3f), 952, 76), (YardTrack.Stadiums(.7f), 1016, 62),
        (Thresholds.Reached, 128, 66), (Thresholds.Ahead, 128, 66), (Thresholds.Own, 162, 62),
        (new TeamWash(SKColor.Parse("#5B4AA8")), 500, 200), (YardWash.Training, 236, 204), (new ClubHeader(Palette.Slab), 1016, 350),
        (new PageGround(), 540, 960), (new HeaderGround(), 1080, 148), (new FooterGround(), 1080, 168), (new FooterLight(), 216, 168),
        (new Stadium(1080), 1080, 1920), (new SeasonCard(SeasonLook.Harvest), 1016, 256),
        (new Wordmark("GRID", "ORA"), 1016, 460), (new StampedTitle("TOUCHDOWN!", StampColours.Own), 980, 134), (new StampedTitle("SHORT", StampColours.Nothing), 980, 134),
        (new Glow(Palette.Blue.Light), 500, 500), (new Rays(Palette.Blue.Lighter), 500, 500),
        (new Paper(Palette.Blue.Light, Palette.Yellow.Neutral, Palette.Green.Light), 500, 500), (new Firework(Palette.Blue.Lighter, Palette.Yellow.Light), 280, 280),
        (new Glove(), 216, 250), (new Glove(Mirrored: true), 216, 250), (new TapRings(26), 330, 102), (new Chevrons(Palette.Blue.Lighter), 150, 120),
        (new EmptyCrest(), 134, 157), (new ConnectionRing(3), 260, 260), (new EdgeShade(IsAtTop: true), 400, 44),
        (new Target(), 178, 178), (new Target(Guarded: true), 178, 178),
        .. new[] { 0, .5f, 1 }.Select(thrown => ((Picture)new Thrower(SKColor.Parse("#14A3C7"), "JUNO", 27, thrown), 540, 648))
    ];

    /// <summary>
    /// Each name becomes a pin of 150 by 150 in Pieces, and gift also one of 370 with its own line
    /// width. A name added here is covered by the checks without further change.
    /// </summary>
    static IEnumerable<string> PinIcons =>
        ["progression", "experience", "energy", "gold", "trophy", "cup", "helmet", "defence", "league", "attack", "gift", "training", "season-pass", "triple-card", "friends"];

    /// <summary>Draws all pictures in rows, with space around each.</summary>
    public static Sheet Draw()
    {
        const int width = 2400;
        // Places are kept because the sheet needs its height when it is created, and that is known
        // only after the last picture has been placed.
        var places = new List<(Picture, float X, float Y, int, int)>();
        // The next picture's top left corner is at x and y, and row is the height of the tallest
        // picture so far in the current row.
        float x = 60, y = 60, row = 0;
        foreach (var (picture, wide, high) in Pieces())
        {
            // Starts a new row when the picture would pass 2340. The first five plates are 400
            // wide and start at 60, 520, 980, 1440 and 1900; the sixth would start at 2360, so it
            // goes to x 60 and y 60 + 160 + 70 = 290. The right side is evaluated before the
            // assignment, so y still uses the old row height.
            if (x + wide > width - 60)
                (x, y, row) = (60, y + row + 70, 0);
            places.Add((picture, x, y, wide, high));
            (x, row) = (x + wide + 60, Math.Max(row, high));
        }
        // The last row starts at y, so this is its bottom edge plus a margin of 80.
        var sheet = new Sheet(width, (int)(y + row + 80));
        sheet.Canvas.Clear(SKColor.Parse("#114453"));
        foreach (var (picture, left, top, wide, high) in places)
            sheet.Put(picture, left, top, wide, high);
        // The caller owns the sheet and has to dispose it.
        return sheet;
    }
}
