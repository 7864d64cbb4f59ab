using Gridora.Core;

namespace Gridora.Rewards;

/// <summary>A row of the match reward popup: up to two lines of one type, with different products.</summary>
public sealed record PairedMatchRewards(MatchRewardData FirstReward, MatchRewardData? SecondReward)
{
    /// <summary>The lines for the row's two columns. The second is always used; it prefers season points, or a division's energy.</summary>
    public (MatchRewardData? First, MatchRewardData Second) Columns =>
        SecondReward is null ? (null, FirstReward)
        : FirstReward.ProductId.ConvertToProduct() == (FirstReward.IsDivisionReward ? Product.Energy : Product.SeasonTrackPoints) ? (SecondReward, FirstReward)
        : (FirstReward, SecondReward);

    /// <summary>One row per type, in the order of the lines. Empty division lines and season points that do not count are left out.</summary>
    public static List<PairedMatchRewards> Pair(IEnumerable<MatchRewardData> lines) =>
    [
        .. lines.Where(line => line is not { IsDivisionReward: true, Amount: 0 } && (!line.IsSeasonPoints || line.HasValidPassPoints()))
            .GroupBy(line => line.RewardType)
            .Select(type => new PairedMatchRewards(type.First(), type.FirstOrDefault(line => line.ProductId != type.First().ProductId))),
    ];
}
