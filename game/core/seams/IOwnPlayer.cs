namespace Gridora.Core;

/// <summary>What the core has to know of the player. The player's state installs itself as the service.</summary>
public interface IOwnPlayer
{
    string? UserId { get; }

    string? DisplayName { get; }

    /// <summary>Empty for a player without a team.</summary>
    string? TeamId { get; }

    /// <summary>As the server writes it, for example "US".</summary>
    string? CountryCode { get; }
}
