using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The plate of a player's marker on the field, with a tip at the bottom. The avatar is drawn on top.</summary>
public sealed record FieldPin(Ramp Face) : Picture
{
    /// <summary>How far the tip extends below the plate, as a fraction of the plate's width.</summary>
    public const float Point = .13f;

    public static readonly FieldPin Own = new(new Ramp(Palette.Blue.Light, Palette.Blue.Neutral, .5f, Palette.Blue.Dark));
    public static readonly FieldPin Other = new(new Ramp(Palette.Red.Light, Palette.Red.Neutral, .5f, Palette.Red.Dark));
    public static readonly FieldPin Training = new(new Ramp(Palette.Rgb(0x7F9AA2), Palette.Rgb(0x4F6C76), .45f, Palette.Rgb(0x2C4650)));

    /// <summary>An unoccupied position.</summary>
    public static readonly FieldPin Ghost = new(new Ramp(Palette.Rgb(0x0A2F3B), Palette.Night));

    public SKColor Border { get; init; } = Palette.Chalk;
    public Shadow Glow { get; init; }

    public override Margins Bleed => new(Math.Max(14, Glow.Reach), Math.Max(8, Glow.Reach), Math.Max(14, Glow.Reach), Math.Max(34, Glow.Reach));

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var at = SKRect.Create(size);
        var middle = size.Width / 2;
        var foot = at.Bottom + size.Width * Point;
        using var ground = new SKPathBuilder();
        ground.AddOval(new(middle - size.Width * .36f, foot - 7, middle + size.Width * .36f, foot + 7));
        using var shade = ground.Detach();
        canvas.Drop(shade, new(0, 4, .6f));
        using var point = Recipes.Polygon(new(middle - size.Width * .12f, at.Bottom - 2), new(middle + size.Width * .12f, at.Bottom - 2), new(middle, foot));
        canvas.Fill(point, Palette.Rgb(0xDDD6C8));
        using var plate = Recipes.Shape(at, 10 + size.Width * .09f);
        canvas.Drop(plate, Glow);
        canvas.Drop(plate, new(5, 4, .35f));
        canvas.Fill(plate, Face);
        canvas.Border(plate, 4, Border);
    }
}
