namespace Gridora.Server;

/// <summary>A collected reward held season points. They belong to the season in which they were earned, not to the wallet.</summary>
sealed record SeasonPointsCollected(Player Player, string SeasonId, int Points) : WorldEvent;
