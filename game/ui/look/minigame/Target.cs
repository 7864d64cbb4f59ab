using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// A throwing target on a post, optionally with a guard in front. The rectangle covers the disc; the post extends below it.
/// </summary>
public sealed record Target(bool Guarded = false) : Picture
{
    /// <summary>The distance from the disc to the foot of the post, as a fraction of the disc's width.</summary>
    const float foot = .62f;

    static readonly Ramp orange = new(Palette.Rgb(0xF58A33), Palette.Rgb(0xC2500F));

    public override Margins Bleed => new(16, 0, 16, 140);
    public override SKSize OwnSize => new(178, 178);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.Scale(size.Width / 100);
        DrawPost(canvas);
        using var disc = Recipes.Disc(new(50, 50), 50);
        canvas.Lip(disc, 5.5f, Palette.Rgb(0x6B5426));
        canvas.Fill(disc, Palette.ChalkPlate);
        foreach (var (share, ring) in (ReadOnlySpan<(float, Ramp)>)[(.8f, orange), (.56f, Palette.ChalkPlate), (.3f, orange)])
        {
            using var inner = Recipes.Disc(new(50, 50), 50 * share);
            canvas.Fill(inner, ring);
        }
        canvas.Restore();
        if (Guarded)
            new EnamelPin("helmet", PinScheme.Attack).Draw(canvas, size);
    }

    static void DrawPost(SKCanvas canvas)
    {
        using var shade = Recipes.Paint(Palette.Shadow.Fade(.45f));
        canvas.DrawOval(50, 100 + foot * 100, 42, 9, shade);
        using var post = Recipes.Shape(new(45, 90, 55, 100 + foot * 100), new(0, 0, 3, 3));
        canvas.Fill(post, Palette.Rgb(0xEAF1F2));
        canvas.Save();
        canvas.ClipPath(post, antialias: true);
        using var side = Recipes.Paint(Palette.Rgb(0x8FA2A8));
        canvas.DrawRect(50.5f, 90, 5, 100, side);
        canvas.Restore();
    }
}
