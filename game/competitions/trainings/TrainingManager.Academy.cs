using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Tutorial;

namespace Gridora.Competitions;

/// <summary>
/// The academy trainings, in which a new player learns the game. They are played locally against a scripted leaderboard, without
/// the server. Each belongs to a phase of the tutorial.
/// </summary>
public sealed partial class TrainingManager
{
    readonly HashSet<int> completedTrainings = [];
    int lastTutorialStepIdx;

    /// <summary>Raised when the academy's leaderboard changes.</summary>
    public event Action<BattleEventUserUpdateData>? OnTrainingTutorialRankUpdate;

    /// <summary>The phase of the training being played.</summary>
    public int GetCurrentTrainingTutorialMatchId { get; private set; }

    /// <summary>The one-based number of the next training to play.</summary>
    public int GetCurrentMatchItemIndex { get; private set; } = 1;

    static TrainingTutorialSettings Academy => Databases.GetSetting<TrainingTutorialSettings>();

    static int FirstPhase => Academy.TrainingMatches[0].PhaseId;

    static int ActiveStep => Managers.Get<GR_TutorialManager>()?.ActiveStepIdx ?? 0;

    /// <summary>Sets up the training of a phase and adds the player to its scripted leaderboard.</summary>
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

    /// <summary>Adds the yards that the player gained in the current tutorial step. Each step counts once.</summary>
    public void OnTrainingTutorialProgression(uint yards)
    {
        if (ActiveStep == lastTutorialStepIdx || GetUserData() is not { } own)
            return;
        lastTutorialStepIdx = ActiveStep;
        own.Score += yards;
        RankAcademy();
        userDeltaScore = own.Score - previousUserScore;
        previousUserScore = own.Score;
        // Every entry from the player's place downwards has moved.
        var moved = rankedUsers.Select((user, i) => (Place: i + 1, User: user)).Where(entry => entry.Place >= GetUserRank).Reverse();
        OnTrainingTutorialRankUpdate?.Invoke(new(own.Id, own.Score, [.. moved]));
    }

    /// <summary>Resumes the academy from the progress stored in the player's profile.</summary>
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

    /// <summary>The zero-based index of the training being played.</summary>
    public int GetNormalizedTrainingTutorialIdx() => Math.Max(0, GetCurrentTrainingTutorialMatchId - FirstPhase);

    public static string GetTrainingRomanNumber(int phase) => GrammaticalUtils.ConvertToRomanFormula(phase - FirstPhase + 1);

    public void ResetDeltaScoreInTutorial() => userDeltaScore = 0;

    /// <summary>Adds the yards of the steps that were played in an earlier session.</summary>
    uint ComputeUserScore(uint score)
    {
        var played = ConfigurationManager.Handler<TrainingFtueReader>().GetSteps(GetCurrentTrainingTutorialMatchId).TakeWhile(step => step.Id != ActiveStep);
        return score + (uint)played.Sum(step => step.DeltaYards);
    }

    /// <summary>Sorts the leaderboard. The player wins ties.</summary>
    void RankAcademy()
    {
        var ranked = rankedUsers.OrderByDescending(user => user.Score).ThenByDescending(user => user.IsOwn).ToList();
        rankedUsers.Clear();
        rankedUsers.AddRange(ranked);
        GetUserRank = (uint)ranked.FindIndex(user => user.IsOwn) + 1;
    }
}
