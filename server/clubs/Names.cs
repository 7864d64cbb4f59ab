namespace Gridora.Server;

/// <summary>Validates the names and descriptions that players enter.</summary>
static class Names
{
    /// <summary>Names that could be mistaken for staff.</summary>
    static readonly string[] Reserved = ["admin", "gridora", "moderator"];

    public static bool IsForPlayer(string name) => IsValid(name, 1, 24);

    /// <summary>Club names are unique, ignoring case.</summary>
    /// <param name="club">The club being renamed, which may keep its name.</param>
    public static bool IsForClub(World world, string name, Club? club = null) =>
        IsValid(name, 3, 20)
        && world.Records.Where<Club>(other => other != club && other.Name.Equals(name, StringComparison.OrdinalIgnoreCase)).Count == 0;

    public static bool IsDescription(string text) => text.Length <= 300 && !text.Any(character => char.IsControl(character) && character != '\n');

    static bool IsValid(string name, int minLength, int maxLength) =>
        name.Length >= minLength && name.Length <= maxLength
        && !name.Any(char.IsControl)
        && !Reserved.Contains(name, StringComparer.OrdinalIgnoreCase);
}
