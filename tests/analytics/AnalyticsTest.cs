/*
 * Checks single analytics events from the action in the game to the collector, and what the
 * collector itself accepts. Most tests start a GameHost, act on its screens and wait for an event
 * by its type; the purchase verification runs without that, on a HeadlessHost with a delegate that
 * records the callbacks. WaitForEvent takes a count where an earlier event of the same type is
 * expected. Checks that something was not reported come after a wait for a later event or some
 * extra time, since they would pass too early otherwise.
 */
using System.Net;
using System.Text;
using Gridora.Analytics;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Notifications.Local;
using Gridora.Platform;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Analytics;

[Collection("host")]
public class AnalyticsTest
{
    [Fact]
    public void The_collector_lists_only_well_formed_packages_with_a_valid_signature()
    {
        using var game = new GameHost();
        // The collector is a local server, which a proxy configured on the machine might not
        // reach.
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var address = LocalServer.Find(new Uri(GameAddresses.Collector));
        // Reads the keys from the running server's own folder, so that the signatures made here
        // match the ones it expects.
        var keys = Gridora.Server.CollectorKeys.ReadOrCreate(game.ServerFolder);
        HttpStatusCode Post(string events, string? apiKey = null, string? hmacKey = null)
        {
            // Single quotes become double quotes, which keeps the JSON readable here but means
            // that no value can contain an apostrophe. The events are inserted raw, so a caller
            // can send broken JSON.
            var body = Encoding.UTF8.GetBytes($"{{'global_parameters':{{'user_id':'{game.PlayerId}','session_id':'s'}},'events':{{'probe':{events}}}}}".Replace('\'', '"'));
            using var request = new HttpRequestMessage(HttpMethod.Post, address) { Content = new ByteArrayContent(body) };
            request.Headers.Add("apikey", apiKey ?? keys.ApiKey);
            // The signature covers the exact bytes sent, so it must be computed after the quotes
            // are replaced.
            request.Headers.Add("checksum", Convert.ToBase64String(System.Security.Cryptography.HMACSHA1.HashData(Encoding.UTF8.GetBytes(hmacKey ?? keys.HmacKey), body)));
            return http.Send(request).StatusCode;
        }

        // The timestamp is in milliseconds: 61000 is listed below as 00:01:01. The push token must
        // come out hidden.
        const string Good = "[{'timestamp':61000,'push_token':'abc'}]";
        // One key is wrong at a time, so each check is proved by itself.
        Assert.Equal((HttpStatusCode.Unauthorized, HttpStatusCode.Unauthorized), (Post(Good, apiKey: "x"), Post(Good, hmacKey: "x")));
        // These are signed correctly, so the refusal is due to the content: an unclosed array, a
        // number, an empty array, a null event, and a timestamp that is text.
        Assert.All(["[", "7", "[]", "[null]", "[{'timestamp':'x'}]"], events => Assert.Equal(HttpStatusCode.BadRequest, Post(events)));
        Assert.Equal(HttpStatusCode.OK, Post(Good));
        // The leading slash replaces the path of the collector's address and keeps its host and
        // port.
        using var list = new StreamReader(http.Send(new(HttpMethod.Get, new Uri(address, "/switchboard/events?type=probe"))).Content.ReadAsStream());
        // Comparing the whole list also shows that none of the refused packages left an entry.
        Assert.Equal($"00:01:01 probe user={game.PlayerId} session=s {{\"push_token\":\"(hidden)\"}}\n", list.ReadToEnd());
    }

    [Fact]
    public void A_training_visit_and_the_sent_tutorial_steps_survive_a_restart_but_a_finished_visit_does_not()
    {
        using var game = new GameHost();
        var step = FTUEData.DecodeStepName(TutorialStepName.Slotting, isMinimal: true);
        GR_Analytics.Instance!.OnTutorialStepStart(step);
        game.Click("UIHeader/energy/More");
        game.Minimise();
        // Time in the background does not count: the visit must last at most 2 seconds although 3
        // pass here.
        game.Pass(3);
        game.Resume();
        game.PressEscape();
        Assert.InRange((int)game.WaitForEvent("shop_visit")["duration"]!, 0, 2);

        game.Click("training_camp/menu_play");
        var page = game.WaitFor<Gridora.MatchPlay.UISlotsPage>();
        game.Switchboard("spin?outcome=yards_triple");
        game.Click("AttackButton");
        game.PassUntil(() => !page.IsSlotsFlowActive);
        // The training visit is still open at this point, so its event has to outlive the restart.
        game.Minimise();
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        // Repeats the step sent before the restart. If it were sent again, it would be the second
        // ftue event, where "next" is expected below.
        GR_Analytics.Instance!.OnTutorialStepStart(step);
        GR_Analytics.Instance.OnTutorialStepStart("next");

        var training = game.WaitForEvent("training_action");
        Assert.Equal("Play Normal quit_requested [{Defense:2,Energy:50,HardCurrency:20}]", training.Values("interaction_type", "training_type", "end_reason", "wallet_in"));
        Assert.Equal("progression", Assert.Single(training["slot_rolls"]!.AsArray())!.Values("card_1"));
        Assert.Equal("next", game.WaitForEvent("ftue", 2).Values("step"));
        // The shop visit had ended before the restart. Checked last, when the later events have
        // arrived and a repeated one would show.
        Assert.Single(game.Events("shop_visit"));
    }

    [Fact]
    public void Only_reminders_that_were_shown_are_reported()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        // The first round returns to the game and finds the reminder reported. The second stops
        // while minimised, with another reminder shown, so that the game can be closed in that
        // state.
        for (var isClosed = false; ; isClosed = true)
        {
            game.Minimise();
            var first = GR_LocalNotificationsPersistence.LoadNotifications().MinBy(reminder => reminder.SecondsDelay)!;
            // One second past the shortest delay, so that the earliest reminder is due.
            game.Skip(TimeSpan.FromSeconds(first.SecondsDelay + 1));
            Reminders.ShowDue();
            if (isClosed)
                break;
            game.Resume();
            Assert.Equal(first.MessageId, game.WaitForEvent("received_push_notifications").Values("notification_id"));
        }

        // The others fall due while the game is closed. The server, which lists what it has received since its start, is down meanwhile.
        game.StopServer();
        // Three days pass before the server starts again, with an empty list. The one event
        // expected is for the reminder shown in the second round; those that fell due while the
        // game was closed were not shown.
        game.RestartGame(TimeSpan.FromDays(3), game.StartServer);
        game.WaitForEvent("received_push_notifications");
        // Leaves time for any wrong further reports to arrive before they are counted.
        game.Pass(12);
        Assert.Single(game.Events("received_push_notifications"));
    }

    [Fact]
    public void Spins_after_a_reconnection_on_the_play_screen_are_reported()
    {
        using var game = new GameHost();
        var match = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        game.Skip(match.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        var page = SpinSession.JoinRunningPlay(game);
        // One spin before the connection drops and one after it, on the same play screen.
        foreach (var isReconnected in new[] { false, true })
        {
            game.Switchboard("spin?outcome=yards_triple");
            game.Click("AttackButton");
            game.PassUntil(() => !page.IsSlotsFlowActive);
            if (isReconnected)
                break;
            game.DropConnection();
            // The next click needs all three: a connection, no popup in front of the button, and
            // slots at rest.
            game.PassUntil(() => Network.Tcp!.IsConnected && UIWrapper.CurrentPopup is null && !page.IsSlotsFlowActive);
        }

        game.PressEscape();
        // The lost connection ends the first visit and leaving the screen the second, so two
        // events are due.
        game.WaitForEvent("action", 2);
        var visits = game.Events("action");
        // Both visits belong to the same action, so their ids collapse to one entry. Each carries
        // its own spin alone: the first spin must not be reported again with the second visit.
        Assert.Single(visits.Select(visit => visit.Values("match_id", "action_id", "team_id", "opponent_team_id")).Distinct());
        Assert.All(visits, visit => Assert.Single(visit["slot_rolls"]!.AsArray()));
        Assert.Equal("disconnected back", string.Join(' ', visits.Select(visit => visit.Values("end_reason"))));
    }

    [Fact]
    public void An_offer_reports_its_impression_and_the_click_on_its_button()
    {
        using var game = new GameHost(new() { Offers = true });
        game.WaitFor<Gridora.Promotions.UIPromoPopup>(10);
        game.Click("UIPromoPopup/Buy");
        Assert.Equal("StarterPack starter auto", game.WaitForEvent("promo_startpagepopup_impression").Values("offer_id", "family_id", "generation_type"));
        Assert.Equal(
            "StarterPack action buy purchase pack_starter",
            game.WaitForEvent("promo_startpagepopup_click").Values("offer_id", "interaction_type", "action_id", "action_type", "action_target"));
    }

    /// <summary>
    /// Sign-in is held back, so that the attribution is in place before the player signs in. It is
    /// set before the scenes load, with a bot as the sender because its record already exists in
    /// the world.
    /// </summary>
    [Fact]
    public void An_installation_from_an_invitation_link_credits_its_sender()
    {
        using var game = new GameHost(new() { SignIn = false });
        var sender = game.OnServer(world => world.Records.Where<Gridora.Server.Player>(player => player.IsBot).First().Id);
        // The link carries the player id in Base64. The server must decode it, as ReferrerId is
        // compared with the plain id below.
        var label = Convert.ToBase64String(Encoding.UTF8.GetBytes(sender));
        game.RestartGame(beforeScenes: () => AttributionService.Attribution = new(Network: "Invitation", ClickLabel: label));
        game.SignIn();

        Assert.Equal($"Invitation {label}", game.WaitForEvent("ua_tracker").Values("network", "click_label"));
        Assert.Equal(sender, game.OnServer(world => world.Records.Get<Gridora.Server.FriendsState>(game.PlayerId).ReferrerId));
    }

    /// <summary>
    /// In each case b is requested while a is pending and gets no callback, while c, requested
    /// later, does. A null verdict leads to no callback at all, and being offline gives Failed even
    /// where the verdict would be Passed.
    /// </summary>
    [Theory]
    [InlineData(VerificationState.Unknown, false, "Unknown a, Unknown c")]
    [InlineData(VerificationState.Passed, false, "Passed a, Passed c")]
    [InlineData(VerificationState.NotVerified, false, "NotVerified a, NotVerified c")]
    [InlineData(null, false, "")]
    [InlineData(VerificationState.Passed, true, "Failed a, Failed c")]
    public void Purchases_are_verified_one_at_a_time(VerificationState? verdict, bool isOffline, string expected)
    {
        using var host = new HeadlessHost(before: CoreHooks.Register);
        MainThreadDispatcher.Initialize();
        List<string> results = [];
        var service = new AttributionService { Verdict = _ => verdict, IsOffline = isOffline };
        var verification = new PurchaseVerification(TimeManager.Instance!, service, 2, new Verdicts(results));
        foreach (var batch in new[] { "ab", "c" })
        {
            foreach (var id in batch)
                verification.VerifyPurchase($"{id}", "", new());
            // Twelve steps of 0.25 make 3 seconds, which lets the verification of a end before c
            // is requested.
            host.Steps(12, 0.25f);
        }

        Assert.Equal(expected, string.Join(", ", results));
    }

    /// <summary>
    /// Records the callbacks in the order they come, so the joined text shows both the outcome and
    /// the sequence.
    /// </summary>
    sealed class Verdicts(List<string> results) : PurchaseVerificationDelegate
    {
        public void OnVerificationStatePassed(string productId) => results.Add($"Passed {productId}");

        public void OnVerificationStateFailed(string productId) => results.Add($"Failed {productId}");

        public void OnVerificationStateUnknown(string productId) => results.Add($"Unknown {productId}");

        public void OnVerificationStateNotVerified(string productId) => results.Add($"NotVerified {productId}");
    }
}
