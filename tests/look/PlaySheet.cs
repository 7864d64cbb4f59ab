/*
 * Paints a fixed play page onto a given Sheet, with sample teams, scores and players. Draw goes
 * from the ground and the header through Scoreboard, Field, the row of slots and Controls to the
 * footer, where tab 2 is lit. Field places its players through Pin, which works out a pin's
 * rectangle from the point where it stands. Many positions mirror each other around x 540, and
 * later calls paint over earlier ones.
 */
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Look;

/// <summary>The play screen out of the kit's pieces, as a picture to look at.</summary>
static class PlaySheet
{
    static readonly Crest herons = new(CrestPattern.Chevron, SKColor.Parse("#14A3C7"), Palette.Chalk, "H");
    static readonly Crest anvils = new(CrestPattern.Quarters, SKColor.Parse("#7A2E24"), SKColor.Parse("#FFB23E"), "A");

    public static void Draw(Sheet sheet)
    {
        sheet.Put(new PageGround(), 0, 0, 1080, 1920);
        Frame.Header(sheet);
        Scoreboard(sheet);
        Field(sheet);
        sheet.Put(new ButtonFace(ButtonKind.Quiet) { Corner = 28 }, 32, 898, 96);
        sheet.Put(new Icon("back", Palette.Chalk), 54, 920, 52);
        sheet.Title("MATCH 3 FOR A BIG GAIN", 46, 540, 959, Palette.SecondText, .5f);
        sheet.Put(new Well(24), 952, 898, 96, 96);
        sheet.Put(new Icon("progression", Palette.Orange.Light), 980, 910, 40);
        sheet.Title("+10%", 34, 1000, 976, Palette.Chalk, .5f);
        // Three slots of 320 with gaps of 28 fill the width from 32 to 1048.
        for (var i = 0; i < 3; i++)
            sheet.Put(new SlotBack(), 32 + i * 348, 1014, 320, 384);
        Controls(sheet);
        Frame.Footer(sheet, 2);
    }

    static void Scoreboard(Sheet sheet)
    {
        // Shadow colours for the left and the right team, both at about half opacity.
        var (blue, red) = (SKColor.Parse("#80041A4A"), SKColor.Parse("#804A0912"));
        sheet.Put(new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Corners = 32, Middle = 250, Lip = Plate.Slab.Lip }, 32, 164, 1016, 176);
        sheet.Put(herons, 56, 181, 118, 138);
        sheet.Put(anvils, 906, 181, 118, 138);
        sheet.Title("SALTMARSH HERONS", 36, 190, 214, Palette.Chalk, shadow: blue);
        sheet.Title("QUARRY ANVILS", 36, 890, 214, Palette.Chalk, 1, shadow: red);
        sheet.Title("17", 104, 190, 307, Palette.Chalk, shadow: blue, drop: 4);
        sheet.Title("10", 104, 890, 307, Palette.Chalk, 1, shadow: red, drop: 4);
        sheet.Title("8TH PLAY", 40, 540, 226, Palette.Yellow.Light, .5f);
        sheet.Title("03:42", 78, 540, 300, Palette.Chalk, .5f);
        // The share follows from the two totals drawn on it: 1,284 / (1,284 + 1,107) = .537.
        sheet.Put(new ShareBar(.537f), 32, 356, 1016, 62);
        sheet.Put(new Icon("progression", Palette.Chalk), 54, 370, 34);
        sheet.Title("1,284", 46, 97, 402, Palette.Chalk, shadow: blue);
        sheet.Put(new Icon("progression", Palette.Chalk) { Turned = 180 }, 992, 370, 34);
        sheet.Title("1,107", 46, 983, 402, Palette.Chalk, 1, shadow: red);
    }

    static void Field(Sheet sheet)
    {
        sheet.Put(new PlayField(57), 0, 434, 1080, 446);
        sheet.Put(new FieldStand(), 0, 434, 1080, 446);
        // The far row, which stands at 622, goes first, so that the near row at 826 covers it
        // where they meet. Far pins are narrower and have no name.
        Pin(sheet, FieldPin.Own, 226, 622, 92, "148");
        Pin(sheet, FieldPin.Own, 356, 622, 92, "201");
        Pin(sheet, FieldPin.Other, 724, 622, 92, "176");
        Pin(sheet, FieldPin.Other, 854, 622, 92, "121");
        Pin(sheet, FieldPin.Own, 282, 826, 122, "264", "Juno");
        Pin(sheet, FieldPin.Other, 798, 826, 122, "251", "Tilda");
        Pin(sheet, FieldPin.Own, 430, 826, 134, "318", "Okoro");
        Pin(sheet, FieldPin.Other, 650, 826, 134, "342", "Brask");
        // The two badges mirror each other: 108 units are free left of the first, and 1080 - 896 -
        // 76 = 108 right of the second.
        foreach (var (x, more) in (ReadOnlySpan<(float, string)>)[(108, "+5"), (896, "+3")])
        {
            sheet.Put(new Badge(SKColor.Parse("#06202A")), x, 711, 76);
            sheet.Title(more, 38, x + 38, 762, Palette.Chalk, .5f);
        }
        sheet.Put(new Ball(-24), 490, 782, 76, 48);
    }

    /// <summary>
    /// The pin's middle is at x, and foot is the height at which it stands. Without a name the pin
    /// is less tall for its width, and the yards serve as the key for the avatar instead.
    /// </summary>
    static void Pin(Sheet sheet, FieldPin pin, float x, float foot, float width, string yards, string? name = null)
    {
        var height = width * (name == null ? 1.36f : 1.5f);
        // Leaves Point * width between the bottom of the rectangle and foot. A named pin of width
        // 134 is 201 high; an unnamed one of 92 is about 125.
        var top = foot - FieldPin.Point * width - height;
        sheet.Put(pin, x - width / 2, top, width, height);
        // The avatar is .72 of the pin's width and starts .36 left of x, which centres it.
        sheet.Put(Avatar.For(name ?? yards) with { Mirrored = pin == FieldPin.Other, Online = true }, x - width * .36f, top + width * .08f, width * .72f);
        if (name != null)
            sheet.Text(name, 32, x, foot - 80, Palette.Chalk, .5f, 700);
        sheet.Title(yards, name == null ? 36 : 42, x, foot - (name == null ? 24 : 45), Palette.Chalk, .5f);
    }

    static void Controls(Sheet sheet)
    {
        // The two buttons end at 196 and start at 884, which leaves 22 free on each side of the
        // attack button.
        foreach (var x in (ReadOnlySpan<float>)[32, 884])
            sheet.Put(new ButtonFace(ButtonKind.Quiet) { Corner = 44 }, x, 1466, 164);
        sheet.Put(new Icon("energy", Palette.Yellow.Light), 60, 1506, 44);
        sheet.Title("x3", 66, 111, 1549, Palette.Chalk);
        sheet.Title("ENERGY", 34, 114, 1600, Palette.Chalk, .5f);
        sheet.Put(new Icon("assist", Palette.Chalk), 926, 1492, 80);
        sheet.Title("GET HELP", 34, 966, 1604, Palette.Chalk, .5f);
        sheet.Put(new AttackButton(), 218, 1436, 644, 250);
        sheet.Title("ATTACK", 112, 540, 1602, Palette.Chalk, .5f, true, shadow: SKColor.Parse("#5A2003"), drop: 5);
        sheet.Title("HOLD FOR AUTO", 36, 540, 1648, Palette.Orange.Lighter, .5f, tracking: .03f);
        // Comes after the attack button because it lies within it and would be covered otherwise.
        sheet.Put(new Laces(), 450, 1466, 180, 40);
    }
}
