/*
 * Paints a fixed home page of 1080 by 1920 units onto a given Sheet, with sample texts and
 * numbers. Draw puts down the ground, then the cards from top to bottom, then the header and
 * footer from Frame. LiveMatch and LaterMatch share CardHead for the title line and Teams for the
 * crests and names, both placed from a top that the card passes. Nothing is clipped or measured,
 * so the order of the calls decides what covers what.
 */
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Look;

/// <summary>The home screen out of the kit's pieces, as a picture to look at.</summary>
static class HomeSheet
{
    static readonly Crest herons = new(CrestPattern.Chevron, SKColor.Parse("#14A3C7"), Palette.Chalk, "H");
    static readonly Crest anvils = new(CrestPattern.Quarters, SKColor.Parse("#7A2E24"), SKColor.Parse("#FFB23E"), "A");
    static readonly Crest otters = new(CrestPattern.Stripes, SKColor.Parse("#E79A1E"), SKColor.Parse("#3A2410"), "O");

    public static void Draw(Sheet sheet)
    {
        sheet.Put(new PageGround(), 0, 0, 1080, 1920);
        Season(sheet);
        Camp(sheet);
        LiveMatch(sheet);
        LaterMatch(sheet, 1218, "DAY 8", "Tomorrow");
        // This card reaches down to 2062, past the page. Its first 94 units lie above the footer,
        // which starts at 1752 and has to be drawn later to lie over the card.
        LaterMatch(sheet, 1658, "DAY 9", "Thursday");
        Frame.Header(sheet);
        Frame.Footer(sheet, 0);
    }

    static void Season(Sheet sheet)
    {
        sheet.Put(new SeasonCard(SeasonLook.Harvest), 32, 176, 1016, 256);
        sheet.Put(Tag.Season, 66, 204, 141, 46);
        sheet.Title("SEASON 7", 35, 82, 239, Palette.InkOnYellow);
        sheet.Put(new Icon("clock", Palette.Chalk), 224, 212, 30);
        sheet.Text("12d 6h", 34, 262, 238, Palette.Chalk, weight: 700);
        sheet.Title("HARVEST LIGHTS", 81, 64, 324, Palette.Chalk, italic: true, shadow: SKColor.Parse("#80000000"), drop: 4);
        sheet.Title("2,200", 42, 66, 392, Palette.Chalk);
        sheet.Title("/ 2,450", 42, 160, 392, SKColor.Parse("#E8CDB8"));
        // The well goes first, in the same rectangle as the bar, so that it lies behind it. The
        // bar's .9 is 2,200 / 2,450, rounded.
        sheet.Put(new Well(22), 300, 356, 524, 44);
        sheet.Put(new ProgressBar(.9f, ProgressBar.Season), 300, 356, 524, 44);
        sheet.Put(Plate.Chalk with { Corners = 26 }, 858, 210, 164, 188);
        sheet.Put(new EnamelPin("energy"), 884, 222, 112);
        sheet.Title("+60", 46, 940, 372, Palette.InkOnYellow, .5f);
    }

    static void Camp(Sheet sheet)
    {
        sheet.Put(Plate.Slab, 32, 464, 1016, 204);
        // The wash covers the left 236 units of the slab. Its right edge lies inside the slab, so
        // just the left corners are rounded.
        sheet.Put(YardWash.Training with { Corners = Corners.Left(32) }, 32, 464, 236, 204);
        sheet.Put(new EnamelPin("training"), 73, 487, 154);
        sheet.Title("TRAINING CAMP", 56, 298, 534, Palette.Chalk);
        sheet.Put(Tag.Live, 608, 495, 105, 46);
        sheet.Title("LIVE", 34, 645, 530, Palette.InkOnOrange);
        sheet.Text("Stadium 3", 34, 298, 587, Palette.SecondText);
        sheet.Put(new Icon("experience", Palette.Green.Light), 468, 560, 32);
        sheet.Text("2x experience", 34, 508, 587, Palette.Green.Light, weight: 700);
        // The badge is 46 wide, so its middle is at 298 + 23 = 321, the x of the rank below.
        sheet.Put(new Badge(Palette.Grey.Lighter) { Ring = default }, 298, 604, 46);
        sheet.Title("2", 34, 321, 638, Palette.Ink, .5f);
        sheet.Text("You are 2nd, 340 yd behind", 34, 358, 637, Palette.Chalk);
        Frame.Button(sheet, ButtonKind.Chalk, "PLAY", 814, 510, 206, 104);
    }

    static void LiveMatch(Sheet sheet)
    {
        sheet.Put(Plate.Live, 32, 704, 1016, 468);
        CardHead(sheet, 704, "DAY 7");
        // The word starts 37 right of the tag's edge and 35 below its top, as in Camp, so tag and
        // word have to be moved together.
        sheet.Put(Tag.Live, 919, 717, 105, 46);
        sheet.Title("LIVE", 34, 956, 752, Palette.InkOnOrange);
        Teams(sheet, 776, anvils, "QUARRY", "ANVILS", TeamPlate.LiveLip);
        sheet.Title("17", 92, 470, 903, Palette.Chalk, .5f);
        sheet.Title("-", 92, 540, 903, Palette.QuietText, .5f);
        sheet.Title("10", 92, 614, 903, Palette.Chalk, .5f);
        // The share is 6 / 11, which puts it on the border between the sixth and the seventh of 11
        // equal parts.
        sheet.Put(new ShareBar(.5454f) { Parts = 11 }, 61, 1000, 959, 34);
        sheet.Title("PLAY 8 OF 11", 50, 62, 1097, Palette.Chalk);
        sheet.Text("03:42", 36, 62, 1140, Palette.Chalk, weight: 800, digits: true);
        sheet.Text("left to gain yards", 34, 160, 1140, Palette.SecondText);
        Frame.Button(sheet, ButtonKind.Go, "PLAY", 690, 1054, 330, 92, "play");
    }

    /// <summary>
    /// The card's top is y, and all heights follow from it, so the card can be drawn at any place
    /// down the page. The x positions are fixed, so a much longer text for the day would run into
    /// the clock, which ends at 870.
    /// </summary>
    static void LaterMatch(Sheet sheet, float y, string day, string when)
    {
        sheet.Put(Plate.Slab, 32, y, 1016, 404);
        CardHead(sheet, y, day);
        sheet.Text(when, 36, 1024, y + 46, Palette.SecondText, 1);
        sheet.Put(new Icon("clock", Palette.SecondText), 838, y + 19, 32);
        Teams(sheet, y + 72, otters, "LANTERN", "OTTERS");
        sheet.Title("20:30", 78, 540, y + 193, Palette.Chalk, .5f);
        // Avatars of 60 are set 44 apart, so each covers 16 of the one before. The last ends at
        // 210, just ahead of the text at 222.
        for (var i = 0; i < 3; i++)
            sheet.Put(Avatar.For($"mate {i}"), 62 + i * 44, y + 304, 60);
        sheet.Text("9 teammates are in", 34, 222, y + 346, Palette.SecondText);
        Frame.Button(sheet, ButtonKind.Quiet, "PLAYS", 770, y + 292, 250, 84);
    }

    static void CardHead(Sheet sheet, float y, string day)
    {
        sheet.Put(new Icon("league", Palette.Yellow.Light), 61, y + 16, 38);
        sheet.Title("DIVISION III", 42, 114, y + 50, Palette.Chalk);
        sheet.Title(day, 42, 276, y + 50, Palette.SecondText);
    }

    /// <summary>
    /// The plate's top is y. The left side is fixed, and the crest and the two name lines passed in
    /// describe the right side. Both crests keep 26 from the ends of the plate: 58 - 32 on the left
    /// and 1048 - 1022 on the right.
    /// </summary>
    static void Teams(Sheet sheet, float y, Crest other, string first, string second, Line lip = default)
    {
        var shadow = SKColor.Parse("#80041A4A");
        sheet.Put(new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Lip = lip }, 32, y, 1016, 196);
        sheet.Put(herons, 58, y + 21, 134, 157);
        sheet.Put(other, 888, y + 21, 134, 157);
        sheet.Title("SALTMARSH", 46, 207, y + 91, Palette.Chalk, shadow: shadow);
        sheet.Title("HERONS", 46, 207, y + 136, Palette.Chalk, shadow: shadow);
        sheet.Title(first, 46, 872, y + 91, Palette.Chalk, 1, shadow: SKColor.Parse("#804A0912"));
        sheet.Title(second, 46, 872, y + 136, Palette.Chalk, 1, shadow: SKColor.Parse("#804A0912"));
    }
}
