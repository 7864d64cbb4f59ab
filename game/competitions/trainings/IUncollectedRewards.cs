namespace Gridora.Competitions;

/// <summary>The reason for a training reward.</summary>
public enum TrainingRewardType
{
    TierClosed,
    EventClosed,
    TierPassed,
}

public sealed record TrainingRewardData(string EventId, TrainingRewardType Type, uint Rank, uint Tier, uint ExpMultiplierPercentage);

/// <summary>The uncollected rewards of matches and trainings. Implemented by the rewards manager.</summary>
public interface IUncollectedRewards
{
    /// <summary>Raised with the match id.</summary>
    Action<string>? OnMatchRewardUpdated { get; set; }

    Action<TrainingRewardData>? OnTrainingRewardUpdated { get; set; }

    bool HasMatchRewards(string matchId);

    /// <summary>Returns the uncollected reward of a finished training, if any.</summary>
    TrainingRewardData? GetTrainingEventClosedReward(string eventId);
}
