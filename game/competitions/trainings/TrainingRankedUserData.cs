using Gridora.Player;
using Gridora.Ui;
using Varnu.BattleEvents;

namespace Gridora.Competitions;

/// <summary>A player on a training's leaderboard.</summary>
public sealed class TrainingRankedUserData(string id, uint score, uint tier, string displayName) : ListItemData
{
    public TrainingRankedUserData(EventBoard.Types.RankItem item) : this(item.UserId, item.TotalScore, item.Tier, item.DisplayName) { }

    public string Id => id;

    /// <summary>In yards.</summary>
    public uint Score { get; set; } = score;

    public uint Tier => tier;

    /// <summary>For the local player this is the current name, even if the server still has an older one.</summary>
    public string DisplayName => IsOwn ? PlayerData.UserInfo.DisplayName : displayName;

    public bool IsOwn => id.Length > 0 && id == PlayerData.UserInfo.UserId;
}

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

/// <summary>A leaderboard separator that names a stadium.</summary>
public sealed class TrainingStadiumLeaderboardData(bool isAboveUserRank, string stadiumRank) : ListItemData
{
    public bool IsAboveUserRank => isAboveUserRank;

    public string StadiumRank => stadiumRank;
}
