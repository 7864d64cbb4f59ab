using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A pile of one to six identical pins in front of light rays. Better deals show more pins.</summary>
public sealed record GoodsPicture(string Icon, int Pins = 1) : Picture
{
    /// <summary>Each pin's centre, size and rotation, back to front. Lengths are fractions of the picture's mean side length.</summary>
    static readonly (float X, float Y, float Size, float Turn)[][] piles =
    [
        [(0, 0, .74f, 0)],
        [(-.16f, -.06f, .59f, -2), (.14f, .08f, .68f, 8)],
        [(-.29f, .03f, .5f, -6), (.29f, .03f, .5f, 14), (0, 0, .72f, 5)],
        [(.02f, -.24f, .5f, 4), (-.28f, -.02f, .5f, -4), (.28f, -.02f, .5f, 8), (0, .12f, .65f, 4)],
        [(-.17f, -.24f, .5f, 0), (.19f, -.24f, .5f, 6), (-.36f, .02f, .5f, -6), (.36f, .02f, .5f, 10), (0, .12f, .68f, 4)],
        [(-.13f, -.26f, .48f, 0), (.17f, -.26f, .48f, 6), (-.38f, -.04f, .5f, -6), (.38f, -.04f, .5f, 10), (-.18f, .18f, .56f, 0), (.12f, .1f, .66f, 5)]
    ];

    public Corners Corners { get; init; } = 24;

    /// <summary>False to draw only the pins, on top of another ground.</summary>
    public bool HasGround { get; init; } = true;

    /// <summary>Below 1 for an upright picture, whose sides would cut the pile.</summary>
    public float PinsScale { get; init; } = 1;

    public override SKSize OwnSize => new(284, 250);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var window = Recipes.Shape(SKRect.Create(size), Corners);
        canvas.Save();
        canvas.ClipPath(window, antialias: true);
        if (HasGround)
            DrawGround(canvas, window, PinScheme.Of(Icon));
        var unit = MathF.Sqrt(size.Height * size.Width) * .94f * PinsScale;
        // Piles of two rows would stick out of a wide picture.
        if (Pins > 3)
            unit = Math.Min(unit, size.Height * 1.01f);
        foreach (var (x, y, share, turn) in piles[Math.Clamp(Pins, 1, piles.Length) - 1])
        {
            var pin = unit * share;
            canvas.Save();
            canvas.Translate(size.Width / 2 + x * unit, size.Height / 2 + y * unit);
            canvas.RotateDegrees(turn);
            canvas.Translate(-pin / 2, -pin / 2);
            new EnamelPin(Icon).Draw(canvas, new(pin, pin));
            canvas.Restore();
        }
        canvas.Restore();
    }

    /// <summary>Draws the glow and rays behind the pins.</summary>
    internal static void DrawGround(SKCanvas canvas, SKPath window, PinScheme scheme)
    {
        var at = window.Bounds;
        var centre = new SKPoint(at.MidX, at.Top + at.Height * .44f);
        var radius = SKPoint.Distance(centre, new(at.Left, at.Bottom)) * .78f;
        using var light = SKShader.CreateRadialGradient(centre, radius, [scheme.CardCentre, scheme.CardEdge], SKShaderTileMode.Clamp);
        canvas.Fill(window, light);
        using var rays = Rays.Wedges(new(at.MidX, at.MidY), at.Width + at.Height, 16, 10 / 22.5f);
        canvas.Fill(rays, SKColors.White.Fade(.085f));
    }
}
