using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>An icon as a badge of enamel: how all goods and rewards are shown.</summary>
public sealed record EnamelPin(string Icon, PinScheme Scheme) : Picture
{
    /// <summary>Smaller ones would only look dirty with a shadow.</summary>
    const float smallestWithShadow = 100;

    /// <summary>The shadow of larger ones grows no further, so that <see cref="Bleed"/> holds for all.</summary>
    const float largestShadow = 240;

    static readonly Ramp rim = new(Palette.Rgb(0xFFF6DF), Palette.Rgb(0xD8B98A));

    internal static readonly Margins Room = new(12, 0, 12, 30);

    public EnamelPin(string icon) : this(icon, PinScheme.Of(icon))
    {
    }

    /// <summary>On the icon's grid. Large pins of icons with fine gaps need more.</summary>
    public float LineWidth { get; init; } = 2.1f;

    public override Margins Bleed => Room;
    public override SKSize OwnSize => new(88, 88);

    public override void Draw(SKCanvas canvas, SKSize size) => Draw(canvas, size, Icons.Path(Icon), Scheme, LineWidth);

    /// <summary>The recipe of all pins, for any shape on the grid of the icons.</summary>
    internal static void Draw(SKCanvas canvas, SKSize size, SKPath path, PinScheme scheme, float lineWidth = 2.1f)
    {
        using var filled = new SKPath(path) { FillType = SKPathFillType.Winding };
        canvas.Save();
        canvas.Scale(size.Width / 30, size.Height / 30);
        canvas.Translate(3, 3);
        if (size.Width >= smallestWithShadow)
            DrawShadow(canvas, filled, Math.Min(1, largestShadow / size.Width));
        canvas.Translate(0, 1.15f);
        canvas.Swell(filled, 5, scheme.Outline);
        canvas.Translate(0, -1.15f);
        canvas.Swell(filled, 4.6f, rim);
        canvas.Swell(path, lineWidth, scheme.Outline);
        canvas.Fill(path, scheme.Enamel);
        canvas.Gloss(path, new(8, 2.5f), new(17, 9), -14, .32f);
        canvas.Restore();
    }

    static void DrawShadow(SKCanvas canvas, SKPath path, float share)
    {
        using var blur = SKImageFilter.CreateBlur(1.1f * share, 1.1f * share);
        using var soft = new SKPaint { ImageFilter = blur, Color = SKColors.Black.Fade(.42f) };
        canvas.SaveLayer(new SKRect(-6, -6, 30, 34), soft);
        canvas.Translate(0, 2.1f * share);
        canvas.Swell(path, 5, Palette.Shadow);
        canvas.Restore();
    }
}
