using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>The academy trainings. They are numbered relative to the first one's phase.</summary>
public sealed class TrainingTutorialSettings : Asset
{
    public List<TrainingTutorialMatchSettings> TrainingMatches =
    [
        new(3, 40, [("Mika", 320), ("Rosa", 260), ("Bram", 215), ("Yuna", 180), ("Otis", 140), ("Leila", 105), ("Finn", 70), ("Ada", 45), ("Theo", 20)])
            { Step = TutorialStepName.MainPageAcademy1, Rewards = [("xp", 70)] },
        new(4, 60, [("Ines", 380), ("Kofi", 310), ("Vera", 255), ("Milo", 205), ("Sana", 165), ("Emil", 125), ("June", 90), ("Rafa", 55), ("Nora", 30)])
            { Step = TutorialStepName.MainPageAcademy2, Rewards = [("xp", 300)] },
        new(5, 80, [("Zoe", 450), ("Ivan", 370), ("Mei", 300), ("Hugo", 245), ("Tara", 195), ("Joel", 150), ("Lina", 110), ("Omar", 70), ("Pia", 40)])
            { Step = TutorialStepName.MainPageAcademy3, Rewards = [("xp", 700)] },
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
public sealed class TrainingTutorialMatchSettings(int phase, uint score, (string DisplayName, uint Score)[] players)
{
    public int PhaseId => phase;

    public uint UserScore => score;

    public IReadOnlyList<(string DisplayName, uint Score)> Players => players;

    /// <summary>The step in which the training's row on the home page is highlighted.</summary>
    public TutorialStepName Step { get; init; }

    /// <summary>Must complete a level. The server pays them by the sheet "ftueRewards".</summary>
    public IReadOnlyList<(string ProductId, int Amount)> Rewards { get; init; } = [];
}

/// <summary>Who takes a helmet from the player in the academy.</summary>
public sealed record TrainingTutorialHelmetNotificationSettings(string PlayerName);

public sealed record TrainingTutorialLevelUpSettings(int Level, uint Energy, uint HardCurrency);
