namespace Gridora.Login;

/// <summary>The social network's record of the logged-in user.</summary>
public sealed record UserDetails(string Name, string Gender, string Birthday, string Email, IReadOnlyDictionary<string, int> AgeRange)
{
    public const string UNKNOWN = "unknown";

    public static UserDetails NullObject { get; } = new(UNKNOWN, UNKNOWN, UNKNOWN, UNKNOWN, new Dictionary<string, int>());
}
