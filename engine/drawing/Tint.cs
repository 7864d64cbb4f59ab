using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Caches the paint that tints a picture; its colour filter is rebuilt only when the tint changes.</summary>
sealed class Tint
{
    readonly SKPaint paint = new();
    SKColor solid = SKColors.White;
    SKColorFilter? filter;

    /// <summary>A paint that applies the filter and multiplies the result by the colour.</summary>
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
