using Gridora.Core;
using Gridora.Home;
using Gridora.Player;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;
using Account = Gridora.Server.Player;

namespace Gridora.Tests.WholeSeason;

/// <summary>The steps of the whole season, by topic in the partial files. Each starts on the home page.</summary>
sealed partial class SeasonPlayer(GameHost game)
{
    readonly Interruptions interruptions = new(game);

    Account Account => game.OnServer(world => world.Records.Get<Account>(game.PlayerId));

    Club Club => game.OnServer(world => world.Records.Get<Club>(PlayerData.UserInfo.TeamId));

    Season Season => game.OnServer(Seasons.Now);

    /// <summary>Takes the steps within one match day, and lets the day end.</summary>
    public void Day(params Action[] steps)
    {
        var day = Season.Day;
        SecureWin();
        foreach (var step in steps)
        {
            Assert.Equal(day, Season.Day);
            step();
            GoHome();
            CheckWallet();
        }

        game.PassUntil(() => Season.Day != day, atMost: 5);
    }

    /// <summary>Leaves every screen, and answers what opens on the way.</summary>
    void GoHome()
    {
        const int MostSteps = 60, QuietSteps = 3;
        for (int steps = 0, quiet = 0; quiet < QuietSteps; steps++)
        {
            Assert.True(steps < MostSteps, $"The home page cannot be reached from {UIWrapper.CurrentPage} {UIWrapper.CurrentPopup}.");
            var isHome = UIWrapper.CurrentPage is UIMainPage && UIWrapper.CurrentPopup is null;
            quiet = isHome ? quiet + 1 : 0;
            if (!isHome && !NodeQuery.IsScreenAnimating && !game.AnswerInterruption())
                game.PressEscape();
            game.Pass(0.5f);
        }
    }

    /// <summary>The server, the client and the header agree once nothing flies any more.</summary>
    void CheckWallet()
    {
        game.PassUntil(() => Managers.Get<CurrencyFeedbackManager>()!.AllCurrencyIsCollected, atMost: 10);
        var (account, wallet, skill) = (Account, PlayerData.UserWallet, PlayerData.UserSkill);
        Assert.Equal(
            (account.Level, account.Goods[Products.Experience], account.Goods[Products.Energy], account.Goods[Products.Gold], account.Goods[Products.Helmets]),
            (skill.Level, (uint)skill.Experience, wallet.Energy, wallet.HardCurrency, wallet.Defense));
        string Expected() => $"{PlayerData.UserWallet.Energy} {PlayerData.UserWallet.HardCurrency} {PlayerData.UserSkill.Experience}";
        string Shown() => string.Join(' ', new[] { "energy", "gold", "AmountTxt" }.Select(counter => game.Text($"UIHeader/{counter}").Split('/')[0].Replace(",", "")));
        game.PassUntil(() => Shown() == Expected(), atMost: 5, $"the header's {Shown()} becomes {Expected()}");
        Assert.Equal([], DependantModuleManagers.Waiting.Select(module => module.Node.Path));
    }

    void SkipTo(DateTimeOffset time)
    {
        if (time - game.OnServer(world => world.Now) is { Ticks: > 0 } span)
            game.Skip(span);
    }

    /// <summary>Waits until a screen that opens by itself has been answered once more, counting from before the action.</summary>
    void Expect<T>(Action cause) where T : UIObject
    {
        int Count() => interruptions.Counts.GetValueOrDefault(typeof(T));
        var before = Count();
        cause();
        game.PassUntil(() => Count() > before, what: $"{typeof(T).Name} opens");
    }
}
