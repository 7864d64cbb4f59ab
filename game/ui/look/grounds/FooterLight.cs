using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Marks the selected footer button with a chalk bar on its top edge and a glow below that.</summary>
public sealed record FooterLight : Picture
{
    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.ClipRect(SKRect.Create(size));
        canvas.Translate(size.Width / 2, 0);
        canvas.Scale(.5f, 1);
        canvas.Light(new(0, 0), size.Height * .8f, Palette.Chalk.Fade(.3f), Palette.Chalk.Fade(0));
        canvas.Restore();
        using var bar = Recipes.Shape(SKRect.Create((size.Width - 100) / 2, 0, 100, 8), new(0, 0, 8, 8));
        canvas.Fill(bar, Palette.Chalk);
    }
}
