using Gridora.Core;
using Varnu.Teams;

namespace Gridora.Rewards;

/// <summary>What league, cup and career rewards have in common. An empty record has no league id.</summary>
public abstract class CompetitionRewardData(string rewardId, string? leagueId, IEnumerable<RewardResource>? lines) : BaseData
{
    public string RewardId => rewardId;

    public string LeagueId { get; } = leagueId ?? "";

    public string TeamId { get; protected init; } = "";

    public string TeamName { get; protected init; } = "";

    public TeamLogo? TeamLogo { get; protected init; }

    public IReadOnlyList<(string ProductId, uint Amount)> Rewards { get; } = [.. (lines ?? []).Select(line => (line.ProductId, line.Amount))];

    /// <summary>Tells apart rewards of the same id and league.</summary>
    protected virtual string Discriminator => "";

    public override bool Equals(object? other) =>
        other is CompetitionRewardData reward && reward.GetType() == GetType()
        && (reward.RewardId, reward.LeagueId, reward.Discriminator) == (RewardId, LeagueId, Discriminator);

    public override int GetHashCode() => HashCode.Combine(RewardId, LeagueId, Discriminator);
}
