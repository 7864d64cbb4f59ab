namespace Gridora.Teams;

/// <summary><see cref="Trophies"/> is null if the server has never reported on the player.</summary>
public sealed record PlayerTrophies(string PlayerId, List<UserTrophyData>? Trophies);
