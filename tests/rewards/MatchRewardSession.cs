/*
 * Plays one long session from the start of a match to the level reached with its reward, with
 * checkpoints at the stages on the way. The steps depend on each other: the experience is raised
 * to 95 first, so that the match's 40 crosses the level, and the clock is skipped relative to the
 * match's own start and end. After both rewards the header is compared with the wallet, and at the
 * end neither the home page nor the server may hold anything to collect.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rewards;

/// <summary>A player takes the live reward, follows the match to its end, collects its reward and reaches a new level with it.</summary>
public sealed class MatchRewardSession : SessionScript
{
    protected override GameHostOptions Options => new() { LiveReward = true };

    protected override void Play(GameHost game)
    {
        void AssertHeaderShowsWallet()
        {
            // The header is read after the flying goods have landed, since its numbers may lag
            // behind the wallet until then.
            game.PassUntil(() => Managers.Get<CurrencyFeedbackManager>()!.AllCurrencyIsCollected);
            var wallet = PlayerData.UserWallet;
            Assert.Equal(($"{wallet.Energy}", $"{wallet.HardCurrency}"), (game.Text("UIHeader/energy").Split('/')[0], game.Text("UIHeader/gold")));
        }

        // The match's 40 experience will complete the level.
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount={95 - PlayerData.UserSkill.Experience}");
        var match = game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId).Match!);
        // Computed on the server's clock at each call, so time that has passed in between is
        // already taken off.
        TimeSpan Until(Func<Match, DateTimeOffset> moment) => game.OnServer(world => moment(world.Records.Get<Match>(match)) - world.Now);
        game.Pass(3);
        game.Skip(Until(m => m.Start));
        game.WaitFor<UILiveRewardPopup>();
        game.Checkpoint("live");
        var energy = PlayerData.UserWallet.Energy;
        game.Click("UILiveRewardPopup/collect_label");
        game.Checkpoint("energy-flies");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        Assert.Equal(energy + 40, PlayerData.UserWallet.Energy);
        AssertHeaderShowsWallet();

        game.Skip(Until(m => m.End) - TimeSpan.FromSeconds(8));
        game.Click("UIMainPage/live/button");
        game.WaitFor<UIActionsPage>();
        game.WaitFor<UIMatchRewardPopup>();
        game.Checkpoint("match");
        game.Click("UIMatchRewardPopup/collect_label");
        // The level counts as soon as the reward is paid, while the match popup is still open and
        // its goods are flying.
        Assert.Equal(2u, PlayerData.UserSkill.Level);
        game.Checkpoint("goods-fly");
        Assert.IsType<UIMatchRewardPopup>(UIWrapper.CurrentPopup);
        // The goods fly to the header, which therefore has to be drawn above the popup they come
        // from.
        Assert.True(UIManager.Instance!.Get<UIHeader>()!.Canvas!.Order > UIWrapper.CurrentPopup.Offset);

        game.WaitFor<UILevelProgressionPopup>();
        game.Checkpoint("level-up");
        game.Click("level_up_continue");
        game.WaitFor<UILevelLeaderboardPopup>();
        game.Checkpoint("leaderboard");
        game.Click("UILevelLeaderboardPopup/menu_ok");
        game.WaitFor<UIMainPage>();
        game.Checkpoint("home");
        AssertHeaderShowsWallet();
        Assert.False(game.Shows("collect_label"));
        Assert.Empty(game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Rewards));
    }
}
