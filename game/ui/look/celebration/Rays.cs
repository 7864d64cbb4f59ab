/*
 * Joins the wedges into one path around the centre and fills it with a single radial gradient that
 * fades out at half the width, where the wedges end.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Wedges of light around the rectangle's centre. Rotate the picture to animate them.</summary>
public sealed record Rays(SKColor Colour) : Picture
{
    public int Count { get; init; } = 22;

    /// <summary>The fraction of its sector that each wedge fills.</summary>
    public float Share { get; init; } = .46f;

    public override SKSize OwnSize => new(2200, 2200);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var centre = new SKPoint(size.Width / 2, size.Height / 2);
        using var wedges = Wedges(centre, size.Width / 2, Count, Share);
        using var light = SKShader.CreateRadialGradient(centre, size.Width / 2, [Colour.Fade(.5f), Colour.Fade(0)], SKShaderTileMode.Clamp);
        canvas.Fill(wedges, light);
    }

    /// <summary>
    /// The caller owns the returned path and must dispose it, as Draw does.
    /// </summary>
    internal static SKPath Wedges(SKPoint centre, float radius, int count, float share)
    {
        using var path = new SKPathBuilder();
        var step = MathF.Tau / count;
        for (var i = 0; i < count; i++)
        {
            path.MoveTo(centre);
            path.LineTo(At(i * step));
            // With 22 wedges a step is about 16.4 degrees, so a share of .46 gives wedges about
            // 7.5 degrees wide.
            path.LineTo(At((i - share) * step));
            path.Close();
        }
        return path.Detach();

        // Angle 0 points straight up and angles grow clockwise, because y runs downwards.
        SKPoint At(float angle) => new(centre.X + MathF.Sin(angle) * radius, centre.Y - MathF.Cos(angle) * radius);
    }
}
