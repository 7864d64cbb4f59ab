using System.Globalization;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Start;

/// <summary>Fills the game's tables of pictures, sounds and parts. They are made by code; flags come as files.</summary>
public static class ShippedDatabases
{
    /// <summary>The goods by the ids in use, and the icon that shows each. Some have two ids.</summary>
    static readonly (string Id, string Icon)[] goods =
    [
        ("xp", "experience"),
        ("experience_1", "experience"),
        ("experience_3", "experience"),
        ("energy", "energy"),
        ("energy_1", "energy"),
        ("gold", "gold"),
        ("hard_currency", "gold"),
        ("gift", "gift"),
        ("attack", "attack"),
        ("defence", "defence"),
        ("helmet", "helmet"),
        ("progression", "progression"),
    ];

    /// <summary>Languages without a country of that name, and the flag that stands for each.</summary>
    static readonly (string Language, string Country)[] languages = [("en", "us"), ("ja", "jp")];

    static readonly (SKColor First, SKColor Second)[] teamColours =
    [
        (Palette.Rgb(0x14A3C7), Palette.Chalk),
        (Palette.Rgb(0x7A2E24), Palette.Rgb(0xFFB23E)),
        (Palette.Rgb(0xE79A1E), Palette.Rgb(0x3A2410)),
        (Palette.Green.Dark, Palette.Yellow.Light),
        (Palette.Grey.Dark, Palette.Green.Light),
        (Palette.Yellow.Neutral, Palette.Red.Dark),
    ];

    public static IEnumerable<IDatabase> Make() =>
    [
        Fill(new FlagsDatabase(), Flags()),
        Fill(new SlotSpriteDatabase(), [.. Pins(), .. Combos()]),
        Fill(new SlotBonusDatabase(), Pins()),
        Fill(new DivisionRewardDatabase(), Pins()),
        Fill(new TeamLogosDatabase { noTeamSprite = new Sprite("no team", new EmptyCrest()) }, Crests()),
        Fill(new UIPresetDatabase(), Presets.All),
        Fill(new CupsPrefabsDatabase { defaultPrefab = UICupPrefabData.Default }, UICupPrefabData.All),
        new AudioDatabase(),
    ];

    /// <summary>The crest of that number, with a team's letter or without one.</summary>
    public static Crest TeamCrest(int number, string letter = "")
    {
        var patterns = Enum.GetValues<CrestPattern>();
        var (first, second) = teamColours[number / patterns.Length % teamColours.Length];
        return new Crest(patterns[number % patterns.Length], first, second, letter);
    }

    /// <summary>The picture of goods by their id, or none.</summary>
    public static Sprite? Goods(string id) => goods.FirstOrDefault(g => g.Id == id).Icon is { } icon ? (Sprite)new EnamelPin(icon) : null;

    static IDatabase Fill<T>(DictionaryDatabase<T> database, IEnumerable<T> assets) where T : Asset
    {
        foreach (var asset in assets)
            database.Add(asset);
        return database;
    }

    static IEnumerable<Sprite> Flags() =>
        Directory.EnumerateFiles(Path.Combine(Files.Shipped, "flags"), "*.svg")
            .Select(file => Path.GetFileNameWithoutExtension(file))
            .Select(country => (country, country))
            .Concat(languages)
            .Select(flag => new Sprite(flag.Item1, new Flag(flag.Item2)));

    static IEnumerable<Sprite> Pins() => goods.Select(g => new Sprite($"sp_slot_{g.Id}", new EnamelPin(g.Icon)));

    static IEnumerable<Sprite> Combos() => goods.Select(g => new Sprite($"sp_slot_{g.Id}_combo", new GoodsPicture(g.Icon, 3)));

    static IEnumerable<Sprite> Crests() =>
        Enumerable.Range(0, teamColours.Length * Enum.GetValues<CrestPattern>().Length)
            .Select(n => new Sprite("sp_TeamLogo_" + n.ToString("00", CultureInfo.InvariantCulture), TeamCrest(n)));
}
