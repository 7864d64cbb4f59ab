using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The background of a small coloured label, such as live, season or level. The live tag has a dot before the text.</summary>
public sealed record Tag(Ramp Face, SKColor Dot = default) : Picture
{
    public static readonly Tag Live = new(Palette.Orange.Neutral, Palette.InkOnOrange);
    public static readonly Tag Season = new(Palette.Yellow.Neutral);

    public Corners Corners { get; init; } = 12;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        using var shape = Recipes.Shape(SKRect.Create(size), Corners);
        canvas.Fill(shape, Face);
        canvas.Dot(new(23, size.Height / 2), 7, Dot);
    }
}
