namespace Gridora.Server;

/// <summary>What players and clubs may call themselves.</summary>
static class Names
{
    /// <summary>They could pass for the game itself.</summary>
    static readonly string[] Reserved = ["admin", "gridora", "moderator"];

    public static bool IsForPlayer(string name) => IsPlain(name, 1, 24);

    /// <summary>No two clubs share one.</summary>
    public static bool IsForClub(World world, string name, Club? club = null) =>
        IsPlain(name, 3, 20) && !world.Records.All<Club>().Any(other => other != club && other.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    public static bool IsDescription(string text) => text.Length <= 300 && !text.Any(letter => char.IsControl(letter) && letter != '\n');

    static bool IsPlain(string name, int shortest, int longest) =>
        name.Length >= shortest && name.Length <= longest
        && !name.Any(char.IsControl)
        && !Reserved.Contains(name, StringComparer.OrdinalIgnoreCase);
}
