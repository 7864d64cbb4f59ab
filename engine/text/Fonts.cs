using System.Collections.Concurrent;

namespace Gridora.Engine;

/// <summary>
/// The fonts available for text: those shipped with the game and those added at run time. System fonts are not used automatically, so that
/// text looks the same on every machine.
/// </summary>
public static class Fonts
{
    static readonly List<FontFace> faces = [];
    static readonly ConcurrentDictionary<(string Family, int Weight, bool Italic), FontFace> found = new();
    static readonly ConcurrentDictionary<(int CodePoint, int Weight, bool Italic), FontFace?> fallbacks = new();

    // An inaccessible folder must not prevent the game from starting.
    static readonly EnumerationOptions readable = new() { RecurseSubdirectories = true, IgnoreInaccessible = true };

    // The loaded fonts survive a reset: they are the same for every host and slow to load.
    static Fonts() => Statics.OnReset(() =>
    {
        Language = "en";
        Emoji = null;
        Fallback = null!;
        InstalledFolders.Clear();
    });

    public static IReadOnlyList<FontFace> All => faces;

    /// <summary>The language of the texts, such as "en". It selects language-specific letter forms and upper-casing rules.</summary>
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

    /// <summary>The colour emoji font, if one is installed. It precedes <see cref="Fallback"/>, whose fonts have some emoji in black and white.</summary>
    public static FontFace? Emoji
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Renew();
        }
    }

    /// <summary>
    /// The fonts searched, in order, for characters that a text's own font lacks. The first family with the character is used, at the
    /// nearest weight; its faces must be neighbours. Defaults to all fonts in the order added.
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

    /// <summary>The system's font folders. Empty until the program adds some, so that tests see no installed fonts.</summary>
    public static List<string> InstalledFolders { get; } = [];

    /// <summary>The full paths of the installed font files.</summary>
    public static string[] InstalledFontFiles() =>
        [.. InstalledFolders.Where(Directory.Exists)
            .SelectMany(f => Directory.EnumerateFiles(f, "*", readable))
            .Where(f => Path.GetExtension(f).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc")];

    /// <summary>Adds every font file in a folder, sorted by name.</summary>
    public static void Load(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*.ttf").Order(StringComparer.Ordinal))
            Add(file);
    }

    /// <summary>Adds a font file, unless it is already loaded. Null if it is not a font.</summary>
    public static FontFace? Add(string file)
    {
        if (faces.Find(f => f.File == file) is { } known)
            return known;
        var face = new FontFace(file);
        if (face.Typeface.GlyphCount == 0)
            return null;
        faces.Add(face);
        Renew();
        return face;
    }

    /// <summary>
    /// The family's face with the matching slant and the nearest weight. Falls back to the first font if the family is unknown.
    /// </summary>
    public static FontFace Face(string family, int weight, bool italic = false) =>
        found.GetOrAdd((family, weight, italic), static key =>
            Nearest(faces.Where(f => f.Family.StartsWith(key.Family, StringComparison.OrdinalIgnoreCase)), key.Weight, key.Italic)
            ?? faces.FirstOrDefault()
            ?? throw new InvalidOperationException("No font is loaded, so no text can be shown."));

    /// <summary>A fallback face that has the character.</summary>
    internal static FontFace? For(int codePoint, int weight, bool italic) =>
        fallbacks.GetOrAdd((codePoint, weight, italic), static key =>
        {
            if (Emoji?.Has(key.CodePoint) == true)
                return Emoji;
            // Nothing after that family is searched, because that would open every installed font.
            var rest = Fallback.SkipWhile(f => !f.Has(key.CodePoint)).ToList();
            return Nearest(rest.TakeWhile(f => f.Family == rest[0].Family && f.Has(key.CodePoint)), key.Weight, key.Italic);
        });

    static void Renew()
    {
        found.Clear();
        fallbacks.Clear();
        TextLayoutEngine.Invalidate();
    }

    static FontFace? Nearest(IEnumerable<FontFace> some, int weight, bool italic) =>
        some.OrderBy(f => f.Italic == italic ? 0 : 1).ThenBy(f => Math.Abs(f.Weight - weight)).FirstOrDefault();
}
