namespace Gridora.Rewards;

/// <summary>The round that a club has won, or the place it has taken, in a cup.</summary>
public sealed class CupRewardData : CompetitionRewardData
{
    public CupRewardData(CupRewards? message = null, string rewardId = "") : base(rewardId, message?.LeagueId, message?.Rewards)
    {
        if (message is null)
            return;
        if (message.Team is { } team)
            (TeamId, TeamName, TeamLogo) = (team.Id, team.Name, team.Logo);
        (Division, MatchId, League) = ($"{message.Division}", message.MatchId, message.League);
        (Position, Qualified) = (message.Position, message.Qualified);
    }

    public string Division { get; } = "";

    public string MatchId { get; } = "";

    /// <summary>The key of the cup's configuration.</summary>
    public string League { get; } = "";

    public bool Qualified { get; }

    public CupRewards.Types.Position Position { get; }

    /// <summary>Identifies the reward in the cup queue.</summary>
    public (string LeagueId, string MatchId) Pair => (LeagueId, MatchId);

    protected override string Discriminator => MatchId;
}
