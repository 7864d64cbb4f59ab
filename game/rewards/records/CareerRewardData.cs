namespace Gridora.Rewards;

/// <summary>The player's place in one league or cup of a finished season.</summary>
public sealed class CareerRewardData : CompetitionRewardData
{
    public CareerRewardData(CareerRewards? message = null, string rewardId = "") : base(rewardId, message?.LeagueId, message?.Rewards)
    {
        if (message is null)
            return;
        if (message.Team is { } team)
            (TeamId, TeamName, TeamLogo) = (team.Id, team.Name, team.Logo);
        (Division, League) = ($"{message.Division}", message.League);
        (Position, Season) = ((int)message.Position, (int)message.Season);
    }

    public string Division { get; } = "";

    /// <summary>The key of the league's configuration.</summary>
    public string League { get; } = "";

    public int Season { get; }

    public int Position { get; }

    protected override string Discriminator => TeamId;
}
