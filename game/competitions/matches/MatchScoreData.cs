using Gridora.Core;
using Gridora.Player;
using Gridora.Rewards;
using Wire = Varnu.Tournaments;

namespace Gridora.Competitions;

/// <summary>A finished match with its final score.</summary>
public sealed class MatchScoreData : MatchData
{
    public MatchScoreData(Wire.Match match, MatchScore score) : base(match) => Score = score;

    public MatchScoreData(MatchData match, MatchScore score) : base(match) => Score = score;

    public MatchScore Score { get; }

    public bool IsRewardCollected { get; private set; }

    /// <summary>Whether a reward for this match waits to be collected.</summary>
    public bool CanShowReward => !IsRewardCollected && Managers.Get<RewardsManager>()?.HasMatchRewards(Id) == true;

    /// <summary>The player's team at the time of the match, if known from a reward.</summary>
    public string UserTeamId { get; set; } = "";

    /// <summary>The player's team at the time of the match. Without a reward that names it, the current one.</summary>
    public string OwnTeamId =>
        UserTeamId.Length > 0 ? UserTeamId
        : Managers.Get<RewardsManager>()?.GetUncollectedMatch(Id) is MatchScoreData { UserTeamId: { Length: > 0 } team } ? team
        : PlayerData.UserInfo.TeamId;

    public override bool HasStarted => true;

    public override bool HasFinished => true;

    public override bool IsLive => false;

    public override bool IsWatchable => true;

    public void SetRewardAsCollected() => IsRewardCollected = true;
}
