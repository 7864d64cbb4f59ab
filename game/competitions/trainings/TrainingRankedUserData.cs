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
