/*
 * Draws the parts that HomeSheet and PlaySheet have in common, at fixed places on a page of 1080
 * by 1920 units. Header and Footer span the full width, and Button fits its text size to the
 * height it is given. Nothing is measured, and later calls paint over earlier ones, so grounds and
 * wells come before what lies on them.
 */
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Look;

/// <summary>What most screens share: header, footer and buttons with their text.</summary>
static class Frame
{
    public static void Header(Sheet sheet)
    {
        sheet.Put(new HeaderGround(), 0, 0, 1080, 148);
        sheet.Put(new Avatar(new(SKColor.Parse("#8A6A9B"), SKColor.Parse("#4A3558")), SKColor.Parse("#5A7D2A"), Palette.Yellow.Neutral)
        {
            Ring = Palette.Yellow.Neutral
        }, 20, 22, 102);
        sheet.Title("LV 27", 42, 137, 59, Palette.Chalk);
        sheet.Text("3.4K/5K", 30, 316, 56, Palette.QuietText, 1, 700);
        sheet.Put(new Well(22) { Colour = Well.OnHeader }, 134, 74, 184, 38);
        sheet.Put(new ProgressBar(.69f, ProgressBar.Experience) { Parts = 5 }, 134, 74, 184, 38);
        Counter(sheet, "energy", "36", 352, 212);
        // Four places in two rows of two, 54 apart across and 46 down: the first three are filled
        // and the fourth is empty.
        for (var i = 0; i < 4; i++)
            sheet.Put(i < 3 ? Helmet.Own : new EmptyPlace("helmet"), 590 + i % 2 * 54, 27 + i / 2 * 46, 48);
        Counter(sheet, "gold", "214", 728, 214);
        sheet.Put(new ButtonFace(ButtonKind.Quiet) { Lip = 6, Corner = 24 }, 968, 30, 86, 80);
        sheet.Put(new Icon("news", Palette.Chalk), 986, 45, 50);
        sheet.Put(Badge.News, 1035, 23, 26);
    }

    /// <summary>
    /// The selected tab is an index from 0 to 4, and each tab is 216 wide, a fifth of 1080. Tab 2
    /// has the disc with the ball in place of an icon, so its entry in icons is empty and it gets
    /// no light.
    /// </summary>
    public static void Footer(Sheet sheet, int selected)
    {
        sheet.Put(new FooterGround(), 0, 1752, 1080, 168);
        ReadOnlySpan<string> icons = ["home", "league", "", "team", "notifications"], names = ["HOME", "LEAGUES", "PLAY", "TEAM", "INBOX"];
        for (var i = 0; i < 5; i++)
        {
            var colour = i == selected ? Palette.Chalk : i == 2 ? Palette.SecondText : Palette.QuietText;
            if (i == selected && i != 2)
                sheet.Put(new FooterLight(), i * 216, 1752, 216, 168);
            if (i != 2)
                sheet.Put(new Icon(icons[i], colour), i * 216 + 76, 1781, 64);
            sheet.Title(names[i], 36, i * 216 + 108, i == 2 ? 1904 : 1892, colour, .5f, tracking: .01f);
        }
        sheet.Put(selected == 2 ? Plate.PlayDiscSelected : Plate.PlayDisc, 466, 1718, 148);
        sheet.Put(new Ball(-30), 482, 1755, 116, 73);
        // Each x puts a badge over the right edge of an icon: the one of tab 3 spans 724 to 788,
        // so 766 overlaps it by 22.
        foreach (var (x, count) in (ReadOnlySpan<(float, string)>)[(766, "4"), (982, "2")])
        {
            sheet.Put(Badge.News, x, 1765, 48);
            sheet.Title(count, 32, x + 24, 1799, SKColors.White, .5f);
        }
    }

    public static void Button(Sheet sheet, ButtonKind kind, string text, float x, float y, float width, float height, string? icon = null)
    {
        sheet.Put(new ButtonFace(kind), x, y, width, height);
        // The bounds are exclusive, so a height of 84 gets size 42 and a height of 92 gets 54.
        var size = height switch { > 110 => 58, > 84 => 54, _ => 42 };
        var style = ButtonStyle.Of(kind);
        var middle = x + width / 2;
        if (icon != null)
        {
            sheet.Put(new Icon(icon, style.Text), middle - 73, y + height / 2 - 22, 38);
            // The text moves right to make room for the icon, which ends 35 left of the button's
            // middle.
            middle += 27;
        }
        var shadow = kind == ButtonKind.Go ? style.Lip.Fade(.8f) : default;
        sheet.Title(text, size, middle, y + height / 2 + size * .33f - 1, style.Text, .5f, tracking: .015f, shadow: shadow);
    }

    /// <summary>
    /// The pin stands out 14 to the left of the well, and the button keeps 8 from the well's right
    /// end.
    /// </summary>
    static void Counter(Sheet sheet, string icon, string amount, float x, float width)
    {
        sheet.Put(new Well(36) { Colour = Well.OnHeader }, x, 36, width, 72);
        sheet.Put(new EnamelPin(icon), x - 14, 28, 88);
        sheet.Title(amount, 46, x + 110, 86, Palette.Chalk, .5f);
        sheet.Put(new ButtonFace(ButtonKind.Ok) { Corner = 26, Lip = 5 }, x + width - 60, 46, 52);
        sheet.Put(new Icon("plus", Palette.InkOnGreen), x + width - 48, 58, 28);
    }
}
