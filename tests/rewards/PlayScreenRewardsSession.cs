/*
 * Plays the end of a match from the play screen. A level-up interrupts the last play, the player
 * spins once more, and the match reward has to wait until the result has been told. Closing that
 * reward without collecting it must leave it on offer at home.
 */
using Gridora.Home;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rewards;

/// <summary>A player reaches a level during the last play, spins on, and gets the match's reward after its narration.</summary>
public sealed class PlayScreenRewardsSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        // Plays are counted from zero, so PlayCount - 1 is the last one; two seconds into it there
        // is still time to join.
        game.Skip(game.OnServer(world =>
            world.Records.Get<Match>(world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!).StartOf(Match.PlayCount - 1).AddSeconds(2) - world.Now));
        game.Click("UIFooter/play");
        var page = Gridora.Tests.MatchPlay.SpinSession.JoinRunningPlay(game);

        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount=100");
        game.WaitFor<UILevelProgressionPopup>();
        game.Click("level_up_continue");
        // No leaderboard follows while the match is live.
        game.PassUntil(() => UIWrapper.CurrentPopup is null, atMost: 5);
        var energy = PlayerData.UserWallet.Energy;
        game.Switchboard("spin?outcome=yards_triple");
        game.Click("AttackButton");
        Assert.Equal(energy - 1, PlayerData.UserWallet.Energy);

        game.PassUntil(() => page.actionResult.homeResult.Node.Active || page.actionResult.awayResult.Node.Active);
        game.Pass(1);
        // The result is already on screen for a second here, and the reward must not cover it yet.
        Assert.Null(UIWrapper.CurrentPopup);
        game.WaitFor<UIMatchRewardPopup>(atMost: 15);
        game.Checkpoint("match");
        game.Click("UIMatchRewardPopup/Close");
        game.WaitFor<UIMainPage>();
        game.Checkpoint("still-to-collect");
        game.Click("UIMainPage/collect_label");
        game.WaitFor<UIMatchRewardPopup>();
    }
}
