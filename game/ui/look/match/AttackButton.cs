using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The ball-shaped button. The laces are a separate picture because they are drawn over the text.</summary>
public sealed record AttackButton(bool Pressed = false) : Picture
{
    const float lip = 18;

    static readonly Ramp leather = new(Palette.Rgb(0xF58A33), Palette.Rgb(0xBE4B0A), .27f, Palette.Rgb(0x973504));

    /// <summary>The strength of the surrounding glow, from 0 to 1.</summary>
    public float Glow { get; init; } = 1;

    /// <summary>The leather and the lip can be drawn as separate pictures, so that the leather moves without being drawn again.</summary>
    public bool HasLeather { get; init; } = true;

    public bool HasLip { get; init; } = true;

    public override Margins Bleed => Glow > 0 || HasLip ? new(80, 80, 80, 90) : new(2, 2, 2, 2 + Sunk);
    public override SKSize OwnSize => new(644, 250);

    public float Sunk => Pressed ? lip - 2 : 0;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var art = Icons.Art("art-ball-button");
        using var ball = new SKPath(art["leather"]);
        ball.Transform(SKMatrix.CreateTranslation(-art.Box.Left, -art.Box.Top)
            .PostConcat(SKMatrix.CreateScale(size.Width / art.Box.Width, size.Height / art.Box.Height)));
        if (Glow > 0)
            canvas.Drop(ball, new(0, 26, Palette.Orange.Neutral.Fade(.2f * Glow)));
        if (HasLip)
        {
            canvas.Drop(ball, new(24, 16, .5f));
            canvas.Lip(ball, lip, Palette.Rgb(0x4A1A02));
        }

        if (HasLeather)
            art.Draw(canvas, SKRect.Create(0, Sunk, size.Width, size.Height), ("leather", leather));
    }
}
