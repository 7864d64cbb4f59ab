/*
 * Builds sample screens of the training's play page and ranking from fake server messages. Open
 * offers a training, sends a subscription reply with a generated board and closing times, and
 * returns the play page; other tests use it too, together with Board and SendScoreboard. The
 * academy sample takes another way, through tutorial nodes and a new player's profile.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.BattleEvents;

namespace Gridora.Tests.Competitions;

sealed class TrainingSamples : ScreenSamples
{
    /// <summary>
    /// Board goes through the names again after the last one, so display names repeat among the
    /// forty players while the ids stay distinct.
    /// </summary>
    static readonly string[] names = ["Halden", "Yusra", "Bex", "Rourke", "Ines", "Odalys", "Tarik", "Wren", "Kofi", "Mirelle", "Dune", "Ash", "Pavel"];

    public override IEnumerable<ScreenSample> Samples =>
    [
        new(nameof(UISlotsPage) + "Training", () => Open(13, 60, 767, 767, 900)),
        new(nameof(UISlotsPage) + "TrainingClosing", () => Open(28, 9, 100, 200, 300)),
        new(nameof(UISlotsPage) + "TrainingAcademy", OpenAcademy),
        new(nameof(UITrainingRankPopup), () =>
        {
            Open(13, 60, 767, 767, 900);
            UIWrapper.OpenPopup<UITrainingRankPopup>();
            // The ranking gets its rows from this message, which is sent after the popup opens, as
            // the reply to its request would be.
            SendScoreboard(13);
        }),
    ];

    /// <summary>Forty players in four tiers, with the local player at the given place.</summary>
    public static List<EventBoard.Types.RankItem> Board(int ownPlace) =>
    [
        .. Enumerable.Range(1, 40).Select(place => new EventBoard.Types.RankItem
        {
            UserId = place == ownPlace ? FakeServer.Juno.Id : $"rival {place}",
            DisplayName = names[(place - 1) % names.Length],
            TotalScore = (uint)(41 - place) * 53,
            Tier = (uint)(4 - (place - 1) / 10),
            Rewards = { Prize("season_track_points", 310 - place * 7), Prize(place <= 3 ? "hard_currency" : "energy", 62 - place) },
        }),
    ];

    /// <summary>Opens the play screen of a live training whose tiers close in the given numbers of seconds.</summary>
    public static UISlotsPage Open(int ownPlace, params double[] closings)
    {
        FakeSeason.Session(FakeSeason.Own);
        // The training started a moment ago. Its tier count matches the four tiers that Board
        // creates.
        var training = FakeTrainings.Training(FakeTrainings.Camp, -1);
        (training.TiersCount, training.Schedule.DurationInSeconds) = (4, 900);
        FakeTrainings.Offer(training);
        // The rows are in order of place, so the player's row has the index ownPlace - 1. Place 13
        // gets (41 - 13) * 53 = 1484 yards, tier 4 - 12 / 10 = 3 and 62 - 13 = 49 energy.
        var board = Board(ownPlace);
        var status = new EventStatus
        {
            UserEventResult = new() { PositionInBoard = (uint)ownPlace, Tier = board[ownPlace - 1].Tier },
            EventBoard = new() { RankItems = { board } },
            TiersEndingDates = { closings.Select(seconds => FakeSeason.At(seconds)) },
        };
        // The reply names the training offered above, so the offer has to come first. Without
        // closings it carries an empty list of dates.
        FakeServer.Send<SubscribeEventMessage>(new() { SubscribeEventResponse = new() { EventId = FakeTrainings.Camp, Status = status } });
        UITrainingMatchItem.Open(Managers.Get<TrainingManager>()!.GetTraining()!);
        return (UISlotsPage)UIWrapper.CurrentPage!;
    }

    public static void SendScoreboard(int ownPlace) =>
        FakeServer.Send<TrainingLeaderboardMessage>(new() { EventScoreboardResponse = new() { Scoreboard = new() { RankItems = { Board(ownPlace) } } } });

    static void OpenAcademy()
    {
        // The tutorial step and phase are added before the session starts, so they are in place
        // when the profile marks the player as new.
        var phase = Managers.Get<GR_TutorialManager>()!.Node.Child("Academy");
        phase.Child("Spinning").Add<VXTutorialStep>().Name = TutorialStepName.AcademySlotting;
        phase.Add<VXTutorialPhase>().IsNormalMatchTutorial = true;
        var player = FakeServer.Juno;
        player.Profile.Fields["is_ftue"] = new() { BoolValue = true };
        player.Profile.Fields["ftue_phase"] = FakeServer.Number(1);
        FakeServer.Session(player);
        var trainings = Managers.Get<TrainingManager>()!;
        trainings.SetCurrentTrainingTutorialMatchId(4);
        UITrainingMatchItem.Open(trainings.GetTraining()!);
    }

    static EventReward Prize(string product, int amount) => new() { ProductId = product, Amount = (uint)amount };
}
