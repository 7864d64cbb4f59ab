using Gridora.Core;

namespace Gridora.Teams;

/// <summary>Checks a team name before it is sent to the server.</summary>
public static class TeamNameRules
{
    const int MaxDigits = 4;
    const int MaxSpaces = 1;

    /// <summary>The text that explains what is wrong, and the value of its placeholder.</summary>
    public sealed record Error([Names(NamesAttribute.Text)] string TextId, int Limit = 0);

    public static string Clean(string name) => name.TrimEnd().Replace("  ", " ");

    /// <summary>Returns null for a valid name.</summary>
    public static Error? Check(string cleanName)
    {
        var settings = Databases.GetSetting<GenericSettings>();
        return cleanName.Count(char.IsDigit) > MaxDigits ? new("team_create_error_too_many_digits")
            : cleanName.Count(char.IsWhiteSpace) > MaxSpaces ? new("team_create_error_too_many_whitespaces")
            : cleanName.Length < settings.MinTeamNameLenght ? new("team_create_error_too_short", settings.MinTeamNameLenght)
            : cleanName.Length > settings.MaxTeamNameLenght ? new("team_create_error_too_long", settings.MaxTeamNameLenght)
            : settings.ProfanityFilters.Exists(word => cleanName.Contains(word, StringComparison.OrdinalIgnoreCase)) ? new("team_create_error_generic")
            : null;
    }
}
