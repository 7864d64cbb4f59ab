using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A single-colour icon from the icon sheet.</summary>
public sealed record Icon(string Name, SKColor Colour) : Picture
{
    /// <summary>The clockwise rotation in degrees. The sheet has each arrow in one direction only.</summary>
    public float Turned { get; init; }

    public override SKSize OwnSize => new(48, 48);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        canvas.RotateDegrees(Turned, size.Width / 2, size.Height / 2);
        canvas.Scale(size.Width / 24, size.Height / 24);
        canvas.Fill(Icons.Path(Name), Colour);
        canvas.Restore();
    }
}
