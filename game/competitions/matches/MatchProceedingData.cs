namespace Gridora.Competitions;

/// <summary>The number of a match's plays that each team leads.</summary>
public sealed record MatchProceedingData(string Id, uint FirstTeamInTheLead, uint SecondTeamInTheLead)
{
    public uint Sum => FirstTeamInTheLead + SecondTeamInTheLead;
}
