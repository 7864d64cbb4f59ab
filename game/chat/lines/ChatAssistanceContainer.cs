namespace Gridora.Chat;

/// <summary>The play that a help request refers to. The logo names are shown once the match is over.</summary>
public record struct ChatAssistanceContainer(
    string? LeagueId, string? MatchId, string? ActionId, string? LeftTeamLogoName = null, string? RightTeamLogoName = null);
