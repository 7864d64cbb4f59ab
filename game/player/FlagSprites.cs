using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>The shipped flags, named by country or language code.</summary>
static class FlagSprites
{
    /// <summary>Languages whose code is not a country code, and the flag shown for each.</summary>
    static readonly (string Name, string Country)[] languages = [("en", "us"), ("ja", "jp")];

    public static IEnumerable<Sprite> All() =>
        Directory.EnumerateFiles(Path.Combine(Files.Shipped, "flags"), "*.svg")
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Select(country => (Name: country, Country: country))
            .Concat(languages)
            .Select(flag => new Sprite(flag.Name, new Flag(flag.Country)));
}
