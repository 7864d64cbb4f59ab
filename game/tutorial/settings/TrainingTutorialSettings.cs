using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>The academy trainings. They are numbered relative to the first one's phase.</summary>
public sealed class TrainingTutorialSettings : Asset
{
    public List<TrainingTutorialMatchSettings> TrainingMatches =
    [
        new(3, 40,
            [new("Mika", 320), new("Rosa", 260), new("Bram", 215), new("Yuna", 180), new("Otis", 140), new("Leila", 105), new("Finn", 70), new("Ada", 45), new("Theo", 20)])
            { Step = TutorialStepName.MainPageAcademy1, Rewards = [new("xp", 70)] },
        new(4, 60,
            [new("Ines", 380), new("Kofi", 310), new("Vera", 255), new("Milo", 205), new("Sana", 165), new("Emil", 125), new("June", 90), new("Rafa", 55), new("Nora", 30)])
            { Step = TutorialStepName.MainPageAcademy2, Rewards = [new("xp", 300)] },
        new(5, 80,
            [new("Zoe", 450), new("Ivan", 370), new("Mei", 300), new("Hugo", 245), new("Tara", 195), new("Joel", 150), new("Lina", 110), new("Omar", 70), new("Pia", 40)])
            { Step = TutorialStepName.MainPageAcademy3, Rewards = [new("xp", 700)] },
    ];

    /// <summary>Opponents while the player has no real ones.</summary>
    public List<TutorialTeamSettings> FakeTeams =
        [new("tutorialQuarryAnvils", "Quarry Anvils", 5), new("tutorialHarbourFoxes", "Harbour Foxes", 11), new("tutorialRidgeOwls", "Ridge Owls", 18)];

    /// <summary>What the level-ups of both variants pay. The server pays the same for every level.</summary>
    public List<TrainingTutorialLevelUpSettings> LevelUpSettings = [.. Enumerable.Range(2, 5).Select(level => new TrainingTutorialLevelUpSettings(level, 10, 2))];

    public TrainingTutorialHelmetNotificationSettings HelmetNotification = new("Bram");

    public TrainingTutorialMatchSettings? GetAcademyTutorialMatchSettings(int phase) => TrainingMatches.Find(match => match.PhaseId == phase);

    public TrainingTutorialLevelUpSettings? GetTrainingTutorialLevelUpSettings(int level) => LevelUpSettings.Find(entry => entry.Level == level);
}

/// <summary>An academy training: the player's starting yards, and nine rivals to overtake.</summary>
public sealed class TrainingTutorialMatchSettings(int phase, uint score, TrainingTutorialPlayerSettings[] players)
{
    public int PhaseId => phase;

    public uint UserScore => score;

    public IReadOnlyList<TrainingTutorialPlayerSettings> Players => players;

    /// <summary>The step in which the training's row on the home page is highlighted.</summary>
    public TutorialStepName Step { get; init; }

    /// <summary>Must complete a level. The server pays them by the sheet "ftueRewards".</summary>
    public IReadOnlyList<TrainingTutorialMatchRewardSettings> Rewards { get; init; } = [];
}

/// <summary>A scripted rival. The name is also the rival's id.</summary>
public sealed record TrainingTutorialPlayerSettings(string DisplayName, uint Score);

public sealed record TrainingTutorialMatchRewardSettings(string ProductId, int Amount);

/// <summary>Who takes a helmet from the player in the academy.</summary>
public sealed record TrainingTutorialHelmetNotificationSettings(string PlayerName);

public sealed record TrainingTutorialLevelUpSettings(int Level, uint Energy, uint HardCurrency);
