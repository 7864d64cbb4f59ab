/*
 * Plays one training from joining to the announcement of the next, with checkpoints on the way.
 * The steps depend on one another: the spins must bring the player into stadium 2 before the first
 * closing, so that the player outlasts that one and falls at the second. Unlike in other training
 * tests, the bots' next turn is left as it is, so ranks may shift while time passes.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Tests.Session;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Competitions;

/// <summary>A player joins a training, overtakes bots, outlasts a stadium, is knocked out, and finds the next training announced.</summary>
public sealed class TrainingSession : SessionScript
{
    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;

    protected override void Play(GameHost game)
    {
        // The popups for a level-up and for passed stadiums would interrupt the spins.
        game.OnServer(world => world.Records.Get<Gridora.Server.Training>(game.PlayerId).BestTier = 4);
        game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).Level = 9);
        // Kept to recognise at the end that another training has taken over.
        var eventId = Trainings.GetTraining()!.Id;
        game.Checkpoint("home");
        game.Click("training_camp/menu_play");
        var page = game.WaitFor<UISlotsPage>();
        var field = page.training.scrimmage;
        game.Skip(Trainings.GetAllTierCloseDates[0].AddSeconds(-35) - DateTimeUtils.GetCurrentTime());
        game.Checkpoint("joined");
        Assert.Equal((1u, 40), (Trainings.GetUserTier, field.Pins.Count));

        game.Switchboard("spin?outcome=yards_triple");
        game.Click("AttackButton");
        game.PassUntil(() => field.ownPin.CurrentContent.Score == 20);
        // Stadium 2 covers places 21 to 30. Going on to place 27 leaves some room for bots that
        // overtake before the first closing.
        while (Trainings.GetUserTier == 1 || Trainings.GetUserRank > 27)
        {
            game.PassUntil(() => !page.IsSlotsFlowActive);
            game.Switchboard("spin?outcome=yards_triple");
            game.Click("AttackButton");
        }

        game.PassUntil(() => page.training.scoreboard.stadium.Text == "2");
        game.Pass(0.1f);
        game.SaveNumberedPicture("overtaking");
        game.PassUntil(() => page.training.warning.Active, atMost: 35);
        game.Checkpoint("warning");
        // The pins must stand in the same order as the ranked users, with equal scores.
        Assert.Equal(Trainings.GetRankedUsers().Select(user => (user.Id, user.Score)), field.Pins.Select(pin => (pin.CurrentContent.PlayerId, pin.CurrentContent.Score)));

        game.Click("training_ranks");
        var ranks = game.WaitFor<UITrainingRankPopup>();
        game.PassUntil(() => ranks.listGroup.Alpha == 1);
        game.Checkpoint("ranks");
        // Forty players and four stadium headings.
        Assert.Equal(44, ranks.listAdapter.ItemCount);
        game.PressEscape();

        game.WaitFor<UITrainingTierRewardPopup>();
        game.Checkpoint("stadium-closed");
        // Read before the reward is collected, because the wallet is compared with it afterwards.
        var energy = PlayerData.UserWallet.Energy;
        game.Click("UITrainingTierRewardPopup/collect_label");
        game.PassUntil(() => Gridora.Ui.UIWrapper.CurrentPopup is null);
        Assert.True(PlayerData.UserWallet.Energy >= energy + 10);

        // The player has stayed in stadium 2 without further spins, so the closing two seconds
        // later ends the training for them.
        game.Skip(Trainings.GetAllTierCloseDates[1].AddSeconds(-2) - DateTimeUtils.GetCurrentTime());
        game.WaitFor<UITrainingRewardPopup>();
        game.Checkpoint("out");
        Assert.IsType<UIMainPage>(Gridora.Ui.UIWrapper.CurrentPage);
        game.Click("UITrainingRewardPopup/collect_label");
        // The popup can be gone before the next training arrives, so both are awaited.
        game.PassUntil(() => Gridora.Ui.UIWrapper.CurrentPopup is null && Trainings.GetTraining()?.Id != eventId);
        game.Checkpoint("announced");
        Assert.False(Trainings.GetTraining()!.IsStarted);
        Assert.False(game.Shows("training_completed"));
    }
}
