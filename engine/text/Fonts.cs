using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The typefaces the game ships. The system's own fonts are never asked: every machine shows the same.</summary>
public static class Fonts
{
    static readonly List<SKTypeface> faces = [];

    public static IReadOnlyList<SKTypeface> All => faces;

    /// <summary>Loads every font file of a folder, in the order of their names.</summary>
    public static void Load(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal))
            Add(file);
    }

    public static void Add(string file)
    {
        if (SKTypeface.FromFile(file) is { } face)
            faces.Add(face);
    }

    /// <summary>The face of a family whose slant matches and whose weight is nearest.</summary>
    public static SKTypeface Face(string family, int weight, bool italic = false) =>
        faces.Where(f => f.FamilyName.StartsWith(family, StringComparison.OrdinalIgnoreCase))
            .OrderBy(f => f.IsItalic == italic ? 0 : 1)
            .ThenBy(f => Math.Abs(f.FontWeight - weight))
            .FirstOrDefault() ?? SKTypeface.Default;
}
