using Gridora.Engine;
using Gridora.Tests.Look;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Bench;

/// <summary>
/// The same page by hand: every piece is drawn once into pixels and every text shaped once; then a frame only copies them
/// to their places.
/// </summary>
sealed class DirectPage : Sheet
{
    readonly record struct Stamp(SKImage? Image, SKTextBlob? Text, SKPaint? Ink, float X, float Y);

    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);

    const float Top = 148, Bottom = 1920 - 168;

    readonly float scale;
    readonly SKSurface screen;
    readonly Dictionary<(Picture, float, float), (SKImage Image, float Left, float Top)> images = [];
    readonly Dictionary<SKColor, SKPaint> inks = [];
    readonly List<Stamp> ground, front;
    readonly List<Stamp>[] rows;
    List<Stamp> stamps = [];

    public DirectPage(Match[] matches, SKSizeI size) : base(1, 1)
    {
        scale = size.Width / 1080f;
        screen = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        ground = Collect(() => Put(new PageGround(), 0, 0, 1080, 1920));
        rows = [.. matches.Select(match => Collect(() => Row(match)))];
        front = Collect(() =>
        {
            Frame.Header(this);
            Frame.Footer(this, 0);
        });
    }

    /// <summary>Draws what moves when the list does: a row begins so far below the list's upper edge.</summary>
    public void Scroll(int row, float below)
    {
        var canvas = screen.Canvas;
        canvas.Save();
        canvas.ClipRect(new SKRect(0, Top * scale, 1080 * scale, Bottom * scale));
        Draw(canvas, ground, 0);
        for (var y = Top + below; y < Bottom && row < rows.Length; y += MatchRow.Height + MatchRow.Gap)
            Draw(canvas, rows[row++], y);
        Draw(canvas, front, 0);
        canvas.Restore();
    }

    public void DrawAll()
    {
        Draw(screen.Canvas, ground, 0);
        Draw(screen.Canvas, front, 0);
    }

    public SKImage Shot() => screen.Snapshot();

    public override void Put(Picture picture, float x, float y, float wide, float high)
    {
        if (!images.TryGetValue((picture, wide, high), out var kept))
        {
            var bleed = picture.Bleed;
            var (left, top) = (MathF.Ceiling(bleed.Left * scale), MathF.Ceiling(bleed.Top * scale));
            using var surface = SKSurface.Create(new SKImageInfo(
                (int)(left + MathF.Ceiling((wide + bleed.Right) * scale)), (int)(top + MathF.Ceiling((high + bleed.Bottom) * scale))));
            surface.Canvas.Translate(left, top);
            surface.Canvas.Scale(scale);
            picture.Draw(surface.Canvas, new SKSize(wide, high));
            using var pixels = surface.PeekPixels();
            var image = pixels.ComputeIsOpaque() ? SKImage.FromPixelCopy(pixels.WithAlphaType(SKAlphaType.Opaque)) : surface.Snapshot();
            images[(picture, wide, high)] = kept = (image, left, top);
        }

        stamps.Add(new Stamp(kept.Image, null, null, x * scale - kept.Left, y * scale - kept.Top));
    }

    protected override void Write(TextStyle style, string line, float x, float baseline, SKColor colour, float at, SKColor shadow, float drop)
    {
        using var font = new SKFont(Fonts.Face(style.Family, style.Weight, style.Italic).Typeface, style.Size * scale)
        {
            Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None,
        };
        var places = font.GetGlyphPositions(line);
        for (var i = 0; i < places.Length; i++)
            places[i].X += i * style.Tracking * font.Size;
        var width = font.MeasureText(line) + (line.Length - 1) * style.Tracking * font.Size;
        var text = SKTextBlob.CreatePositioned(line, font, places);
        if (shadow.Alpha > 0)
            stamps.Add(new Stamp(null, text, Ink(shadow), x * scale - width * at, (baseline + drop) * scale));
        stamps.Add(new Stamp(null, text, Ink(colour), x * scale - width * at, baseline * scale));
    }

    void Row(Match match)
    {
        Put(MatchRow.Plate, 32, 0, 1016, MatchRow.Height);
        Put(MatchRow.Herons, 56, 12, 84, 98);
        Put(MatchRow.Anvils, 940, 12, 84, 98);
        Title(match.Home, 46, 158, 76, Palette.Chalk, tracking: .03f, shadow: SKColor.Parse("#80041A4A"));
        Title(match.Score, 78, 540, 87, Palette.Chalk, .5f);
        Title(match.Away, 46, 922, 76, Palette.Chalk, 1, tracking: .03f, shadow: SKColor.Parse("#804A0912"));
    }

    void Draw(SKCanvas canvas, List<Stamp> stamps, float y)
    {
        foreach (var stamp in stamps)
            if (stamp.Image is { } image)
                canvas.DrawImage(image, MathF.Round(stamp.X), MathF.Round(stamp.Y + y * scale), exact);
            else
                canvas.DrawText(stamp.Text!, stamp.X, stamp.Y + y * scale, stamp.Ink!);
    }

    List<Stamp> Collect(Action draw)
    {
        stamps = [];
        draw();
        return stamps;
    }

    SKPaint Ink(SKColor colour) => inks.TryGetValue(colour, out var ink) ? ink : inks[colour] = new SKPaint { Color = colour, IsAntialias = true };
}
