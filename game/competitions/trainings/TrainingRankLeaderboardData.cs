using Gridora.Ui;
using Varnu.BattleEvents;

namespace Gridora.Competitions;

/// <summary>A row of the full leaderboard.</summary>
public sealed class TrainingRankLeaderboardData(EventBoard.Types.RankItem item, int position) : ListItemData
{
    /// <summary>One-based.</summary>
    public int Position => position;

    public TrainingRankedUserData PlayerInfo { get; } = new(item);

    /// <summary>The rewards for this place.</summary>
    public IReadOnlyList<(string ProductId, uint Amount)> Rewards { get; } =
        [.. item.Rewards.Where(reward => reward.Amount > 0).Select(reward => (reward.ProductId, reward.Amount))];
}
