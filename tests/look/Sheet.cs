/*
 * Wraps a Skia surface for the tests: Put draws a picture at a place, and Pixels or Save reads the
 * result back. One unit is one pixel. Whoever creates a sheet has to dispose it.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Look;

/// <summary>A surface for drawing pictures without the engine, in the coordinates of a page 1080 units wide.</summary>
sealed class Sheet(int width = 1080, int height = 1920) : IDisposable
{
    /// <summary>
    /// Runs once, before the first sheet is made, and leaves fonts alone that are loaded already.
    /// </summary>
    static Sheet()
    {
        if (Fonts.All.Count == 0)
            Fonts.Load(Path.Combine(AppContext.BaseDirectory, "content", "fonts"));
    }

    readonly SKSurface surface = SKSurface.Create(new SKImageInfo(width, height));

    public SKCanvas Canvas => surface.Canvas;

    public void Put(Picture picture, float x, float y, float wide, float high)
    {
        // Moves the origin, so the picture draws from 0, 0. There is no clip, so strays stay
        // visible to the bounds test.
        Canvas.Save();
        Canvas.Translate(x, y);
        picture.Draw(Canvas, new(wide, high));
        Canvas.Restore();
    }

    public void Put(Picture picture, float x, float y, float size) => Put(picture, x, y, size, size);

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
