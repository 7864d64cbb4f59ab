/*
 * Tests the logic behind rating prompts, app links, reward replies, announcements, server
 * messages, news board limits and queued callbacks. Most cases call the class under test directly
 * and compare a tuple or string, so that one assertion covers several results. The rating and link
 * tests need more: StartSession imitates a return from the background, and DeliverProfile imitates
 * the arrival of the player's profile. Time moves only when a test steps or advances the host.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;
using Gridora.Services;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Update = Varnu.Lobby.WalletUpdates.Types.Update;

namespace Gridora.Tests.Services;

public class ServicesTest : UiTest
{
    static GR_RateIt Rate => GR_RateIt.Instance!;

    /// <summary>
    /// The key contains the version, so prompts are counted separately for each version of the
    /// game.
    /// </summary>
    static int Prompts => PlayerPrefWrapper.GetSharedInt("rate_num_shown_version_" + GR_RateIt.VersionString, 0);

    /// <summary>
    /// Games 1 and 9 are lost and bring no prompt. Game 2 is the first win and prompts; the next
    /// prompt comes six games later, at 8. Game 9 is lost, so the third comes at 10, and the wins
    /// at 11 and 12 bring none because three is the limit.
    /// </summary>
    [Fact]
    public void The_second_prompt_needs_six_games_and_there_are_three_per_version()
    {
        var games = new List<int>();
        for (var game = 1; game <= 12; game++)
        {
            StartSession();
            Rate.OnMatchRewardCollected(won: game is not (1 or 9));
            // Asking twice in a row must open and count one prompt, which the total of 3 at the
            // end confirms.
            Rate.ShowPopupOnLegacyConditions();
            Rate.ShowPopupOnLegacyConditions();
            Host.Steps(4, 0.1f);
            if (UIWrapper.CurrentPopup is UIReviewSheetPopup)
                games.Add(game);
            // The popup is closed and the host stepped, so that the next round does not mistake
            // this prompt for its own.
            UIWrapper.CloseAllPopups();
            Host.Step(0.1f);
        }

        Assert.Equal([2, 8, 10], games);
        Assert.Equal(3, Prompts);
    }

    [Fact]
    public void A_store_that_is_not_ready_counts_no_prompt()
    {
        StartSession();
        StoreReview.IsInitialized = false;
        Rate.OnActionPlayed("match", "play");
        Rate.ShowPopupOnNewConditions();
        Host.Steps(2, 0.1f);
        // The failed attempt leaves everything as it was: nothing is counted, no popup is flagged
        // as showing and the ping timeout is still enabled.
        Assert.Equal((0, false, true), (Prompts, Rate.IsShowingPopup, TimeoutStateMessage.PingTimeoutIsEnabled));

        // The conditions are still met after the failed attempt, so the same session can prompt
        // once the store is ready. That prompt is counted, and then the conditions no longer hold.
        StoreReview.IsInitialized = true;
        Rate.ShowPopupOnNewConditions();
        Host.Steps(2, 0.1f);
        Assert.Equal((1, true, false), (Prompts, Rate.IsShowingPopup, Rate.NewConditionsAreMet()));
    }

    [Fact]
    public void An_old_device_asks_with_a_popup_that_leads_to_the_store()
    {
        // The platform level is set between the restart and the start of the UI, so that the UI
        // starts on a device that already has the old level.
        Restart();
        Device.PlatformLevel = 20;
        UiHost.Start(Host);
        StartSession();
        Rate.OnMatchRewardCollected(won: true);
        Rate.ShowPopupOnLegacyConditions();
        Host.Steps(6, 0.1f);
        Assert.IsType<UIRateItPopup>(UIWrapper.CurrentPopup).yesButton.OnClickInvoke();
        Host.Steps(6, 0.1f);
        Assert.IsType<UIReviewSheetPopup>(UIWrapper.CurrentPopup);
        Assert.Equal((1, false), (Prompts, Rate.IsShowingPopup));
    }

    /// <summary>
    /// Two days are 48 hours, so 47 are too few and 49 are enough. The last case has enough hours
    /// but keeps the flow that recorded the rating, and is refused for that reason.
    /// </summary>
    [Theory]
    [InlineData(47, true, false), InlineData(49, true, true), InlineData(49, false, false)]
    public void A_review_needs_a_new_session_and_the_days_between(int hours, bool isNewSession, bool expected)
    {
        var flow = new InAppReviewFlow(new(0, 0, 20, 3, MinimumDaysInterval: 2));
        flow.OnRated();
        // A new flow object plays the part of a new session. It can only know about the rating if
        // OnRated stored it outside the object.
        if (isNewSession)
            flow = new InAppReviewFlow(new(0, 0, 20, 3, MinimumDaysInterval: 2));
        Host.Platform.Advance(hours * 3600);
        Assert.Equal(expected, flow.CanShowRatePopup());
        // Without active time the prompt is refused, even in the case that was allowed a line
        // earlier.
        flow.ResetActiveTime();
        Assert.False(flow.CanShowRatePopup());
    }

    /// <summary>
    /// Percent codes stay encoded, and a link without a question mark may consist of parameters
    /// alone. In "a==b&amp;c=d=e&amp;f=&amp;=g" only a and b form a pair; the parts with too many
    /// pieces or an empty side are dropped. A second question mark or a repeated key makes the
    /// whole link null, while an empty link gives an empty path without parameters.
    /// </summary>
    [Theory]
    [InlineData("app://home?openPage=ShopPopup&reward=a%2B", "home [openPage, ShopPopup][reward, a%2B]")]
    [InlineData("app://openPage=ClubPage", " [openPage, ClubPage]")]
    [InlineData("app://x?a==b&c=d=e&f=&=g", "x [a, b]")]
    [InlineData("app://x?y?z", null), InlineData("app://a=1&a=2", null), InlineData("", " ")]
    public void Links_are_parsed_as_written(string link, string? expected) =>
        Assert.Equal(expected, AppLinkData.Parse(link) is { } data ? $"{data.Path} {string.Concat(data.Parameters)}" : null);

    /// <summary>
    /// Null means that the reply is no refusal, so the link stays for another try. An empty body,
    /// code 0, a code given as text and a value that is not text all end there. Replies without a
    /// code or without valid JSON count as expired, with no product.
    /// </summary>
    [Theory]
    [InlineData("""{"code": 1500, "data": {"value": "energy"}}""", "Claimed energy")]
    [InlineData("{}", "Expired "), InlineData("[1]", "Expired "), InlineData("garbage", "Expired ")]
    [InlineData("", null), InlineData("""{"code": 0}""", null), InlineData("""{"code": "7"}""", null), InlineData("""{"code": 7, "data": {"value": 1}}""", null)]
    public void A_reward_reply_is_a_refusal_or_leaves_the_link_waiting(string body, string? expected) =>
        Assert.Equal(expected, RequestAppLinkReward.ReadRefusal(body) is { } result ? $"{result.Status} {result.ProductId}" : null);

    [Fact]
    public void A_paid_link_is_not_followed_again_and_leaves_a_newer_link_alone()
    {
        var links = Managers.Get<AppLinksManager>()!;
        Utils.AppLinks.AppLinkReward = "app://reward=old&openPage=ClubPage";
        StartSession();
        DeliverProfile();
        Assert.NotNull(links.RequestAndResetAppLinkData());

        // The newer link arrives before the reply to the old one, so the code that handles the
        // reply must not clear whatever link happens to be stored.
        Utils.AppLinks.AppLinkReward = "app://reward=new";
        FakeServer.Send<RewardLinkMessage>(new()
        {
            UserReward = new()
            {
                Context = Varnu.Lobby.UserReward.Types.Context.Corvane,
                WalletUpdates = new() { Updates = { new Update { ProductId = "hard_currency", DeltaAmount = 5 }, new Update { ProductId = "energy", DeltaAmount = 10 } } },
            },
        });
        DeliverProfile();
        // The reply holds 5 hard_currency and 10 energy, and the popup's data names the energy.
        // The second request for the old link's data gives null, so its openPage is not followed
        // again.
        Assert.Equal(new(Gridora.Rewards.RewardLinkStatus.Claimable, "energy", 10), links.RequestAndResetRewardLinkData());
        Assert.Equal((null, "app://reward=new"), (links.RequestAndResetAppLinkData(), Utils.AppLinks.AppLinkReward));
    }

    /// <summary>
    /// The test player passes a maximum level of 27 but neither a maximum of 26 nor a minimum of
    /// 28, so both level bounds are checked right beside level 27. The dates lie in the past, which
    /// opens a start date and closes an end date.
    /// </summary>
    [Theory]
    [InlineData("\"maxPlayerLevel\": 27", true), InlineData("\"maxPlayerLevel\": 26", false), InlineData("\"minPlayerLevel\": 28", false)]
    [InlineData("\"minClientVersion\": 2", false), InlineData("\"maxConfigVersion\": 1", false)]
    [InlineData("\"startDate\": \"2001-01-01T00:00:00Z\"", true), InlineData("\"endDate\": \"2001-01-01T00:00:00Z\"", false)]
    public void An_announcement_is_active_within_its_bounds_until_it_is_seen(string cell, bool expected)
    {
        var reader = new WhatsNewConfigurationReader();
        // The cell is spliced into the row as raw JSON, so each case sets a single bound and
        // leaves the others absent.
        reader.OnConfigFileParsed(SpreadsheetFileParser.Read($$$"""{"gameConfig": {"whatsNew": [{"id": "a", {{{cell}}}}]}}""", new ConfigurationAbTests())!);
        Assert.Equal(expected, reader.GetActiveWhatsNew() is not null);
        // Saving marks the announcement as seen, so the next lookup gives null. The cases that
        // were inactive from the start skip the save and stay null.
        reader.GetActiveWhatsNew()?.SaveToPrefs();
        Assert.Null(reader.GetActiveWhatsNew());
    }

    /// <summary>
    /// German is absent and falls back to English. Spanish is present but is a number instead of an
    /// object, and gives an empty title without a fallback.
    /// </summary>
    [Theory]
    [InlineData("de", "Hello"), InlineData("fr", "Salut"), InlineData("es", "")]
    public void A_server_message_falls_back_to_English(string language, string expected) =>
        Assert.Equal(expected, new GenericMessageData("id", """{"fr": {"title": "Salut"}, "en": {"title": "Hello"}, "es": 1}""").GetTitle(language));

    [Theory]
    [InlineData("7.1", 0, 0), InlineData("10.2.x", 10, 2), InlineData("1.2.0.4", 1, 2)]
    public void The_video_limits_reach_the_news_board(string version, uint major, uint minor)
    {
        // The options are fetched once, before SetConfiguration, so the new limits must reach the
        // object that the board already holds. "7.1" has only two parts and gives 0 and 0, while
        // "10.2.x" gives 10 and 2 despite its unreadable third part.
        var options = GR_Newsfeed.Instance!.Board.Options;
        Assert.Equal((10u, 1024u), (options.VideoTimeout, options.VideoMinimumMemory));
        GR_Newsfeed.Instance.SetConfiguration(new(1, 1, 1, version, ""));
        Assert.Equal((1u, major, minor, 0u), options.VideoMinimumOS);
    }

    [Fact]
    public void Callbacks_after_one_that_throws_stay_queued()
    {
        var (queue, ran) = (new CallbackEvents(), "");
        queue.AddEvent(() => throw new InvalidOperationException());
        queue.AddEvent(() => queue.AddEvent(() => ran += "nested"));
        Assert.Throws<InvalidOperationException>(queue.TryInvokeEvents);
        // The second call runs the callback left behind by the exception, and also the one that
        // this callback adds while the queue is being emptied.
        queue.TryInvokeEvents();
        Assert.Equal("nested", ran);
    }

    static void DeliverProfile() => Gridora.Player.PlayerData.OnUserInfoReceive!(Gridora.Player.PlayerData.UserInfo);

    /// <summary>Returns from the background and stays long enough for a prompt.</summary>
    void StartSession()
    {
        // A step follows each event, so that the game handles the minimising before it is
        // restored. Advance counts in seconds.
        Host.Platform.Send(new InputEvent.Minimized());
        Host.Step(0.1f);
        Host.Platform.Send(new InputEvent.Restored());
        Host.Step(0.1f);
        Host.Platform.Advance(21);
    }
}
