namespace Gridora.Competitions;

/// <summary>The league type in the configuration, not to be confused with the protocol's league and match types.</summary>
public enum LeagueType
{
    league,
    bowl,
    ranking,
}
