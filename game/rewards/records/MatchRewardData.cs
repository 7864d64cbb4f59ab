using Gridora.Core;
using Gridora.SeasonPass;
using LineType = Gridora.MatchRewards.Types.Reward.Types.Type;

namespace Gridora.Rewards;

/// <summary>One line of a match's reward. All lines of a match share one reward id and are collected together.</summary>
public sealed class MatchRewardData(MatchRewards.Types.Reward line, string matchId, string rewardId, string leagueId, string seasonId) : BaseData
{
    public string ProductId { get; } = line.Resource?.ProductId ?? "";

    public uint Amount { get; } = line.Resource?.Amount ?? 0;

    public LineType RewardType { get; } = line.Type;

    public string MatchId => matchId;

    public string LeagueId => leagueId;

    public string RewardId => rewardId;

    /// <summary>The season in which the line was earned; empty if none was running.</summary>
    public string PassId => seasonId;

    public bool IsDivisionReward => RewardType == LineType.Division;

    public bool IsSeasonPoints => ProductId.ConvertToProduct() == Product.SeasonTrackPoints;

    public string AmountString => $"{Amount}";

    /// <summary>The text id of the line's label; empty for an unknown type.</summary>
    public string RewardName => RewardType switch
    {
        LineType.MatchReward => "reward_match",
        LineType.GameWin => "reward_win",
        LineType.Touchdown or LineType.TouchdownConversion => "reward_touchdown",
        LineType.FieldGoal => "reward_goal",
        LineType.Assist => "reward_assist",
        LineType.Block => "reward_block",
        LineType.Division => "reward_division",
        LineType.Miss => "reward_miss",
        _ => "",
    };

    /// <summary>Whether the line holds season points that count now.</summary>
    public bool HasValidPassPoints() => IsSeasonPoints && Amount != 0 && GR_SeasonManager.Get()?.CountsPointsOf(PassId) == true;

    public override bool Equals(object? other) => other is MatchRewardData reward && reward.Key == Key;

    public override int GetHashCode() => Key.GetHashCode();

    (string, string, string, string, LineType) Key => (RewardId, MatchId, LeagueId, ProductId, RewardType);
}
