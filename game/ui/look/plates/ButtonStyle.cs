/*
 * Maps each kind of button to its colours through one table, built once and shared. ButtonFace
 * looks up its style on every draw. Switch also takes the Chalk face for its knob in the on
 * position, so changing that entry alters switches too.
 */
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The colours of a kind of button.</summary>
public sealed record ButtonStyle(Ramp Face, SKColor Lip, SKColor Text, Line TopLine)
{
    /// <summary>
    /// Every ButtonKind needs an entry, because Of throws KeyNotFoundException for a missing one. A
    /// four-part ramp reaches its second colour at the given fraction: Go gets there at 22% and
    /// then runs on to its last colour.
    /// </summary>
    static readonly Dictionary<ButtonKind, ButtonStyle> styles = new()
    {
        [ButtonKind.Go] = Style(new(Palette.Rgb(0xF07C26), Palette.Rgb(0xBC490A), .22f, Palette.Rgb(0xA33C06)), 0x5A2003, Palette.Chalk, 4, .35f),
        [ButtonKind.Ok] = Style(new(Palette.Rgb(0xB9F06B), Palette.Rgb(0x86D93C), .6f, Palette.Rgb(0x6FC52B)), 0x2F6B0E, Palette.InkOnGreen, 4, .6f),
        [ButtonKind.Chalk] = Style(new(Palette.Rgb(0xFFFDF6), Palette.Rgb(0xE9E3D0)), 0x8C9A92, Palette.Ink, 4, 1),
        [ButtonKind.Quiet] = Style(new(Palette.Rgb(0x2F8399), Palette.Rgb(0x1E6276)), 0x07303C, Palette.Chalk, 3, .28f),
        [ButtonKind.Danger] = Style(new(Palette.Rgb(0xD8382F), Palette.Rgb(0xB3231D)), 0x5A0E0E, SKColors.White, 4, .3f),
        [ButtonKind.Close] = Style(new(Palette.Rgb(0xEE5448), Palette.Rgb(0xC22B23)), 0x5A0E0E, SKColors.White, 4, .4f),
        [ButtonKind.Disabled] = Style(new(Palette.Rgb(0x3B5660), Palette.Rgb(0x2C444D)), 0x12262D, Palette.SecondText, 0, 0),
        [ButtonKind.OnOwnClub] = Style(new(Palette.Rgb(0x0E5A70), Palette.Rgb(0x0A4354)), 0x07303C, Palette.Chalk, 3, .2f),
        [ButtonKind.OnOtherClub] = Style(new(Palette.Rgb(0x5E302C), Palette.Rgb(0x452120)), 0x2A1110, Palette.Chalk, 3, .2f),
        [ButtonKind.Gold] = Style(Palette.Yellow.Neutral, 0x8A5A00, Palette.InkOnYellow, 3, .5f)
    };

    public static ButtonStyle Of(ButtonKind kind) => styles[kind];

    /// <summary>
    /// A line width of 0, as for Disabled, makes ButtonFace skip the top line.
    /// </summary>
    static ButtonStyle Style(Ramp face, uint lip, SKColor text, float line, float opacity) =>
        new(face, Palette.Rgb(lip), text, Line.White(line, opacity));
}
