using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The placeholder for a helmet, cup or trophy that has not been won yet.</summary>
public sealed record EmptyPlace(string Icon) : Picture
{
    public override SKSize OwnSize => new(48, 48);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.Scale(size.Width / 24, size.Height / 24);
        canvas.Fill(Icons.Path(Icon), Palette.Night.Fade(.3f));
        canvas.Stroke(Icons.Path(Icon), 1.1f, Palette.Rgb(0x4A8C9E).Fade(.8f));
        canvas.Restore();
    }
}
