/*
 * Draws the match list straight with Skia, as the yardstick for the engine's page. The constructor
 * turns the ground, each row and the overlapping front into lists of stamps, which are ready
 * images or shaped texts with pixel positions. Collect gathers what Put and Write add while its
 * action runs. Scroll then only replays these lists, back to front, shifting the rows.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Tests.Bench;

/// <summary>
/// The baseline: the page's list, with its background and whatever overlaps it, drawn without the engine. Each picture is rasterized
/// once and each text shaped once, so a frame only copies them into place. Header and footer are static and not redrawn.
/// </summary>
sealed class DirectPage : IDisposable
{
    /// <summary>
    /// Holds either an image or a text with its ink; Draw tells them apart by whether Image is
    /// null. X and Y are in pixels.
    /// </summary>
    readonly record struct Stamp(SKImage? Image, SKTextBlob? Text, SKPaint? Ink, float X, float Y);

    const float HeaderHeight = 148, FooterHeight = 168, Top = HeaderHeight, Bottom = 1920 - FooterHeight;

    static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);

    readonly float scale = Screen.ScaleFactor;
    readonly SKSurface screen = SKSurface.Create(new SKImageInfo((int)Screen.Pixels.X, (int)Screen.Pixels.Y));
    /// <summary>
    /// The key includes the size because a picture is rasterized for one size. Left and Top are the
    /// margins, in pixels, around the box inside the image.
    /// </summary>
    readonly Dictionary<(Picture, float, float), (SKImage Image, float Left, float Top)> images = [];
    readonly Dictionary<SKColor, SKPaint> inks = [];
    readonly List<Stamp> ground, front;
    readonly List<Stamp>[] rows;
    List<Stamp> stamps = [];

    public DirectPage(Match[] matches)
    {
        ground = Collect(() => Put(new PageGround(), 0, 0, 1080, 1920));
        rows = [.. matches.Select(match => Collect(() => Row(match)))];
        // Scroll clips to the list's area, so of these only the parts that reach into it show. The
        // play disc starts at 1718, 34 units above the footer's edge at 1752.
        front = Collect(() =>
        {
            Put(new EdgeShade(IsAtTop: true), 0, Top, 1080, ListParts.FadeHeight);
            Put(new EdgeShade(IsAtTop: false), 0, Bottom - ListParts.FadeHeight, 1080, ListParts.FadeHeight);
            Put(new HeaderGround(), 0, 0, 1080, HeaderHeight);
            Put(new FooterGround(), 0, Bottom, 1080, FooterHeight);
            Put(Plate.PlayDisc, 466, 1718, 148, 148);
        });
    }

    /// <summary>Draws the list so that <paramref name="row"/> starts <paramref name="below"/> units below its top edge.</summary>
    public void Scroll(int row, float below)
    {
        var canvas = screen.Canvas;
        canvas.Save();
        canvas.ClipRect(new SKRect(0, Top * scale, 1080 * scale, Bottom * scale));
        Draw(canvas, ground, 0);
        // A negative offset puts the first row partly under the header: with -30 it starts at 118,
        // and the clip hides its top 30 units.
        for (var y = Top + below; y < Bottom && row < rows.Length; y += MatchRow.Height + MatchRow.Gap)
            Draw(canvas, rows[row++], y);
        Draw(canvas, front, 0);
        canvas.Restore();
    }

    public void Dispose() => screen.Dispose();

    void Row(Match match)
    {
        Put(MatchRow.Plate, 32, 0, 1016, MatchRow.Height);
        Put(MatchRow.Herons, 56, 12, 84, 98);
        Put(MatchRow.Anvils, 940, 12, 84, 98);
        Write(match.Home, Styles.Label.Sized(46), 158, 76, 0, SKColor.Parse("#80041A4A"));
        Write(match.Score, Styles.Clock, 540, 87, .5f);
        Write(match.Away, Styles.Label.Sized(46), 922, 76, 1, SKColor.Parse("#804A0912"));
    }

    void Put(Picture picture, float x, float y, float width, float height)
    {
        if (!images.TryGetValue((picture, width, height), out var kept))
        {
            // A picture may draw outside its box, so the image gets margins. They are rounded up
            // to whole pixels: a left bleed of 3 units at scale 1.5 needs 4.5 pixels and gets 5,
            // which the stamp's position subtracts again.
            var bleed = picture.Bleed;
            var (left, top) = (MathF.Ceiling(bleed.Left * scale), MathF.Ceiling(bleed.Top * scale));
            using var surface = SKSurface.Create(new SKImageInfo(
                (int)(left + MathF.Ceiling((width + bleed.Right) * scale)), (int)(top + MathF.Ceiling((height + bleed.Bottom) * scale))));
            surface.Canvas.Translate(left, top);
            surface.Canvas.Scale(scale);
            picture.Draw(surface.Canvas, new SKSize(width, height));
            using var pixels = surface.PeekPixels();
            // An image marked opaque can be copied without blending, so it is marked when its
            // pixels allow it.
            var image = pixels.ComputeIsOpaque() ? SKImage.FromPixelCopy(pixels.WithAlphaType(SKAlphaType.Opaque)) : surface.Snapshot();
            images[(picture, width, height)] = kept = (image, left, top);
        }

        stamps.Add(new Stamp(kept.Image, null, null, x * scale - kept.Left, y * scale - kept.Top));
    }

    /// <summary><paramref name="at"/> is the alignment: 0 if x is the text's left edge, .5 its centre, 1 its right edge.</summary>
    void Write(string text, TextStyle style, float x, float baseline, float at, SKColor shadow = default)
    {
        using var font = new SKFont(Fonts.Face(style.Family, style.Weight).Typeface, style.Size * scale)
        {
            Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None,
        };
        // Tracking moves each glyph by its index times the spacing. With a spacing of 2 pixels,
        // four letters move by 0, 2, 4 and 6, so the text is 6 wider, which the alignment below
        // takes into account.
        var places = font.GetGlyphPositions(text);
        for (var i = 0; i < places.Length; i++)
            places[i].X += i * style.Tracking * font.Size;
        var left = x * scale - (font.MeasureText(text) + (text.Length - 1) * style.Tracking * font.Size) * at;
        var letters = SKTextBlob.CreatePositioned(text, font, places);
        // The shadow goes first to lie beneath the letters, 3 units lower. The default colour is
        // transparent and gives none.
        if (shadow.Alpha > 0)
            stamps.Add(new Stamp(null, letters, Ink(shadow), left, (baseline + 3) * scale));
        stamps.Add(new Stamp(null, letters, Ink(Palette.Chalk), left, baseline * scale));
    }

    void Draw(SKCanvas canvas, List<Stamp> stamps, float y)
    {
        // Images land on whole pixels, so nearest sampling copies them unchanged, while text keeps
        // its fraction. The stamps are in pixels already, but y is in units and is scaled here.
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
