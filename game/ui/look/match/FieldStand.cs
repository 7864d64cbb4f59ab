using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The crowd and the white wall behind the field. They stay while the field slides below them.</summary>
public sealed record FieldStand : Picture
{
    public const float CrowdHeight = 72;
    public const float Height = CrowdHeight + 14;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var stand = SKRect.Create(size.Width, CrowdHeight);
        canvas.Save();
        canvas.ClipRect(stand);
        using var seats = Recipes.Shape(stand, 0);
        canvas.Fill(seats, new Ramp(Palette.Rgb(0x06222B), Palette.Rgb(0x0E4252)));
        Crowd.Draw(canvas, stand, 7, 55, 2, 5);
        canvas.Restore();
        using var wall = Recipes.Shape(new(0, CrowdHeight, size.Width, Height), 0);
        canvas.Fill(wall, Palette.Rgb(0xEAF1EF));
        canvas.EdgeLine(wall, 5, SKColors.White);
    }
}
