/*
 * Takes one game through four stages whose order matters, because each stage inherits the state
 * that the one before it left on the client and the server. ReadNews clears the unread count that
 * later stages rely on. FollowLinks and ReadAnnouncements restart the client through Start while
 * the server keeps its records, which is how a second visit can find a link already claimed or an
 * announcement already seen.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Services;
using Gridora.Settings;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Services;

/// <summary>A player reads the news and the company pages, follows a reward link twice, and gets the server's announcements.</summary>
public sealed class ServicesSession : SessionScript
{
    protected override GameHostOptions Options => new() { Prompts = true };

    protected override void Play(GameHost game)
    {
        ReadNews(game);
        ReadCompanyPages(game);
        FollowLinks(game);
        ReadAnnouncements(game);
    }

    static void ReadNews(GameHost game)
    {
        game.Checkpoint("badge");
        Assert.Equal("2", game.Text("UIHeader/News"));
        game.Click("UIHeader/News");
        game.WaitFor<UINewsBoardPopup>();
        game.Checkpoint("board");
        Assert.True(game.Shows("League season 6 has begun") && GR_Newsfeed.Instance!.IsNewsfeedBlockingUI());
        game.Click("UINewsBoardPopup/menu_ok");
        Assert.False(game.Shows("UIHeader/News/Badge"));
    }

    internal static void ReadCompanyPages(GameHost game)
    {
        game.Click("UIHeader/avatar");
        game.Click("settingsButton");
        // Closing a company page uncovers the settings popup again, and the next round waits for
        // that. Each heading is text from the page itself, so waiting for it also waits until the
        // articles have loaded.
        foreach (var (row, heading) in new[] { ("moregames", "Just one so far"), ("contact", "A missing purchase"), ("terms", "Play fair"), ("privacy", "What is sent") })
        {
            game.WaitFor<UISettingsPopup>();
            game.ScrollTo("UISettingsPopup/List", $"options_{row}/simpleButton");
            game.Click($"options_{row}/simpleButton");
            game.PassUntil(() => game.Shows(heading));
            game.Checkpoint(row);
            game.Click("UICompanyPagePopup/menu_ok");
        }
    }

    static void FollowLinks(GameHost game)
    {
        // Reads the balance from the server's own records, to compare it with what the client
        // holds in PlayerData.
        uint ServerGold() => game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Goods[Products.Gold]);
        var gold = ServerGold();
        Start(game, "gridora://home?reward=goldrush");
        game.WaitFor<UIRewardLinksPopup>();
        game.Checkpoint("link-pays");
        // A new total that arrives while the popup is open already contains the link's gold.
        game.Switchboard($"give?player={game.PlayerId}&product=hard_currency&amount=0");
        game.Click("UIRewardLinksPopup/Close");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        // The server paid 10 once, the client agrees with it despite the extra update, and the
        // link is cleared. With 50 gold before, both totals are 60; a client total of 70 would
        // mean that it added the link's gold twice.
        Assert.Equal((gold + 10, gold + 10, null), (ServerGold(), (uint)PlayerData.UserWallet.HardCurrency, Utils.AppLinks.AppLinkReward));

        // The same link now only reports that it was claimed: the gold stays at the total of the
        // first visit, while openPage still takes effect.
        Start(game, "gridora://home?reward=goldrush&openPage=LeaguesPage");
        game.WaitFor<UIRewardLinksPopup>();
        game.Checkpoint("link-claimed");
        Assert.True(game.Shows("rewarded_links_description_2"));
        Assert.IsType<UILeaguesPage>(UIWrapper.CurrentPage);
        Assert.Equal(gold + 10, ServerGold());

        // A suggested product that costs too much leads to the shop's gold, also if the shop was already open below.
        game.Click("UIRewardLinksPopup/Close");
        game.Click("UIHeader/energy/More");
        game.WaitFor<UIShopPopup>();
        UIWrapper.OpenPopup<UIRewardLinksPopup>(popup => popup.Setup(new(RewardLinkStatus.Claimed, "energy", 50)));
        game.Click("UIRewardLinksPopup/energy_large/Buy");
        Assert.Equal(UIShopPopup.GoldTab, game.WaitFor<UIShopPopup>().TabsHandler.SelectedTabIndex);
    }

    static void ReadAnnouncements(GameHost game)
    {
        // News, message and level are all in place before the restart, so that a single start has
        // to present them one after the other instead of on top of each other.
        game.Switchboard("news?title=Storm&message=Warning&urgent=true");
        game.Switchboard("message?title=Notice&message=Hello");
        game.OnServer(world => { world.Records.Get<Gridora.Server.Player>(game.PlayerId).Level = 3; });
        Start(game, null);
        game.WaitFor<UIWhatsNewPopup>();
        game.Checkpoint("whats-new");
        game.Click("UIWhatsNewPopup/Action");
        game.WaitFor<UIGenericMessagePopup>();
        game.Checkpoint("message");
        game.Click("UIGenericMessagePopup/menu_ok");
        game.WaitFor<UILeaguesPage>();
        game.Click("UIFooter/home");
        game.WaitFor<UINewsBoardPopup>();
        game.Checkpoint("urgent");
        // The season article was already seen in ReadNews, so the board that opens by itself shows
        // the urgent one without it.
        Assert.Equal((true, false), (game.Shows("Storm"), game.Shows("League season 6 has begun")));

        // With nothing new on the server, a further start opens no popup. Pass(2) gives a late one
        // time to appear before the check.
        Start(game, null);
        game.WaitFor<UIMainPage>();
        game.Pass(2);
        Assert.Equal((null, 0), (UIWrapper.CurrentPopup, GR_Newsfeed.Instance!.UnreadNews));
    }

    /// <summary>
    /// Sets the link before the scenes load, so that the starting game finds it there. Null
    /// overwrites a link left from an earlier start.
    /// </summary>
    static void Start(GameHost game, string? link) => game.RestartGame(beforeScenes: () => Utils.AppLinks.AppLinkReward = link);
}
