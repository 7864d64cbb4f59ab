using Gridora.Engine;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Gridora.Tests.Look;

/// <summary>A page to lay pieces on without the engine, as they are placed on a page 1080 wide.</summary>
sealed class Sheet(int width = 1080, int height = 1920) : IDisposable
{
    const string display = "Sofia Sans Extra Condensed", body = "Sofia Sans Semi Condensed";

    static Sheet()
    {
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(AppContext.BaseDirectory, "content", "fonts"));
    }

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(width, height));

    public SKCanvas Canvas => surface.Canvas;

    public void Put(Picture picture, float x, float y, float wide, float high)
    {
        Canvas.Save();
        Canvas.Translate(x, y);
        picture.Draw(Canvas, new(wide, high));
        Canvas.Restore();
    }

    public void Put(Picture picture, float x, float y, float size) => Put(picture, x, y, size, size);

    /// <summary>Display letters; <paramref name="at"/> is 0 when x is their left end, .5 the middle, 1 the right end.</summary>
    public void Title(string line, float size, float x, float baseline, SKColor colour, float at = 0, bool italic = false,
        float tracking = 0, SKColor shadow = default, float drop = 3) =>
        Write(Fonts.Face(display, 900, italic), line, size, x, baseline, colour, at, tracking, shadow, drop, true);

    public void Text(string line, float size, float x, float baseline, SKColor colour, float at = 0, int weight = 600, bool digits = false) =>
        Write(Fonts.Face(body, weight), line, size, x, baseline, colour, at, 0, default, 0, digits);

    void Write(SKTypeface face, string line, float size, float x, float baseline, SKColor colour, float at, float tracking, SKColor shadow, float drop, bool digits)
    {
        using var font = new SKFont(face, size) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };
        using var blob = face.OpenStream().ToHarfBuzzBlob();
        using var letters = new HarfBuzzSharp.Face(blob, 0);
        using var shaper = new HarfBuzzSharp.Font(letters);
        shaper.SetScale((int)(size * 64), (int)(size * 64));
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(line);
        buffer.GuessSegmentProperties();
        shaper.Shape(buffer, digits ? [HarfBuzzSharp.Feature.Parse("tnum")] : []);
        var glyphs = buffer.GlyphInfos.Select(g => (ushort)g.Codepoint).ToArray();
        var places = new SKPoint[glyphs.Length];
        var width = 0f;
        for (var i = 0; i < glyphs.Length; i++)
        {
            places[i] = new(width, 0);
            width += buffer.GlyphPositions[i].XAdvance / 64f + tracking * size;
        }
        x -= (width - tracking * size) * at;
        using var run = new SKTextBlobBuilder();
        run.AddPositionedRun(glyphs, font, places);
        using var text = run.Build();
        using var paint = new SKPaint { IsAntialias = true, Color = shadow };
        if (shadow.Alpha > 0)
            Canvas.DrawText(text, x, baseline + drop, paint);
        paint.Color = colour;
        Canvas.DrawText(text, x, baseline, paint);
    }

    public SKBitmap Pixels() => SKBitmap.FromImage(surface.Snapshot());

    public void Save(string file)
    {
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 90);
        using var to = File.Create(file);
        data.SaveTo(to);
    }

    public void Dispose() => surface.Dispose();
}
