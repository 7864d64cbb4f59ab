namespace Gridora.Competitions;

/// <summary>Why a training gives something.</summary>
public enum TrainingRewardType
{
    TierClosed,
    EventClosed,
    TierPassed,
}

/// <summary>What a training has left for the player.</summary>
public sealed record TrainingRewardData(string EventId, TrainingRewardType Type, uint Rank, uint Tier, uint ExpMultiplierPercentage);

/// <summary>What matches and trainings have brought and nobody has collected. The manager of the rewards is one.</summary>
public interface IUncollectedRewards
{
    /// <summary>Gets the match's id.</summary>
    Action<string>? OnMatchRewardUpdated { get; set; }

    Action<TrainingRewardData>? OnTrainingRewardUpdated { get; set; }

    bool HasMatchRewards(string matchId);

    /// <summary>What is left of a training that is over.</summary>
    TrainingRewardData? GetTrainingEventClosedReward(string eventId);
}
