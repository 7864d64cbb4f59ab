using System.Globalization;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Teams;

/// <summary>The crests that a club can choose from: every pattern in every pair of colours.</summary>
public static class TeamCrests
{
    public const uint TutorialNumber = 87;

    /// <summary>The crest of the player's team in the tutorial match. No club can choose it.</summary>
    public static readonly Crest Tutorial = new(Enum.GetValues<CrestPattern>()[1], Palette.Chalk, Palette.Yellow.Neutral, "");

    static readonly (SKColor First, SKColor Second)[] teamColours =
    [
        (Palette.Rgb(0x14A3C7), Palette.Chalk),
        (Palette.Rgb(0x7A2E24), Palette.Rgb(0xFFB23E)),
        (Palette.Rgb(0xE79A1E), Palette.Rgb(0x3A2410)),
        (Palette.Green.Dark, Palette.Yellow.Light),
        (Palette.Grey.Dark, Palette.Green.Light),
        (Palette.Yellow.Neutral, Palette.Red.Dark),
    ];

    /// <summary>The crest of that number, optionally with the team's initial.</summary>
    public static Crest Create(int number, string letter = "")
    {
        var patterns = Enum.GetValues<CrestPattern>();
        var (first, second) = teamColours[number / patterns.Length % teamColours.Length];
        return new Crest(patterns[number % patterns.Length], first, second, letter);
    }

    public static IEnumerable<Sprite> Sprites() =>
        Enumerable.Range(0, teamColours.Length * Enum.GetValues<CrestPattern>().Length)
            .Select(n => new Sprite("sp_TeamLogo_" + n.ToString("00", CultureInfo.InvariantCulture), Create(n)));
}
