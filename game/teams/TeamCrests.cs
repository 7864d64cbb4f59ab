using System.Globalization;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>The crests that a club can choose from, each in its own pair of colours.</summary>
public static class TeamCrests
{
    public const uint TutorialNumber = 87;

    /// <summary>The crest of the player's team in the tutorial match. No club can choose it.</summary>
    public static readonly Crest Tutorial = new(Enum.GetValues<CrestPattern>()[1], Palette.Chalk, Palette.Yellow.Neutral, "");

    /// <summary>By crest number. A new world gives 1 to 10 and 11 to 20 to its divisions in turn, so each ten must differ clearly.</summary>
    static readonly (uint First, uint Second)[] teamColours =
    [
        (0x38535D, 0xA2E653),
        (0x14A3C7, 0xFFF8E9), (0x1E6B3C, 0xFFF8E9), (0xE8681F, 0x1B2559), (0xC4202F, 0xFFF8E9), (0x5B43A8, 0xFFD680),
        (0x28378F, 0xFFF8E9), (0x23262B, 0x9AA7AD), (0xD9468F, 0x4A1238), (0x12805F, 0xFFD553), (0xE7AE1E, 0x3A2410),
        (0x1F5FD0, 0xFFC021), (0x7A2E24, 0xFFB23E), (0x6FA82B, 0x1B2A14), (0xD4362B, 0x1E1A1C), (0x1FA88A, 0xFFF8E9),
        (0x8A4FD8, 0xFFF8E9), (0xF08A24, 0xFFF8E9), (0x24282E, 0xFFF8E9), (0x852C62, 0xFF9CC6), (0x4FA8DE, 0x10265C),
        (0x7A5230, 0xFFE3C4), (0x1B2559, 0xEE4A3F), (0x0F6470, 0xFF9F55),
    ];

    /// <summary>The crest of that number, optionally with the team's initial.</summary>
    public static Crest Create(int number, string letter = "")
    {
        var patterns = Enum.GetValues<CrestPattern>();
        var (first, second) = teamColours[number % teamColours.Length];
        return new Crest(patterns[number % patterns.Length], Palette.Rgb(first), Palette.Rgb(second), letter);
    }

    public static IEnumerable<Sprite> Sprites() =>
        Enumerable.Range(0, teamColours.Length)
            .Select(n => new Sprite("sp_TeamLogo_" + n.ToString("00", CultureInfo.InvariantCulture), Create(n)));
}
