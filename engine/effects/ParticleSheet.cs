using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A texture atlas of a particle system's sprites, so that all particles are drawn in one call.</summary>
sealed class ParticleSheet
{
    readonly Sprite[] sprites;
    readonly Vector2 size;
    readonly int width;

    internal ParticleSheet(Sprite[] sprites, Vector2 size)
    {
        this.sprites = sprites;
        this.size = size;
        Scale = WantedScale;
        // Pad each cell by the widest shadow, plus one transparent pixel so that rotated edges are smooth.
        var bleed = sprites.Max(s => Math.Max(Math.Max(s.Picture.Bleed.Left, s.Picture.Bleed.Right), Math.Max(s.Picture.Bleed.Top, s.Picture.Bleed.Bottom)));
        width = (int)MathF.Ceiling((size.X + 2 * bleed) * Scale) + 2;
        var height = (int)MathF.Ceiling((size.Y + 2 * bleed) * Scale) + 2;
        Reach = new Vector2(width, height).Length() / 2 / Scale;
        using var surface = SKSurface.Create(new SKImageInfo(width * sprites.Length, height));
        var canvas = surface.Canvas;
        for (var i = 0; i < sprites.Length; i++)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(i * width, 0, width, height));
            canvas.Translate((i + 0.5f) * width, height / 2f);
            canvas.Scale(Scale);
            canvas.Translate(-size.X / 2, -size.Y / 2);
            sprites[i].Picture.Draw(canvas, new SKSize(size.X, size.Y));
            canvas.Restore();
        }

        Image = surface.Snapshot();
    }

    internal SKImage Image { get; }

    /// <summary>Pixels per canvas unit.</summary>
    internal float Scale { get; }

    /// <summary>The maximum distance from a cell's centre to its edge, in canvas units.</summary>
    internal float Reach { get; }

    static float WantedScale => Math.Min(2, Screen.ScaleFactor);

    internal bool Fits(Sprite[] sprites, Vector2 size) => this.sprites == sprites && this.size == size && Scale == WantedScale;

    internal SKRect CellOf(int picture) => SKRect.Create(picture * width, 0, width, Image.Height);
}
