using HarfBuzzSharp;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>One font file: a family at one weight and slant.</summary>
public sealed class FontFace
{
    readonly Lazy<Font> shaper;

    FontFace(string file, SKTypeface typeface)
    {
        File = file;
        Typeface = typeface;
        shaper = new(Open);
        using var font = new SKFont(typeface, 1);
        Ascent = -font.Metrics.Ascent;
        Descent = font.Metrics.Descent;
    }

    public string File { get; }

    public SKTypeface Typeface { get; }

    public string Family => Typeface.FamilyName;

    public int Weight => Typeface.FontWeight;

    public bool Italic => Typeface.IsItalic;

    /// <summary>
    /// The HarfBuzz font that maps characters to positioned glyphs. Its unit is 1/<see cref="UnitsPerEm"/> of the font size.
    /// </summary>
    internal Font Shaper => shaper.Value;

    /// <summary>The extent above and below the baseline, in em.</summary>
    internal float Ascent { get; }

    internal float Descent { get; }

    internal float UnitsPerEm => Typeface.UnitsPerEm;

    /// <summary>Reads a font file. Null if it is unreadable or not a font.</summary>
    public static FontFace? FromFile(string file) =>
        System.IO.File.Exists(file) && SKTypeface.FromFile(file) is { } typeface ? new FontFace(file, typeface) : null;

    /// <summary>Whether the font has a glyph for a character.</summary>
    public bool Has(int codePoint) => Shaper.TryGetNominalGlyph(codePoint, out _);

    public override string ToString() => $"{Family} {Weight}{(Italic ? " italic" : "")}";

    Font Open()
    {
        using var blob = Blob.FromFile(File);
        using var face = new Face(blob, 0);
        var font = new Font(face);
        font.SetFunctionsOpenType();
        font.SetScale(Typeface.UnitsPerEm, Typeface.UnitsPerEm);
        return font;
    }
}
