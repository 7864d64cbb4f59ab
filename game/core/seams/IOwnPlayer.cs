namespace Gridora.Core;

/// <summary>The local player, as seen by the core. The player data component registers itself as the implementation.</summary>
public interface IOwnPlayer
{
    string? UserId { get; }

    string? DisplayName { get; }

    /// <summary>Empty for a player without a team.</summary>
    string? TeamId { get; }

    /// <summary>In the server's format, for example "US".</summary>
    string? CountryCode { get; }
}
