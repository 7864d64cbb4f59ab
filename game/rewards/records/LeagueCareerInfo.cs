namespace Gridora.Rewards;

/// <summary>One league or cup of a finished season. <paramref name="League"/> is the key of its configuration.</summary>
public readonly record struct LeagueCareerInfo(string League, string Division, int Position, bool HasWonTrophy);
