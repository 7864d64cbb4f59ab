/*
 * Checks what a player sees when the game is entered from outside: links, a new season, urgent
 * news and the news board. Each test runs a whole game in a GameHost, lets time pass in steps and
 * reads the current page and popup from UIWrapper. News is posted through game.Switchboard and
 * reaches the client through a newsfeed manager once a language is set. RecordingNewsfeed is a
 * second manager that accepts each action and logs its callbacks, so that their order can be
 * compared.
 */
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Notifications.Local;
using Gridora.Platform;
using Gridora.Server;
using Gridora.Services;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Services;

[Collection("host")]
public class PublisherTest
{
    [Fact]
    public void A_link_opens_its_screen_and_a_bad_one_leaves_the_player_at_home()
    {
        using var game = new GameHost();
        // Restarts the game with the link already set before the scenes load, waits until the
        // login page is gone, then gives popups time to open. The result is page, popup and an
        // expired mark, for example UIMainPage UIShopPopup. Trim removes the blank that remains
        // without a popup.
        string Follow(string query)
        {
            game.RestartGame(beforeScenes: () => Utils.AppLinks.AppLinkReward = $"gridora://home?{query}");
            game.PassUntil(() => UIWrapper.CurrentPage is not (null or Gridora.Login.UILoginPage), 10);
            game.Pass(1.5f);
            var expired = game.Shows("rewarded_links_description_3") ? " expired" : "";
            return $"{UIWrapper.CurrentPage!.GetType().Name} {UIWrapper.CurrentPopup?.GetType().Name}{expired}".Trim();
        }

        (string Query, string Screens)[] links =
        [
            ("openPage=ShopPopup", "UIMainPage UIShopPopup"),
            ("openPage=ActionsPage", "UIActionsPage"),
            ("openPage=NotificationsPage", "UINotificationsPage"),
            ("openPage=LeaguesPage&reward=preseason", "UILeaguesPage UIRewardLinksPopup expired"),
            ("openPage=ShopPopup&reward=unknown", "UIMainPage UIRewardLinksPopup expired"),
            ("openPage=SocialPopup", "UIMainPage"),
            ("reward=kickoff&reward=goldrush", "UIMainPage"),
        ];
        // Comparing joined text shows the results of all links in one failure message. The links
        // run in order on the same player, so each restart builds on the one before.
        Assert.Equal(string.Join('\n', links.Select(link => link.Screens)), string.Join('\n', links.Select(link => Follow(link.Query))));
        // No link so far may have left a claimed token, neither the expired ones nor the one with
        // two rewards.
        Assert.Empty(game.OnServer(world => world.StateOf<ClaimedLinks>(world.Records.Get<Gridora.Server.Player>(game.PlayerId)).Tokens));

        // The link to SocialPopup stayed on the main page before. With a social account signed in,
        // it opens the referral popup.
        Login.AccountsSession.SignInSocial(game);
        Assert.Equal("UIMainPage UIFriendsReferralPopup", Follow("openPage=SocialPopup"));

        Assert.Equal("UIActionsPage", Follow("openPage=ActionsPage"));
        // The connection drops while the page opened by the link is in front, and the list of
        // actions must still be filled.
        game.DropConnection();
        game.PassUntil(() => Managers.Get<ActionsManager>()!.GetNumberOfActions() > 0, atMost: 10);
    }

    [Fact]
    public void A_player_who_returns_at_the_start_of_a_season_gets_its_message_and_the_urgent_news()
    {
        var day = TimeSpan.FromSeconds(40);
        using var game = new GameHost(new() { Prompts = true, Offers = true, MatchDay = day });
        // With days of 40 seconds, the extra 0.1 puts the return 4 seconds after a whole calendar
        // has passed.
        game.RestartGame(after: day * (Season.Calendar.Length + 0.1));
        List<Type> shown = [];
        for (var i = 0; i < 5; i++)
        {
            game.Pass(1.5f);
            if (UIWrapper.CurrentPopup is { } popup)
            {
                shown.Add(popup.GetType());
                // Closing each popup makes room for the next. Other types may turn up as well, but
                // the two below must each come exactly once.
                UIWrapper.ClosePopup(popup);
            }
        }

        Assert.Single(shown, type => type == typeof(UIGenericMessagePopup));
        Assert.Single(shown, type => type == typeof(UINewsBoardPopup));
        Assert.Equal((0, false), (GR_Newsfeed.Instance!.UnreadUrgents, GR_Newsfeed.Instance.IsNewsfeedBlockingUI()));
    }

    [Fact]
    public void Urgent_news_waits_for_the_home_page_and_stays_unread_when_another_page_opens_over_it()
    {
        using var game = new GameHost();
        game.Switchboard("news?title=Sale&message=Today&urgent=true");
        GR_Newsfeed.Instance!.SetLanguage("en");
        UIWrapper.OpenPage<Gridora.Notifications.UINotificationsPage>();
        game.Pass(35);
        UIWrapper.OpenPage<Gridora.Home.UIMainPage>();
        // Follows without any time in between, so the main page is covered before the board can
        // open over it.
        UIWrapper.OpenPage<Gridora.Notifications.UINotificationsPage>();
        game.Pass(1);
        Assert.Null(UIWrapper.CurrentPopup);
        UIWrapper.OpenPage<Gridora.Home.UIMainPage>();
        game.PassUntil(() => UIWrapper.CurrentPopup is UINewsBoardPopup, atMost: 1);
        GR_LaunchingNotifications.Instance!.PageToShowAtLaunch = GR_LaunchingNotifications.PageType.Chat;
        UIWrapper.OpenLaunchPage(closePopups: true);
        game.Pass(2);
        Assert.IsType<Gridora.Teams.UIClubPage>(UIWrapper.CurrentPage);
        // The board did appear, but it was closed by the change of page, so the message still
        // counts as unread.
        Assert.Equal((true, 1), (GR_Newsfeed.Instance.OneUrgentNewsfeedHasBeenShown, GR_Newsfeed.Instance.UnreadUrgents));
    }

    [Fact]
    public void The_board_reports_each_stage_and_offers_only_actions_that_its_listener_supports()
    {
        using var game = new GameHost();
        game.Switchboard("news?title=Sale&message=Today&action=open&parameters=shop");
        GR_Newsfeed.Instance!.SetLanguage("en");
        game.Pass(1);
        GR_Newsfeed.Instance.ShowBoard();
        game.WaitFor<UINewsBoardPopup>();
        // The game's own manager does not support the action open, so the message appears without
        // its button.
        Assert.Equal((true, false), (game.Shows("Sale"), game.Shows("menu_view")));
        GR_Newsfeed.Instance.DismissBoard();
        game.Pass(1);

        // Added after the first board was dismissed. It accepts the action, so the same message
        // now has a button to click.
        var feed = GR_Newsfeed.Instance.Node.Add<RecordingNewsfeed>();
        feed.SetLanguage("en");
        game.Pass(1);
        feed.ShowBoard();
        game.Click("menu_view");
        game.Pass(1);

        // The action is performed while the board is still up, and the closing callbacks follow
        // it.
        Assert.Equal(["available 1", "will appear", "did appear", "open shop", "will disappear", "did disappear"], feed.Calls);
    }

    sealed class RecordingNewsfeed : NewsfeedManager
    {
        public List<string> Calls { get; } = [];

        public override NewsfeedSettings GetSettings() => new("test", false, false, 0);

        public override void OnAvailabilityChanged(uint availability) => Calls.Add($"available {availability}");

        public override void OnBoardWillAppear() => Calls.Add("will appear");

        public override void OnBoardDidAppear() => Calls.Add("did appear");

        public override void OnBoardWillDisappear() => Calls.Add("will disappear");

        public override void OnBoardDidDisappear() => Calls.Add("did disappear");

        /// <summary>
        /// Accepting everything here is what makes the button appear.
        /// </summary>
        public override bool OnValidateActionCheck(string actionType, string parameters) => true;

        public override bool OnPerformAction(string actionType, string parameters)
        {
            Calls.Add($"{actionType} {parameters}");
            return true;
        }
    }
}
