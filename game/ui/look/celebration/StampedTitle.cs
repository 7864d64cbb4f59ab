using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A large celebration title stamped across the screen. It is centred in its rectangle and as high as the rectangle.</summary>
public sealed record StampedTitle(string Text, StampColours Colours) : Picture
{
    const float edge = .215f, drop = .055f;

    /// <summary>The font size. Text that is too wide is scaled down to fit.</summary>
    public float Size { get; init; } = 204;

    /// <summary>Whether it rises to the left, in the reading direction of a right-to-left language.</summary>
    public bool RisesToLeft { get; init; }

    public override Margins Bleed => new(Size * .25f, Size * .55f, Size * .25f, Size * .4f);
    public override SKSize OwnSize => new(980, Size * .655f);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var line = Lettering.Centred(Text, Size, default, italic: true);
        canvas.Save();
        canvas.Translate(size.Width / 2, size.Height / 2);
        canvas.RotateDegrees(RisesToLeft ? 4 : -4);
        // Arabic letters reach far above and below capitals, and would be cut off at the bleed.
        var bounds = line.TightBounds;
        var shrink = Math.Min(1, Math.Min(size.Width / bounds.Width, Size / bounds.Height));
        canvas.Translate(0, -Math.Max(0, bounds.Bottom * shrink - Size * .42f));
        canvas.Scale(shrink);
        var half = Size * .655f / 2;
        // The fill is white down to 30% of the letter height and gold from 72%.
        var over = new SKRect(0, -half + half * .6f, 1, -half + half * 1.44f);
        OutlinedText.Draw(canvas, line, Colours.Face, over, Size * edge, Colours.Edge, Colours.Deep, Size * drop);
        canvas.Restore();
    }
}
