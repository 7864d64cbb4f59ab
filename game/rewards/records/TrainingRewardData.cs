using Gridora.Core;
using Gridora.SeasonPass;
using WireType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Rewards;

/// <summary>The reward for a closed training, a closed tier or passed tiers.</summary>
public sealed class TrainingRewardData(TrainingRewards? message, string rewardId) : BaseData
{
    public enum RewardType { TierClosed, EventClosed, TierPassed }

    public string Id => rewardId;

    public string EventId { get; } = message?.EventId ?? "";

    public RewardType Type { get; } = message?.RewardType switch
    {
        WireType.EventClosed => RewardType.EventClosed,
        WireType.TierPassed => RewardType.TierPassed,
        _ => RewardType.TierClosed,
    };

    public uint Score { get; } = message?.Result?.Score ?? 0;

    public uint Tier { get; } = message is null ? 0 : Math.Max(1, message.Result?.Tier ?? 0);

    /// <summary>The place on the leaderboard.</summary>
    public uint Rank { get; } = message is null ? 0 : Math.Max(1, message.Result?.PositionInBoard ?? 0);

    /// <summary>The season in which the reward was earned; empty if none was running.</summary>
    public string PassId { get; } = message?.SeasonId ?? "";

    public uint ExpMultiplierPercentage { get; } = message?.ExpMultiplierPercentage ?? 0;

    public IReadOnlyList<(string ProductId, uint Amount)> Rewards { get; } =
    [
        .. (message?.Rewards ?? []).Where(line => line.ProductId.Length > 0 && line.Amount > 0).Select(line => (line.ProductId, line.Amount)),
    ];

    /// <summary>The sum of the lines of one product.</summary>
    public uint AmountOf(Product product) => (uint)Rewards.Where(line => line.ProductId.ConvertToProduct() == product).Sum(line => line.Amount);

    /// <summary>Whether the reward's season points count now.</summary>
    public bool HasValidPassPoints() => GR_SeasonManager.Get()?.CountsPointsOf(PassId) == true;

    public override bool Equals(object? other) => other is TrainingRewardData reward && (reward.EventId, reward.Id) == (EventId, Id);

    public override int GetHashCode() => HashCode.Combine(EventId, Id);
}
