using Gridora.Competitions;
using Gridora.Home;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rewards;

/// <summary>A player comes back after a season's end and collects its rewards. One is refused first, and one is not answered.</summary>
public sealed class SeasonRewardsSession : SessionScript
{
    protected override GameHostOptions Options => new() { MatchDay = TimeSpan.FromSeconds(40) };

    protected override void Play(GameHost game)
    {
        var id = game.PlayerId;
        int Waiting() => game.OnServer(world => world.Records.Get<Gridora.Server.Player>(id).Rewards.Count(reward => reward.Match is null));
        void Collect<T>(string checkpoint) where T : UIPopup
        {
            game.WaitFor<T>();
            game.Checkpoint(checkpoint);
            game.Click($"{typeof(T).Name}/collect_label");
            game.PassUntil(() => UIWrapper.CurrentPopup is not T, atMost: 6);
        }

        // The home page stays open while the season ends.
        game.Switchboard($"reward?player={id}&kind=league");
        Collect<UILeagueRewardPopup>("league-at-home");

        // The club is out of the cup by then, so its cup reward comes from the switchboard.
        game.Switchboard($"reward?player={id}&kind=cup&place=1");
        game.Skip(Options.MatchDay);
        game.WaitFor<UICupRewardPopup>();
        game.Switchboard($"reward?player={id}&kind=match");
        game.RestartGame(after: Options.MatchDay * (Season.Calendar.Length + 0.1));
        game.WaitFor<UICupRewardPopup>();
        var (gold, waiting) = (PlayerData.UserWallet.HardCurrency, Waiting());
        Collect<UICupRewardPopup>("cup");
        Assert.Equal((gold + 10, waiting - 1), (PlayerData.UserWallet.HardCurrency, Waiting()));

        foreach (var answer in new[] { "refuse", "ignore" })
        {
            game.Switchboard($"next-collect?answer={answer}");
            Collect<UILeagueRewardPopup>($"league-{answer}");
            Assert.Equal(waiting - 1, Waiting());
            game.RestartGame();
        }

        Collect<UILeagueRewardPopup>("league");
        Assert.Equal(waiting - 2, Waiting());

        // The match is too old to be listed without its reward.
        var home = game.WaitFor<UIMainPage>();
        game.ScrollTo("UIMainPage/List", "UIMainPage/collect_label");
        game.Click("UIMainPage/collect_label");
        Collect<UIMatchRewardPopup>("match");
        Assert.DoesNotContain(home.osa.Data!, row => row is MatchScoreData { IsRewardCollected: true });
        game.Checkpoint("home");

        game.Click("UIHeader/avatar");
        game.Click("Tabs/profile_trophies");
        Collect<UICareerRewardPopup>("career");
        Assert.Equal(0, Waiting());
    }
}
