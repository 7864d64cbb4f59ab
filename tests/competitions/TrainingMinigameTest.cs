/*
 * Checks that a stadium's closing does not interrupt an open throw minigame and that its reward
 * appears once the throw is collected. The test prepares the server's record, enters the training
 * shortly before the first closing, holds the throw past it, and then follows the branch for a
 * player who survives or is knocked out.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Rewards;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

[Collection("host")]
public class TrainingMinigameTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_stadium_that_closes_during_a_throw_shows_its_reward_afterwards(bool survives)
    {
        using var game = new GameHost();
        var trainings = Managers.Get<TrainingManager>()!;
        game.OnServer(world =>
        {
            // The popups for a level-up and for passed stadiums would come first.
            world.Records.Get<Gridora.Server.Player>(game.PlayerId).Level = 9;
            var training = world.Records.Get<Gridora.Server.Training>(game.PlayerId);
            training.BestTier = 4;
            // Moving the next turn to the first closing keeps the bots still until then, so the
            // player can hold a place. In the other case 5000 yards for each rival leave the
            // player last.
            if (survives)
                training.NextTurn = training.Closes(1);
            else
                training.Board = [.. training.Board.Select(row => row.Id == game.PlayerId ? row : row with { Yards = 5000 })];
            return training.EventId;
        });
        game.Click("training_camp/menu_play");
        var page = game.WaitFor<UISlotsPage>();
        game.Skip(trainings.GetAllTierCloseDates[0].AddSeconds(-15) - DateTimeUtils.GetCurrentTime());

        game.Switchboard("throw?scores=true");
        game.Switchboard("spin?outcome=attack_triple");
        game.Click("AttackButton");
        game.WaitFor<UIMinigamePage>();
        // About 15 seconds were left before the closing, so 16 take the clock past it while the
        // throw is still open.
        game.Pass(16);
        Assert.Null(UIWrapper.CurrentPopup);
        game.Click("Targets/Target[1]");
        game.PassUntil(() => game.CanClick("collect_label"));
        game.Click("collect_label");

        if (survives)
        {
            game.WaitFor<UITrainingTierRewardPopup>();
            game.Pass(8);
            var pin = page.training.scrimmage.ownPin.CurrentContent;
            Assert.Equal((trainings.GetUserData()!.Score, trainings.GetUserRank), (pin.Score, pin.Rank));
        }
        else
        {
            game.WaitFor<UITrainingRewardPopup>();
            game.Pass(1);
            Assert.IsType<UIMainPage>(UIWrapper.CurrentPage);
            Assert.False(trainings.IsInTraining);
            Assert.False(page.IsAnimating);
        }
    }
}
