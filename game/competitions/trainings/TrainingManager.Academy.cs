using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Tutorial;

namespace Gridora.Competitions;

/// <summary>
/// The trainings of the academy, in which a new player learns the game. They are played against a written board, and the
/// server knows nothing of them. Each belongs to a phase of the tutorial.
/// </summary>
public sealed partial class TrainingManager
{
    readonly HashSet<int> completedTrainings = [];
    int lastTutorialStepIdx;

    /// <summary>The board of the academy has changed.</summary>
    public Action<BattleEventUserUpdateData>? OnTrainingTutorialRankUpdate { get; set; }

    /// <summary>The training that is played.</summary>
    public int GetCurrentTrainingTutorialMatchId { get; private set; }

    /// <summary>The number, from 1, of the training to play next.</summary>
    public int GetCurrentMatchItemIndex { get; private set; } = 1;

    static TrainingTutorialSettings Academy => Databases.GetSetting<TrainingTutorialSettings>();

    static int FirstPhase => Academy.TrainingMatches[0].PhaseId;

    static int ActiveStep => Managers.Get<GR_TutorialManager>()?.ActiveStepIdx ?? 0;

    /// <summary>Sets up the training of a phase, with the player among those who were there before.</summary>
    public void SetCurrentTrainingTutorialMatchId(int phase)
    {
        GetCurrentTrainingTutorialMatchId = phase;
        if (Academy.GetAcademyTutorialMatchSettings(phase) is not { } match)
            return;
        trainingData = new TrainingData(new Varnu.BattleEvents.Event
        {
            EventId = $"training{phase}",
            TiersCount = 1,
            IsOpen = true,
            ExpMultiplierPercentage = 100,
            Schedule = new() { Time = DateTimeUtils.GetCurrentTimeIso(), DurationInSeconds = 10000 },
        });
        GetCurrentTier = GetUserTier = 1;
        previousUserScore = ComputeUserScore(match.UserScore);
        rankedUsers.Clear();
        rankedUsers.AddRange(match.Players.Select(player => new TrainingRankedUserData(player.DisplayName, player.Score, 1, player.DisplayName)));
        rankedUsers.Add(new TrainingRankedUserData(PlayerData.UserInfo.UserId, previousUserScore, 1, PlayerData.UserInfo.DisplayName));
        RankAcademy();
    }

    /// <summary>The player has gained yards in the step that the tutorial is at. Each step counts once.</summary>
    public void OnTrainingTutorialProgression(uint yards)
    {
        if (ActiveStep == lastTutorialStepIdx || GetUserData() is not { } own)
            return;
        lastTutorialStepIdx = ActiveStep;
        own.Score += yards;
        RankAcademy();
        userDeltaScore = own.Score - previousUserScore;
        previousUserScore = own.Score;
        // All from the player's place down have moved.
        var moved = rankedUsers.Select((user, i) => (Place: i + 1, User: user)).Where(entry => entry.Place >= GetUserRank).Reverse();
        OnTrainingTutorialRankUpdate?.Invoke(new(own.Id, own.Score, [.. moved]));
    }

    /// <summary>Takes the academy up where the player's record says.</summary>
    public void SetCurrentTrainingTutorialMatchItemIndex(int phase)
    {
        GetCurrentMatchItemIndex = Math.Max(0, phase - FirstPhase + 1) + 1;
        completedTrainings.Clear();
        completedTrainings.UnionWith(Academy.TrainingMatches.Select(match => match.PhaseId).Where(id => id <= phase));
    }

    public void IncreaseCurrentMatchItemIndex() => GetCurrentMatchItemIndex++;

    public void SetTutorialTrainingAsCompleted()
    {
        if (Academy.GetAcademyTutorialMatchSettings(GetCurrentTrainingTutorialMatchId) is not null)
            completedTrainings.Add(GetCurrentTrainingTutorialMatchId);
    }

    public bool IsTutorialTrainingCompleted(int phase) => completedTrainings.Contains(phase);

    /// <summary>The number of the training that is played, from 0.</summary>
    public int GetNormalizedTrainingTutorialIdx() => Math.Max(0, GetCurrentTrainingTutorialMatchId - FirstPhase);

    public static string GetTrainingRomanNumber(int phase) => GrammaticalUtils.ConvertToRomanFormula(phase - FirstPhase + 1);

    public void ResetDeltaScoreInTutorial() => userDeltaScore = 0;

    /// <summary>With the yards of the steps that were played before the game was left.</summary>
    uint ComputeUserScore(uint score)
    {
        var played = ConfigurationManager.Handler<TrainingFtueReader>().GetSteps(GetCurrentTrainingTutorialMatchId).TakeWhile(step => step.Id != ActiveStep);
        return score + (uint)played.Sum(step => step.DeltaYards);
    }

    /// <summary>Who has as many yards as the player stands behind.</summary>
    void RankAcademy()
    {
        var ranked = rankedUsers.OrderByDescending(user => user.Score).ThenByDescending(user => user.IsOwn).ToList();
        rankedUsers.Clear();
        rankedUsers.AddRange(ranked);
        GetUserRank = (uint)ranked.FindIndex(user => user.IsOwn) + 1;
    }
}
