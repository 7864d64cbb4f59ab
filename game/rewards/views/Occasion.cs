/*
 * Holds the colour sets that RewardFrame.Celebrate applies to the title stamp, glow, rays and
 * confetti. Records compare by value, and Celebrate relies on that to recognise Victory and
 * Nothing.
 */
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Rewards;

/// <summary>The colours of a reward popup's title and of the celebration behind it.</summary>
[Data]
public sealed record Occasion(StampColours Stamp, SKColor Glow, SKColor Rays, SKColor Paper)
{
    /// <summary>
    /// Only this occasion also gets fireworks, unless motion is reduced. Another one with the same
    /// four colours would get them too.
    /// </summary>
    public static readonly Occasion Victory = new(StampColours.Own, Palette.Rgb(0x3E9BFF), Palette.Rgb(0xBFE3FF), Palette.Blue.Light);
    public static readonly Occasion Level = new(StampColours.Level, Palette.Rgb(0x7ED438), Palette.Rgb(0xE6FFC4), Palette.Green.Light);
    public static readonly Occasion Season = new(StampColours.Season, Palette.Rgb(0xF79A36), Palette.Yellow.Lighter, Palette.Green.Light);
    /// <summary>
    /// Takes over the colours of the Own stamp except for Edge and Deep.
    /// </summary>
    public static readonly Occasion Training = new(
        StampColours.Own with { Edge = Palette.Rgb(0x0D8673), Deep = Palette.Rgb(0x06483E) }, Palette.Rgb(0x2ED0B3), Palette.Rgb(0xB6F7E6), Palette.Rgb(0x2ED0B3));
    public static readonly Occasion Gift = new(StampColours.Gift, Palette.Rgb(0xEE4F92), Palette.Rgb(0xFFC3DC), Palette.Rgb(0xEE4F92));

    /// <summary>A grey title without a celebration.</summary>
    public static readonly Occasion Nothing = new(StampColours.Nothing, default, default, default);
}
