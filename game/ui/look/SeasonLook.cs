/*
 * Bundles the colours that change with the season into one immutable value, with two ready-made
 * instances, Harvest and Frost.
 */
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A season's theme colours. Chalk, green and gold are the same in every season.</summary>
public sealed record SeasonLook(Ramp Sky, SKColor Seats, SKColor Night, Ramp Page, Ramp Rows, SKColor Accent)
{
    /// <summary>
    /// Arguments go by position: sky, seats, night, page, rows, accent. Seats and night have the
    /// same type, so swapping them still compiles but exchanges the two colours.
    /// </summary>
    public static readonly SeasonLook Harvest = new(
        new(Palette.Rgb(0x2E3A66), Palette.Rgb(0x6B456C), .5f, Palette.Rgb(0x9A4E6A)),
        Palette.Rgb(0x462B4A),
        Palette.Rgb(0x181230),
        new(Palette.Rgb(0x6A3A5C), Palette.Rgb(0x33234A), .45f, Palette.Rgb(0x140F28)),
        new(Palette.Rgb(0x4B3863), Palette.Rgb(0x32244A)),
        Palette.Yellow.Neutral);

    public static readonly SeasonLook Frost = new(
        new(Palette.Rgb(0x0C1C45), Palette.Rgb(0x25508F), .5f, Palette.Rgb(0x6FA6D6)),
        Palette.Rgb(0x1F3A66),
        Palette.Rgb(0x0A1633),
        new(Palette.Rgb(0x2C5590), Palette.Rgb(0x182F5C), .45f, Palette.Rgb(0x0A1633)),
        new(Palette.Rgb(0x2F4F86), Palette.Rgb(0x1F3663)),
        Palette.Blue.Lighter);
}
