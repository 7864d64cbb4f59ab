using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Goods before rays: one to six pins of a kind, the more the better the deal.</summary>
public sealed record GoodsPicture(string Icon, int Pins = 1) : Picture
{
    /// <summary>Middle, size and turn of each pin, in shares of the picture's height; those in front come last.</summary>
    static readonly (float X, float Y, float Size, float Turn)[][] piles =
    [
        [(0, 0, .62f, 0)],
        [(-.2f, -.08f, .5f, -4), (.12f, .08f, .56f, 8)],
        [(-.26f, .03f, .44f, -8), (.27f, .03f, .44f, 14), (0, 0, .62f, 4)],
        [(0, -.24f, .42f, 0), (-.27f, -.03f, .42f, -6), (.27f, -.03f, .42f, 10), (0, .12f, .56f, 4)],
        [(-.17f, -.24f, .42f, 0), (.17f, -.24f, .42f, 6), (-.34f, .02f, .42f, -6), (.34f, .02f, .42f, 10), (0, .12f, .58f, 4)],
        [(-.1f, -.28f, .4f, 0), (.2f, -.28f, .4f, 6), (-.36f, -.04f, .42f, -6), (.38f, -.04f, .42f, 10), (-.16f, .16f, .48f, 0), (.14f, .12f, .54f, 6)]
    ];

    public Corners Corners { get; init; } = 24;

    public override SKSize OwnSize => new(284, 250);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var window = Recipes.Shape(SKRect.Create(size), Corners);
        canvas.Save();
        canvas.ClipPath(window, antialias: true);
        DrawGround(canvas, window, PinScheme.Of(Icon));
        var height = Math.Min(size.Height, size.Width);
        foreach (var (x, y, share, turn) in piles[Math.Clamp(Pins, 1, piles.Length) - 1])
        {
            var pin = height * share;
            canvas.Save();
            canvas.Translate(size.Width / 2 + x * height, size.Height / 2 + y * height);
            canvas.RotateDegrees(turn);
            canvas.Translate(-pin / 2, -pin / 2);
            new EnamelPin(Icon).Draw(canvas, new(pin, pin));
            canvas.Restore();
        }
        canvas.Restore();
    }

    /// <summary>The light and the rays behind goods.</summary>
    internal static void DrawGround(SKCanvas canvas, SKPath window, PinScheme scheme)
    {
        var at = window.Bounds;
        var centre = new SKPoint(at.MidX, at.Top + at.Height * .44f);
        var radius = MathF.Sqrt(at.Width * at.Width + at.Height * at.Height) * .5f * 1.1f;
        using var light = SKShader.CreateRadialGradient(centre, radius, [scheme.CardCentre, scheme.CardEdge], SKShaderTileMode.Clamp);
        canvas.Fill(window, light);
        using var rays = Rays.Wedges(new(at.MidX, at.MidY), at.Width + at.Height, 16, 10 / 22.5f);
        canvas.Fill(rays, SKColors.White.Fade(.085f));
    }
}
