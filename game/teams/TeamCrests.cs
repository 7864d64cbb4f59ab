using System.Globalization;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Teams;

/// <summary>The crests that a club can choose from: each pair of colours in two patterns.</summary>
public static class TeamCrests
{
    public const uint TutorialNumber = 87;

    /// <summary>The crest of the player's team in the tutorial match. No club can choose it.</summary>
    public static readonly Crest Tutorial = new(Enum.GetValues<CrestPattern>()[1], Palette.Chalk, Palette.Yellow.Neutral, "");

    static readonly (SKColor First, SKColor Second)[] teamColours =
    [
        (Palette.Grey.Dark, Palette.Green.Light),
        (Palette.Rgb(0x14A3C7), Palette.Chalk),
        (Palette.Rgb(0x1E6B3C), Palette.Chalk),
        (Palette.Rgb(0xD4573B), Palette.Chalk),
        (Palette.Rgb(0xA8324A), Palette.Rgb(0xFFE3C4)),
        (Palette.Rgb(0x5B43A8), Palette.Rgb(0xFFD680)),
        (Palette.Rgb(0x2F74C0), Palette.Chalk),
        (Palette.Rgb(0x7A2E24), Palette.Rgb(0xFFB23E)),
        (Palette.Rgb(0x852C62), Palette.Rgb(0xFFC9DE)),
        (Palette.Rgb(0x12805F), Palette.Yellow.Light),
        (Palette.Rgb(0xE79A1E), Palette.Rgb(0x3A2410)),
        (Palette.Rgb(0x28378F), Palette.Chalk),
    ];

    /// <summary>The crest of that number, optionally with the team's initial.</summary>
    public static Crest Create(int number, string letter = "")
    {
        var patterns = Enum.GetValues<CrestPattern>();
        var (first, second) = teamColours[(number + number / teamColours.Length * 5) % teamColours.Length];
        return new Crest(patterns[number % patterns.Length], first, second, letter);
    }

    public static IEnumerable<Sprite> Sprites() =>
        Enumerable.Range(0, teamColours.Length * 2)
            .Select(n => new Sprite("sp_TeamLogo_" + n.ToString("00", CultureInfo.InvariantCulture), Create(n)));
}
