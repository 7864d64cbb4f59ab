using Gridora.Core;
using Gridora.Rewards;
using Gridora.Ui;
using Varnu.BattleEvents;

namespace Gridora.Competitions;

/// <summary>
/// A training camp: a timed event in which all players climb one leaderboard, divided into tiers (stadiums). Also represents a
/// finished training with an uncollected reward.
/// </summary>
public sealed class TrainingData : ListItemData
{
    public TrainingData(Event training)
    {
        Id = training.EventId;
        EventType = training.EventType;
        StartDate = DateTimeUtils.ConvertFromIso(training.Schedule?.Time);
        DurationInSeconds = training.Schedule?.DurationInSeconds ?? 0;
        TiersCount = training.TiersCount;
        ExpMultiplierPercentage = training.ExpMultiplierPercentage;
        IsOpen = training.IsOpen;
    }

    public TrainingData(TrainingRewardData reward)
    {
        Id = reward.EventId;
        Reward = reward;
        ExpMultiplierPercentage = reward.ExpMultiplierPercentage;
    }

    public string Id { get; }

    public string EventType { get; } = "";

    public DateTime StartDate { get; }

    public long DurationInSeconds { get; }

    public uint TiersCount { get; }

    /// <summary>100 means no bonus.</summary>
    public uint ExpMultiplierPercentage { get; }

    /// <summary>Set only for a finished training.</summary>
    public TrainingRewardData? Reward { get; }

    public bool IsRewardCollected { get; private set; }

    /// <summary>Whether the player can still take part.</summary>
    public bool IsOpen { get; set; }

    public bool IsStarted => DateTimeUtils.GetCurrentTime() > StartDate;

    public bool IsEnded => DateTimeUtils.GetCurrentTime() > StartDate.AddSeconds(DurationInSeconds);

    public bool IsLive => IsStarted && !IsEnded;

    public string GetStartTime() => DateTimeUtils.GetTimeAsString(StartDate);

    public void SetRewardAsCollected() => IsRewardCollected = true;

    /// <summary>Compares by id, because each update creates a new object for the same training.</summary>
    public override bool Equals(object? other) => other is TrainingData training && training.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();
}
