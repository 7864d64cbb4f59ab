/*
 * Fills a rounded shape with a diagonal gradient from Light to Dark, then draws translucent
 * vertical lines across it.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The background behind an event's picture: its colour, crossed by yard lines.</summary>
public sealed record YardWash(SKColor Light, SKColor Dark) : Picture
{
    public static readonly YardWash Training = new(Palette.Rgb(0x2ED0B3), Palette.Rgb(0x0D8673));

    public Corners Corners { get; init; }

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Recipes.Shape(SKRect.Create(size), Corners);
        using var slope = SKShader.CreateLinearGradient(default, new(size.Width, size.Height), [Light, Dark], SKShaderTileMode.Clamp);
        canvas.Fill(shape, slope);
        using var line = Recipes.Paint(SKColors.White.Fade(.16f));
        // Spacing is in fixed units, so a wider picture gets more lines, not wider gaps: width 200
        // has them at 50, 106 and 162.
        for (var x = 50; x < size.Width; x += 56)
            canvas.DrawRect(x, 0, 5, size.Height, line);
    }
}
