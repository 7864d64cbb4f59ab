using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Varnu.Teams;
using LineType = Gridora.MatchRewards.Types.Reward.Types.Type;

namespace Gridora.Tutorial;

/// <summary>Settings of the short tutorial variant's match.</summary>
public sealed class TutorialSettings : Asset
{
    public TutorialMatchSettings TutorialMatch = new();

    /// <summary>The lines of the match's reward. The first is the experience that the tutorial grants.</summary>
    public List<TutorialMatchRewardsSettings> MatchRewards = [new("tutorialMatchReward", "xp", 80, LineType.GameWin)];

    /// <summary>
    /// The scripted spins, in order. The last one is the throw that wins the play. The server pays their sum and the match's
    /// reward by the sheet "ftueRewards".
    /// </summary>
    public List<TutorialSlotsSettings> SlotsSettings =
    [
        new("progression", false, "energy_1", 14, 0, 0, NeedsTooltip: true),
        new("experience_1", true, "", 20, 0, 0, NeedsTooltip: true),
        new("energy_1", true, "", 8, 0, 0, NeedsTooltip: true),
        new("progression", true, "", 45, 0, 0, NeedsTooltip: false),
        new("defence", true, "", 1, 0, 0, NeedsTooltip: true),
        new("experience_1", false, "gift", 10, 0, 0, NeedsTooltip: false),
        new("hard_currency", true, "", 2, 0, 0, NeedsTooltip: true),
        new("energy_1", false, "attack", 4, 0, 0, NeedsTooltip: false),
        new("progression", false, "defence", 20, 0, 0, NeedsTooltip: false),
        new("attack", true, "", 0, 20, 60, NeedsTooltip: true),
    ];
}

/// <summary>One scripted spin: two cards of <paramref name="ProductId"/>, and a third of the same product unless another is named.</summary>
public sealed record TutorialSlotsSettings(
    string ProductId, bool IsTripleCombo, string LastCardProductId, uint Quantity, uint MinigameExperience, uint MinigameProgression, bool NeedsTooltip);

public sealed record TutorialMatchRewardsSettings(string Id, string ProductId, int Quantity, LineType Type);

public sealed class TutorialMatchSettings
{
    public const string MatchId = "tutorialMatch";

    /// <summary>What the clock shows before the first spin.</summary>
    public const int PlaySeconds = 300;

    /// <summary>The newest first: the player owns the last play of the match.</summary>
    public TutorialActionSettings[] Actions =
    [
        new(TutorialActionSettings.PlayerActionId, [0, 24, 12], [60, 45, 20], IsPlayerOwner: true),
        .. Enumerable.Range(1, 10).Select(number => new TutorialActionSettings($"tutorialPlay{number}", [], [], IsPlayerOwner: false)),
    ];

    public TutorialTeamSettings PlayerTeam = new("userTutorialTeam", "Angel Wing", 0) { Players = ["Ines", "Okoro", "Noah", "Pell", "Mara"] };
    public TutorialTeamSettings OtherTeam = new("tutorialTeam", "Quarry Anvils", 5) { Players = ["Brask", "Tilda", "Yuri", "Vera", "Lasse"] };
    public TutorialActionResultSettings Results = new("td_n_2_points", 14, 13, "narration_run_setup_1", "narration_two_points_1", 8);

    public TutorialActionSettings? GetPlayerAction() => Array.Find(Actions, action => action.Id == TutorialActionSettings.PlayerActionId);

    /// <summary>The scripted team, under the id, name and crest of the joined team if there is one.</summary>
    public TutorialTeamSettings GetPlayerTeam() =>
        Managers.Get<TeamsManager>()?.JoinedTeam is { } team ? PlayerTeam with { Id = team.Id, Name = team.Name, LogoIdx = team.Logo?.Bg ?? 0 } : PlayerTeam;
}

/// <summary>A scripted play, with the yards of each side's contributors.</summary>
public sealed record TutorialActionSettings(string Id, uint[] PlayerTeamScore, uint[] OtherTeamScore, bool IsPlayerOwner)
{
    public const string PlayerActionId = "tutorialAction";

    public static uint GetTotalTeamScore(uint[] scores) => (uint)scores.Sum(score => score);

    public uint GetTotalPlayerTeamScore() => GetTotalTeamScore(PlayerTeamScore);

    public uint GetTotalOtherScore() => GetTotalTeamScore(OtherTeamScore);
}

/// <summary>How the player's play ends: its scoring key, the final score with the player's team first, its narration and its points.</summary>
public sealed record TutorialActionResultSettings(string ActionResult, uint Team1Score, uint Team2Score, string SetupId, string ConversionId, uint Points);

/// <summary>A team that exists only in the tutorial.</summary>
public sealed record TutorialTeamSettings(string Id, string Name, uint LogoIdx)
{
    /// <summary>The names of its scripted players, which are also their ids.</summary>
    public string[] Players { get; init; } = [];

    public Team ToTeam() => new() { Id = Id, Name = Name, Logo = new() { Bg = LogoIdx } };
}
