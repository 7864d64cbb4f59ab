using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The paint to draw a picture with in a colour, made anew only when that changes.</summary>
sealed class Tint
{
    readonly SKPaint paint = new();
    SKColor solid = SKColors.White;
    SKColorFilter? filter;

    /// <summary>A paint that multiplies the colour into what is drawn, and lets a filter change the rest.</summary>
    internal SKPaint Paint(SKColor color, SKColorFilter? filter, float alpha)
    {
        if (solid != color.WithAlpha(255) || this.filter != filter)
        {
            solid = color.WithAlpha(255);
            this.filter = filter;
            var tint = solid == SKColors.White ? null : SKColorFilter.CreateBlendMode(solid, SKBlendMode.Modulate);
            paint.ColorFilter = tint is null ? filter : filter is null ? tint : SKColorFilter.CreateCompose(tint, filter);
        }

        paint.Color = SKColors.White.WithAlpha(Colours.Level(color.Alpha * alpha));
        return paint;
    }
}
