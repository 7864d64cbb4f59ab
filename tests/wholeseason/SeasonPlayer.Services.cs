/*
 * Covers the services around the matches: news, settings, a configuration update, a reward link,
 * analytics and the return on the next day. Steps that change something note the old value first
 * and wait for the new one. CheckAnalytics and CheckInterruptions look back on the whole run, so
 * they belong after the steps that cause the events and popups they list.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Services;
using Gridora.Settings;
using Gridora.Tests.Analytics;
using Gridora.Tests.Login;
using Gridora.Tests.Rewards;
using Gridora.Tests.Services;
using Gridora.Ui;

namespace Gridora.Tests.WholeSeason;

// News, settings, links, analytics and the next start.
sealed partial class SeasonPlayer
{
    public void ReadNews()
    {
        game.Click("UIHeader/News");
        game.WaitFor<UINewsBoardPopup>();
        Assert.True(game.Shows($"League season {Season.Number} has begun"));
        game.Click("UINewsBoardPopup/menu_ok");
        Assert.False(game.Shows("UIHeader/News/Badge"));
    }

    public void ReadCompanyPages() => ServicesSession.ReadCompanyPages(game);

    public void ChangeSettings()
    {
        OpenSettings();
        game.Click("editButton");
        game.Type("Nickname/Input", "Robin Ace");
        game.Click("menu_save");
        game.WaitFor<UISettingsPopup>();
        Assert.Equal("Robin Ace", Account.Name);

        AccountsSession.ClickSetting(game, "options_language");
        game.Click("Deutsch/menu_select");
        // Waits for a footer text other than the English one, whatever the translation is. English
        // is then restored, because later steps look for English texts such as "Season 4" in a
        // club's history.
        game.PassUntil(() => game.Text("UIFooter/footer_home") != "Home", atMost: 5);
        game.Click("English/menu_select");
    }

    public void ReceiveNewConfiguration()
    {
        var configuration = Managers.Get<ConfigurationManager>()!;
        // Publishing a changed sheet must raise this version. The wait also needs the manager
        // ready and no popup open, so the next step finds a clear screen.
        var version = configuration.GetLocalVersion();
        game.PublishSheet("credits", rows => rows.RemoveAt(0));
        game.PassUntil(() => configuration.IsReady && configuration.GetLocalVersion() > version && UIWrapper.CurrentPopup is null);
    }

    public void FollowRewardLink()
    {
        var gold = Gold;
        // The link is set before the scenes load, so it is already there when the game starts.
        // Gold is read from the server, so the comparison holds across the restart.
        game.RestartGame(beforeScenes: () => Utils.AppLinks.AppLinkReward = "gridora://home?reward=goldrush");
        game.WaitFor<UIRewardLinksPopup>();
        game.Click("UIRewardLinksPopup/Close");
        Assert.True(Gold > gold);
    }

    public void CheckAnalytics()
    {
        string[] types =
        [
            "client_init", "ftue", "action", "training_action", "match_interaction", "slot_gift_action", "gift_interaction", "chat", "shop_visit",
            "facebook_login", "invite_friend", "season_points_flow", "season_rank_up", "client_season_pass_purchase", "ua_tracker",
        ];
        game.Pass(12);
        // Compares the missing types with an empty list, so a failure names them.
        Assert.Equal([], types.Where(type => game.Events(type).Count == 0));
    }

    public void ReturnNextMorning()
    {
        var id = game.PlayerId;
        DeletionSession.Return(game, TimeSpan.FromHours(20));
        var calendar = game.WaitFor<UIDailyRewardsPage>();
        game.PassUntil(() => DailyRewardsSession.HasAllArt(calendar));
        game.Click("UIDailyRewardsPage/collect_label");
        game.WaitForEvent("daily_rewards");
        GoHome();
        CheckWallet();
        Assert.Equal((id, true), (game.PlayerId, PlayerData.UserInfo.IsPremium));
        Assert.Equal(2, game.OnServer(world => world.Records.Get<Gridora.Server.DailyCalendar>(id).Step));
    }

    public void CheckInterruptions()
    {
        Type[] expected =
        [
            typeof(UICupRewardPopup), typeof(UICareerRewardPopup), typeof(UILevelProgressionPopup),
            typeof(UIReviewSheetPopup), typeof(UIWhatsNewPopup),
        ];
        // Leaves the expected popups that were not answered even once. If just UIWhatsNewPopup
        // never opened, the list holds that one type.
        Assert.Equal([], expected.Except(interruptions.Counts.Where(screen => screen.Value > 0).Select(screen => screen.Key)));
    }

    void OpenSettings()
    {
        game.Click("UIHeader/avatar");
        game.Click("settingsButton");
    }
}
