using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A season's theme colours. Chalk, green and gold are the same in every season.</summary>
public sealed record SeasonLook(Ramp Sky, SKColor Seats, SKColor Night, Ramp Page, Ramp Rows, SKColor Accent)
{
    public static readonly SeasonLook Harvest = new(
        new(Palette.Rgb(0x2E3A66), Palette.Rgb(0x6B456C), .5f, Palette.Rgb(0x9A4E6A)),
        Palette.Rgb(0x462B4A),
        Palette.Rgb(0x181230),
        new(Palette.Rgb(0x6A3A5C), Palette.Rgb(0x33234A), .45f, Palette.Rgb(0x140F28)),
        new(Palette.Rgb(0x4B3863), Palette.Rgb(0x32244A)),
        Palette.Yellow.Neutral);
}
