using System.Globalization;
using System.Text;

namespace Gridora.Server;

/// <summary>Validates the names and descriptions that players enter.</summary>
static class Names
{
    /// <summary>Names that could be mistaken for staff.</summary>
    static readonly string[] reserved = ["admin", "gridora", "moderator"];

    /// <summary>Letters and symbols that are drawn as nothing: the Hangul fillers and the blank Braille pattern.</summary>
    const string Blanks = "\u115F\u1160\u3164\uFFA0\u2800";

    /// <summary>The only format characters allowed: some scripts and emoji need them.</summary>
    const string Joiners = "\u200C\u200D";

    public static bool IsForPlayer(string name) => IsValid(name, 1, 24);

    /// <summary>Club names are unique, ignoring case.</summary>
    /// <param name="club">The club being renamed, which may keep its name.</param>
    public static bool IsForClub(World world, string name, Club? club = null) =>
        IsValid(name, 3, 20)
        && world.Records.Where<Club>(other => other != club && Visible(other.Name).Equals(Visible(name), StringComparison.OrdinalIgnoreCase)).Count == 0;

    public static bool IsDescription(string text) => text.Length <= 300 && !text.Any(character => char.IsControl(character) && character != '\n');

    static bool IsValid(string name, int minLength, int maxLength) =>
        name.Length >= minLength && name.Length <= maxLength
        && !name.EnumerateRunes().Any(IsForbidden)
        && Visible(name) is { Length: > 0 } visible
        && !reserved.Contains(visible, StringComparer.OrdinalIgnoreCase);

    static bool IsForbidden(Rune character) =>
        Rune.GetUnicodeCategory(character)
            is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        && !Joiners.EnumerateRunes().Contains(character);

    /// <summary>The name without the characters that take no space of their own, are blank or are unassigned.</summary>
    static string Visible(string name) => string.Concat(name.EnumerateRunes().Where(character =>
        Rune.GetUnicodeCategory(character) is not (UnicodeCategory.Format or UnicodeCategory.NonSpacingMark or UnicodeCategory.OtherNotAssigned)
        && !Blanks.EnumerateRunes().Contains(character))).Trim();
}
