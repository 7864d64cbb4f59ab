using System.Collections.Concurrent;

namespace Gridora.Engine;

/// <summary>
/// The fonts that texts are drawn with: those the game ships, and what it adds while it runs. The system's own are not
/// used by themselves, so that every machine shows the same.
/// </summary>
public static class Fonts
{
    static readonly List<FontFace> faces = [];
    static readonly ConcurrentDictionary<(string Family, int Weight, bool Italic), FontFace> found = new();
    static readonly ConcurrentDictionary<(int CodePoint, int Weight, bool Italic), FontFace?> signs = new();

    // A folder that only others may read must not keep the game from starting.
    static readonly EnumerationOptions readable = new() { RecurseSubdirectories = true, IgnoreInaccessible = true };

    // The fonts themselves stay: they are the same for every game, and reading them takes long.
    static Fonts() => Statics.OnReset(() =>
    {
        Language = "en";
        Fallback = null!;
        InstalledFolders.Clear();
    });

    public static IReadOnlyList<FontFace> All => faces;

    /// <summary>
    /// The language that texts are in, such as "en": some write the same letter in another way, or have capitals of their own.
    /// </summary>
    public static string Language
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Renew();
        }
    } = "en";

    /// <summary>
    /// Where signs are looked for that a text's own font lacks, in this order. Of the first family that has the sign,
    /// the face nearest in weight is taken. Until it is set, that is every font in the order it was added.
    /// </summary>
    public static IReadOnlyList<FontFace> Fallback
    {
        get => field ?? faces;
        set
        {
            if (field == value)
                return;
            field = value;
            Renew();
        }
    }

    /// <summary>Folders with fonts that the machine has. None until the program names some: tests know no installed fonts.</summary>
    public static List<string> InstalledFolders { get; } = [];

    /// <summary>The full paths of the fonts that the machine has.</summary>
    public static string[] InstalledFontFiles() =>
        [.. InstalledFolders.Where(Directory.Exists)
            .SelectMany(f => Directory.EnumerateFiles(f, "*", readable))
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")];

    /// <summary>Adds every font file of a folder, in the order of their names.</summary>
    public static void Load(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal))
            Add(file);
    }

    /// <summary>Adds a font file. None when it holds no font; a file that is here already is not added again.</summary>
    public static FontFace? Add(string file)
    {
        if (faces.Find(f => f.File == file) is { } known)
            return known;
        if (FontFace.FromFile(file) is not { } face)
            return null;
        faces.Add(face);
        Renew();
        return face;
    }

    /// <summary>The face of a family whose slant matches and whose weight is nearest. Without that family, the first font.</summary>
    public static FontFace Face(string family, int weight, bool italic = false) =>
        found.GetOrAdd((family, weight, italic), static key =>
            Nearest(faces.Where(f => f.Family.StartsWith(key.Family, StringComparison.OrdinalIgnoreCase)), key.Weight, key.Italic)
            ?? faces.FirstOrDefault()
            ?? throw new InvalidOperationException("No font is loaded, so no text can be shown."));

    /// <summary>A face that has the sign, for a text whose own face lacks it.</summary>
    internal static FontFace? For(int codePoint, int weight, bool italic) =>
        signs.GetOrAdd((codePoint, weight, italic), static key =>
            Fallback.FirstOrDefault(f => f.Has(key.CodePoint)) is { } first
                ? Nearest(Fallback.Where(f => f.Family == first.Family && f.Has(key.CodePoint)), key.Weight, key.Italic)
                : null);

    static void Renew()
    {
        found.Clear();
        signs.Clear();
        TextSetter.Forget();
    }

    static FontFace? Nearest(IEnumerable<FontFace> some, int weight, bool italic) =>
        some.OrderBy(f => f.Italic == italic ? 0 : 1).ThenBy(f => Math.Abs(f.Weight - weight)).FirstOrDefault();
}
