using Gridora.Analytics;
using Gridora.Competitions;
using Gridora.Core;
using static Gridora.Rewards.TrainingRewardData.RewardType;

namespace Gridora.Rewards;

// Training rewards. Of the two tier kinds only the latest is kept.
public abstract partial class RewardsManager
{
    readonly List<TrainingRewardData> trainingRewards = [];
    readonly List<TrainingRewardData> uncollectedTrainingRewards = [];
    readonly List<TrainingData> uncollectedTrainingData = [];
    TrainingRewardData? trainingTierClosedRewardData;
    TrainingRewardData? trainingTierPassedRewardData;
    string selectedEventId = "";

    public TrainingRewardData? GetTrainingTierClosedReward() => trainingTierClosedRewardData;

    public TrainingRewardData? GetTrainingTierPassedReward() => trainingTierPassedRewardData;

    public TrainingRewardData? GetTrainingEventClosedReward(string eventId) =>
        trainingRewards.Concat(uncollectedTrainingRewards).FirstOrDefault(reward => reward.EventId == eventId);

    /// <summary>Chooses the training whose reward the training reward popup shows.</summary>
    public void SelectTrainingReward(string eventId) => selectedEventId = eventId;

    public virtual TrainingRewardData? GetSelectedTrainingReward() => GetTrainingEventClosedReward(selectedEventId);

    /// <summary>The closed trainings with a reward that the training manager does not list, newest first.</summary>
    public List<TrainingData> GetUncollectedTrainingData() => RemoveDuplicateTrainings(NewestFirst(uncollectedTrainingData));

    public TrainingData? GetUncollectedTrainingDataById(string eventId) => uncollectedTrainingData.Find(training => training.Id == eventId);

    /// <summary>Removes a paid reward and, if it is a training's final one, updates the training's row.</summary>
    void CompleteTrainingReward(TrainingRewardData reward)
    {
        if (reward.Type == EventClosed)
            GR_Analytics.Instance?.OnTrainingRewardCollected(reward);
        else if (reward.Type == TierClosed)
            GR_Analytics.Instance?.OnTrainingTierRewardCollected();
        RemoveCollectedTrainingRewardFromList(reward.Id);
        if (reward.Type != EventClosed)
            return;
        var trainings = Managers.Get<TrainingManager>();
        trainings?.GetTraining(reward.EventId)?.SetRewardAsCollected();
        GetUncollectedTrainingDataById(reward.EventId)?.SetRewardAsCollected();
        trainings?.CollectTrainingReward(reward.EventId);
    }

    public void RemoveCollectedTrainingRewardFromList(string rewardId)
    {
        if (trainingTierClosedRewardData?.Id == rewardId)
            trainingTierClosedRewardData = null;
        if (trainingTierPassedRewardData?.Id == rewardId)
            trainingTierPassedRewardData = null;
        RemoveCollected(trainingRewards, uncollectedTrainingRewards, reward => reward.Id == rewardId);
    }

    /// <summary>The final reward includes those that were not collected.</summary>
    void RemoveTierRewards() => trainingTierClosedRewardData = trainingTierPassedRewardData = null;

    void AddPushedTraining(TrainingRewardData reward)
    {
        if (reward.Type == TierClosed)
            trainingTierClosedRewardData = reward;
        else if (reward.Type == TierPassed)
            trainingTierPassedRewardData = reward;
        else
        {
            RemoveTierRewards();
            AddOnce(uncollectedTrainingData, new TrainingData(reward));
            AddOnce(trainingRewards, reward);
        }

        OnTrainingRewardUpdated?.Invoke(reward);
    }

    void AddFetchedTraining(TrainingRewardData reward)
    {
        if (reward.Type == TierPassed)
            trainingTierPassedRewardData = reward;
        else if (reward.Type == EventClosed)
        {
            if (trainingTierClosedRewardData?.EventId == reward.EventId || trainingTierPassedRewardData?.EventId == reward.EventId)
                RemoveTierRewards();
            AddOnce(uncollectedTrainingData, new TrainingData(reward));
            AddOnce(uncollectedTrainingRewards, reward);
        }
    }

    /// <summary>A listed training offers its reward in its own row, but only until the next training replaces it.</summary>
    static List<TrainingData> RemoveDuplicateTrainings(List<TrainingData> trainings) =>
        trainings.FindAll(training => Managers.Get<TrainingManager>()?.GetTraining(training.Id) is null);
}
