using Gridora.Engine;
using SkiaSharp;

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
        Write(new TextStyle { Family = display, Weight = 900, Italic = italic, Size = size, Tracking = tracking, Tabular = true },
            line, x, baseline, colour, at, shadow, drop);

    public void Text(string line, float size, float x, float baseline, SKColor colour, float at = 0, int weight = 600, bool digits = false) =>
        Write(new TextStyle { Family = body, Weight = weight, Size = size, Tabular = digits }, line, x, baseline, colour, at, default, 0);

    void Write(TextStyle style, string line, float x, float baseline, SKColor colour, float at, SKColor shadow, float drop)
    {
        var text = TextLayout.Of(line, style with { Wrap = false });
        Canvas.Save();
        Canvas.Translate(x - text.Lines[0].Width * at, baseline - text.FirstBaseline);
        text.Draw(Canvas, new TextInk { Color = colour, ShadowColor = shadow, ShadowDrop = drop });
        Canvas.Restore();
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
