namespace Gridora.Rewards;

/// <summary>A club's final place in its league, and its move between divisions. A higher number is a lower division.</summary>
public sealed class LeagueRewardData : CompetitionRewardData
{
    public LeagueRewardData(LeagueRewards? message = null, string rewardId = "") : base(rewardId, message?.LeagueId, message?.Rewards)
    {
        if (message?.Team is { } team)
            (TeamId, TeamName, TeamLogo) = (team.Id, team.Name, team.Logo);
        Position = (int)(message?.Position ?? 0);
        FromDiv = (int)(message?.Division?.From ?? 0);
        ToDiv = (int)(message?.Division?.To ?? 0);
    }

    public int Position { get; }

    public int FromDiv { get; }

    public int ToDiv { get; }
}
