using HarfBuzzSharp;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>One font file: the letters of a family at one weight and slant.</summary>
public sealed class FontFace
{
    readonly Lazy<Font> shaper;

    FontFace(string file, SKTypeface typeface)
    {
        File = file;
        Typeface = typeface;
        shaper = new(Open);
    }

    public string File { get; }

    public SKTypeface Typeface { get; }

    public string Family => Typeface.FamilyName;

    public int Weight => Typeface.FontWeight;

    public bool Italic => Typeface.IsItalic;

    /// <summary>Turns signs into glyphs and places them. Its unit is 1/<see cref="UnitsPerEm"/> of the letters' size.</summary>
    internal Font Shaper => shaper.Value;

    internal float UnitsPerEm => Typeface.UnitsPerEm;

    /// <summary>Reads a font file. None when it can't be read or holds no font.</summary>
    public static FontFace? FromFile(string file) =>
        System.IO.File.Exists(file) && SKTypeface.FromFile(file) is { } typeface ? new FontFace(file, typeface) : null;

    /// <summary>Whether the font can draw a sign.</summary>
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
