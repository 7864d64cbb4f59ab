using Gridora.Core;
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

    public override bool HasStarted => true;

    public override bool HasFinished => true;

    public override bool IsLive => false;

    public override bool IsWatchable => true;

    public void SetRewardAsCollected() => IsRewardCollected = true;
}
