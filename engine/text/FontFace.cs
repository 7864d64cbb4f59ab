using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>One font file: a family at one weight and slant. The file is opened at the first use; an unreadable one has no glyphs.</summary>
public sealed class FontFace
{
    readonly Lazy<SKTypeface> typeface;
    readonly Lazy<SKFontMetrics> metrics;
    readonly Lazy<Font> shaper;

    public FontFace(string file)
    {
        File = file;
        typeface = new(() => SKTypeface.FromFile(file) ?? SKTypeface.Empty);
        metrics = new(Measure);
        shaper = new(Open);
    }

    public string File { get; }

    public SKTypeface Typeface => typeface.Value;

    public string Family => Typeface.FamilyName;

    public int Weight => Typeface.FontWeight;

    public bool Italic => Typeface.IsItalic;

    /// <summary>
    /// The HarfBuzz font that maps characters to positioned glyphs. Its unit is 1/<see cref="UnitsPerEm"/> of the font size.
    /// </summary>
    internal Font Shaper => shaper.Value;

    /// <summary>The extent above and below the baseline, in em.</summary>
    internal float Ascent => -metrics.Value.Ascent;

    internal float Descent => metrics.Value.Descent;

    internal float UnitsPerEm => Typeface.UnitsPerEm;

    /// <summary>Whether the font has a glyph for a character.</summary>
    public bool Has(int codePoint) => Shaper.TryGetNominalGlyph(codePoint, out _);

    public override string ToString() => $"{Family} {Weight}{(Italic ? " italic" : "")}";

    SKFontMetrics Measure()
    {
        using var font = new SKFont(Typeface, 1);
        return font.Metrics;
    }

    Font Open()
    {
        // Only the tables that HarfBuzz asks for are copied: an emoji font has more than 10 MB.
        using var face = new Face((_, tag) => TableOf(tag));
        var font = new Font(face);
        font.SetFunctionsOpenType();
        font.SetScale(Typeface.UnitsPerEm, Typeface.UnitsPerEm);
        return font;
    }

    Blob TableOf(Tag tag)
    {
        if (!Typeface.TryGetTableData(tag, out var table))
            return Blob.Empty;
        var pinned = GCHandle.Alloc(table, GCHandleType.Pinned);
        return new Blob(pinned.AddrOfPinnedObject(), table.Length, MemoryMode.ReadOnly, pinned.Free);
    }
}
