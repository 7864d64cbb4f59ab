using Gridora.Engine;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Gridora.Ui.Look;

/// <summary>Letters that are part of a picture, as outlines. Ordinary labels are not: the text component draws them.</summary>
static class Lettering
{
    const string display = "Sofia Sans Extra Condensed";

    /// <summary>Capitals are this high, as a share of the size.</summary>
    const float capitals = .655f;

    /// <summary>A line of display letters, its middle at <paramref name="centre"/>.</summary>
    public static SKPath Centred(string text, float size, SKPoint centre, bool italic = false)
    {
        var line = Line(text, size, italic, out var width);
        line.Transform(SKMatrix.CreateTranslation(centre.X - width / 2, centre.Y + size * capitals / 2));
        return line;
    }

    /// <summary>A line of display letters that begins at 0,0, on its baseline.</summary>
    public static SKPath Line(string text, float size, bool italic, out float width)
    {
        using var font = new SKFont(FaceFor(text, italic), size) { Hinting = SKFontHinting.None, Subpixel = true };
        using var shaper = new SKShaper(font.Typeface);
        var shaped = shaper.Shape(text, font);
        using var line = new SKPathBuilder();
        for (var i = 0; i < shaped.Codepoints.Length; i++)
        {
            using var glyph = font.GetGlyphPath((ushort)shaped.Codepoints[i]);
            if (glyph != null)
                line.AddPath(glyph, shaped.Points[i].X, shaped.Points[i].Y, SKPathAddMode.Append);
        }
        width = shaped.Width;
        return line.Detach();
    }

    /// <summary>The display face, or for other scripts the heaviest face that holds the letters.</summary>
    static SKTypeface FaceFor(string text, bool italic)
    {
        var face = Fonts.Face(display, 900, italic);
        return Holds(face, text) ? face : Fonts.All.OrderByDescending(f => f.FontWeight).FirstOrDefault(f => Holds(f, text)) ?? face;
    }

    static bool Holds(SKTypeface face, string text)
    {
        using var font = new SKFont(face);
        return font.ContainsGlyphs(text);
    }
}
