/*
 * Checks the promotion engine from outside, through the state of its offers and the list of active
 * ones. A test builds offer configs, loads them through the base class, then drives them with
 * published events and clock jumps and compares the outcome. The engine is a static singleton, so
 * each test works on the instance started by the base constructor, and a switch of user or a
 * restart goes through StartEngine or RestartGame, which save the old state first. Later tests
 * cover bundles and campaign lists read from JSON, float conditions, reminder times and the
 * countdown text.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Promotions;
using static Gridora.Tests.Promotions.Authoring;

namespace Gridora.Tests.Promotions;

public class OffersTest : PromoEngineTest
{
    [Fact]
    public void An_offer_runs_through_its_states_and_continues_after_each_restart()
    {
        // With T as seconds since the start: the offer may begin at T=10, an activation lasts 100
        // seconds, sleep lasts 50, and no activation may begin after T=250.
        var config = new OfferConfig
        {
            Name = "sale", StartDate = Now + 10, EndOfActivationDate = Now + 250, EndDate = Now + 1000, StoreChanges = [new("cheap", "dear")],
            StartTriggerConfig = On("go"), BadgeEndTriggerConfig = After(100), WakeUpTriggerConfig = After(50),
        };
        // Restarts the game before looking, so the state and the seconds left have to come back
        // from storage and not from memory. The store change may be listed only while the offer is
        // active; in the other states the list must be empty.
        void Expect(OfferState state, int secondsLeft = 0)
        {
            RestartGame();
            Assert.Equal(state, Load(config).OfferState);
            Assert.Equal(secondsLeft, PromoManager.GetOfferRemainingActiveTime("sale").TotalSeconds);
            Assert.Equal(state == OfferState.Active ? config.StoreChanges : [], PromoSystem.Instance.ActiveStoreChanges);
        }

        Load(config);
        // Published before StartDate, this event is lost: at T=10 the offer still waits for its
        // start trigger and needs a second "go".
        Publish("go");
        Expect(OfferState.NotStarted);
        Pass(10);
        Expect(OfferState.WaitStartTrigger);
        Publish("go");
        // Activated at T=10 and now at T=40, the offer has used 30 of its 100 seconds, which
        // leaves 70.
        Pass(30);
        Expect(OfferState.Active, 70);
        // T=159. The activation ended at T=110, so the wake-up is due at T=160, one second from
        // now.
        Pass(119);
        Expect(OfferState.WaitWakeUpTrigger);
        // T=210, awake since T=160 and still before T=250, so "go" starts a second activation that
        // runs to T=310.
        Pass(51);
        Publish("go");
        // T=270. The end of activation at T=250 has passed, but it does not cut short a running
        // activation, so 40 seconds remain.
        Pass(60);
        Expect(OfferState.Active, 40);
        // T=311. The activation is over and a new one may no longer begin, so the offer is killed
        // at once although EndDate is T=1000.
        Pass(41);
        Expect(OfferState.Killed);
    }

    [Fact]
    public void The_games_events_wait_for_the_campaigns_and_triggers_chain_through_events()
    {
        // Without the release, published events stay queued, so offers loaded later can still
        // react to them.
        StartEngine(releaseEvents: false);
        Publish("first second");
        // "first" starts offer a, whose start trigger publishes "a started". Offer b needs that
        // event and then "second", in this order, so the chained event must be handled before the
        // queued "second" for b to start.
        Load(
            new() { Name = "a", OfferId = "id-a", StartTriggerConfig = On("first").Named("start", "a started"), KillTriggerConfig = On("third") },
            new() { Name = "b", StartTriggerConfig = new TriggerOnNestedSequencedTriggersConfig { TriggerConfigs = [On("a started"), On("second")] } });
        Assert.Empty(Active);

        PromoManager.PublishQueuedEvents();
        // The list holds OfferId where one is set and the name otherwise. The order of the two is
        // left open here: b is checked after removing id-a, then the count.
        Assert.Equal(["b"], Active.Except(["id-a"]));
        Assert.Equal(2, Active.Count);
        Publish("third");
        Assert.Equal(["b"], Active);
    }

    [Fact]
    public void Interrupting_disabling_and_resetting_take_an_offer_off_the_active_list()
    {
        // Set before loading, because IsEnabled is computed from the level and the offer would
        // otherwise begin disabled.
        Level = 5;
        var offer = Load(new OfferConfig
        {
            Name = "a", StartTriggerConfig = On("go"), InterruptTriggerConfig = On("pause"), ResumeTriggerConfig = On("resume"), ResetTriggerConfig = On("reset"),
            DataAccessDictionary = { ["IsEnabled"] = FromLevelFive("IsEnabled") },
        });
        var deactivations = 0;
        PromoManager.OnOfferDeactivated = _ => deactivations++;
        var seen = new List<int>();
        foreach (var step in "go pause resume 1 5 reset go".Split(' '))
        {
            // A number in the script changes the level, and a word leaves it alone. The step is
            // published in both cases, and that event makes the engine evaluate IsEnabled again
            // even if no trigger listens to it.
            Level = int.TryParse(step, out var level) ? level : Level;
            Publish(step);
            seen.Add(Active.Count);
        }

        Assert.Equal([1, 0, 1, 0, 1, 0, 1], seen);
        // The three deactivations come from "pause", from level 1 and from "reset".
        Assert.Equal((3, OfferState.Active), (deactivations, offer.OfferState));
    }

    [Fact]
    public void Active_offers_are_ordered_by_type_priority_time_left_and_name()
    {
        // Loaded in nearly the reverse of the expected order. The Information type puts x first,
        // priority 2 puts y next, z precedes d with 60 seconds left against 90, and e and f differ
        // by name alone.
        Load(
            new() { Name = "f" }, new() { Name = "e" }, new() { Name = "d", OfferPriority = 1, EndDate = Now + 90 },
            new() { Name = "z", OfferPriority = 1, EndDate = Now + 60 }, new() { Name = "y", OfferPriority = 2 }, new() { Name = "x", OfferType = OfferType.Information });
        Assert.Equal("x y z d e f", string.Join(' ', Active));
    }

    [Fact]
    public void State_belongs_to_a_user_and_lasts_while_its_campaign_is_listed()
    {
        var config = new OfferConfig { Name = "once", CampaignId = "spring", KillTriggerConfig = On("end") };
        Load(config);
        Publish("end");
        // Changing the user saves ann's killed offer first. Bob has no record of it, so for him
        // the same config starts out active.
        StartEngine("bob");
        Assert.Equal(OfferState.Active, Load(config).OfferState);

        StartEngine("ann");
        // Runs before Load, since stored state is read when an offer loads. The list names the
        // campaigns whose state is kept: "spring" preserves the kill, while "summer" alone drops
        // it and the offer is active again.
        PromoManager.DeleteOldData(["spring"]);
        Assert.Equal(OfferState.Killed, Load(config).OfferState);
        StartEngine("ann");
        PromoManager.DeleteOldData(["summer"]);
        Assert.Equal(OfferState.Active, Load(config).OfferState);
    }

    [Fact]
    public void A_frozen_value_survives_a_restart_until_its_reset_event()
    {
        var config = new OfferConfig { Name = "a", PersistenceKeyIds = ["level"], DataAccessDictionary = { ["IsEnabled"] = FromLevelFive("IsEnabled", "level") } };
        // Loading at level 1 evaluates IsEnabled as false and stores that under the key "level".
        // After the restart the stored value wins over the new level 5, until "thaw" clears it.
        Load(config);
        Level = 5;
        RestartGame();
        Load(config);
        Assert.Empty(Active);

        Publish("thaw");
        Pass(1);
        Assert.Equal(["a"], Active);
    }

    [Fact]
    public void A_changed_campaign_or_a_damaged_record_does_not_stop_the_other_offers()
    {
        Load(new() { Name = "changed", StartTriggerConfig = After(500), KillTriggerConfig = After(5) }, new() { Name = "damaged" });
        RestartGame();
        // Written after the restart, because the save inside RestartGame would overwrite it, and
        // before Load, which reads it. The JSON breaks off after the first member name.
        PersistenceService.Set("damaged", "{\"OfferState\":"u8.ToArray(), "DefaultPack", userId: "ann");

        Load(new() { Name = "changed", StartTriggerConfig = On("go") }, new() { Name = "damaged" });
        // Ten seconds exceed the old kill delay of 5, so a kill trigger wrongly revived from the
        // saved record would show here. The old start delay of 500 has not run out, so it is "go"
        // that starts the offer.
        Pass(10);
        Publish("go");
        Assert.Equal(["changed"], Active);
    }

    [Fact]
    public void Triggers_that_restart_each_other_do_not_overflow_the_stack()
    {
        // The first offer's reset publishes the very event that causes it, twice. The second
        // resets on a fixed date, which is already past when the reset arms the trigger again; it
        // must fire once, not at each later update.
        Load(
            new() { Name = "loop", ResetTriggerConfig = On("ping").Named("reset", "ping", "ping") },
            new() { Name = "dated", ResetTriggerConfig = At(Now + 5).Named("reset", "restarted") });
        var restarts = 0;
        PromoEventDispatcher.Instance.AddSubscriber("restarted", (_, _) => restarts++);
        Publish("ping");
        Pass(5);
        Pass(5);
        Assert.Equal((2, 1), (Active.Count, restarts));
    }

    [Fact]
    public void An_offer_that_has_missed_many_periods_catches_up_over_several_clock_updates()
    {
        // One second of waiting and one of being active make a period of two, so activations fall
        // at Now - 1000, Now - 998 and so on up to Now. Loading works off only part of them, which
        // bounds the time a single update can take.
        var offer = Load(new OfferConfig { Name = "a", StartDate = Now - 1001, StartTriggerConfig = After(1), BadgeEndTriggerConfig = After(1) });
        Assert.InRange(offer.LastActivationTimestamp, Now - 1000, Now - 500);

        // The clock stands still here; each forced update works off a further share of the
        // backlog.
        for (var i = 0; i < 20; i++)
            PromoManager.UpdateCurrentTimestamp(force: true);
        Assert.Equal((OfferState.Active, Now), (offer.OfferState, offer.LastActivationTimestamp));
    }

    [Fact]
    public void A_trigger_that_has_missed_many_periods_catches_up_over_several_clock_updates()
    {
        var activations = 0;
        var trigger = new TriggerOnDeltaTimeConfig { DeltaTime = 1, AllowTriggerMoreThanOnceOnUpdate = true }.InstantiateTrigger(() => activations++);
        trigger.EnableAt(0);
        trigger.SetCurrentTimestamp(1000);
        // At least 2 shows that one update may fire repeatedly, at most 500 that it stops before
        // the backlog of 1000 is done.
        Assert.InRange(activations, 2, 500);

        for (var i = 0; i < 20; i++)
            trigger.SetCurrentTimestamp(1000);
        // Exactly one activation for each elapsed second: none lost between updates, and none
        // added by repeating the same timestamp.
        Assert.Equal(1000, activations);
    }

    /// <summary>
    /// Each row is spliced into an offer's JSON as its last members. The rows cover wrong ids,
    /// nulls inside lists, missing or unknown type names, values of the wrong type, numbers out of
    /// range, text that breaks off and unpaired surrogates.
    /// </summary>
    [Theory]
    [InlineData("\"CampaignId\":\"../up\"")]
    [InlineData("\"CampaignId\":\"promosystem\"")]
    [InlineData("\"CampaignId\":null")]
    [InlineData("\"EndDate\":9223372036854775807")]
    [InlineData("\"DisplayConfigs\":[null]")]
    [InlineData("\"DisplayConfigs\":[{\"Type\":null}]")]
    [InlineData("\"DisplayConfigs\":[{\"AssetPath\":\"../a.layout\"}]")]
    [InlineData("\"DisplayConfigs\":[{\"SetsData\":{\"a\":{\"System.Diagnostics.Process\":{}}}}]")]
    [InlineData("\"StartTriggerConfig\":{\"$type\":\"System.IO.FileInfo\"}")]
    [InlineData("\"KillTriggerConfig\":{\"DeltaTime\":5}")]
    [InlineData("\"KillTriggerConfig\":{\"$type\":\"AnyOf\",\"TriggerConfigs\":[{\"$type\":\"Event\"}]}")]
    [InlineData("\"ActionConfigs\":[{\"MethodName\":\"Run\"}]")]
    [InlineData("\"ActionConfigs\":[{\"MethodName\":\"OpenURL\",\"Parameter\":\"file:///bin/sh\"}]")]
    [InlineData("\"DataAccessDictionary\":{\"IsAuto\":{\"PropertyName\":\"CampaignId\",\"RootNode\":{\"Value\":\"..\"}}}")]
    [InlineData("\"DataAccessDictionary\":{\"IsAuto\":{\"PropertyName\":\"IsAuto\",\"RootNode\":{\"Value\":3}}}")]
    [InlineData("\"StoreChanges\":[{\"ProductToAc")]
    [InlineData("\"DisplayConfigs\":[{\"SetsData\":{\"a\":1e999}}]")]
    [InlineData("\"DisplayConfigs\":[{\"SetsData\":{\"a\":{\"float\":\"NaN\"}}}]")]
    [InlineData("\"DisplayConfigs\":[{\"SetsData\":{\"a\":{\"\\ud800\":1}}}]")]
    [InlineData("\"\\ud800\":1")]
    [InlineData("\"OfferId\":\"\\ud800\"")]
    public void A_bad_offer_in_a_bundle_is_logged_and_the_good_one_loads(string members)
    {
        var builder = new BundleBuilder();
        // The surrogate rows carry the escape as six plain characters, so it becomes a lone
        // surrogate only when the JSON is parsed. A real one would already have been replaced by
        // the UTF-8 encoder.
        builder["campaign"].AddFile("bad.json", System.Text.Encoding.UTF8.GetBytes($"{{\"$type\":\"OfferConfig\",{members}}}"));
        builder["campaign"].AddSettings("good", new OfferConfig());
        builder.Write(Path.Combine(Data, "offers"));
        // The log hook is static and outlives the test, so it is put back in the finally block
        // even if loading throws.
        var (written, lines) = (Log.Written, new List<string>());
        Log.Written = (_, line) => lines.Add(line);
        try
        {
            PromoManager.LoadCampaignBundle(Bundle.Open(Path.Combine(Data, "offers", "campaign"))!);
        }
        finally
        {
            Log.Written = written;
        }

        // The good config sets no name of its own; it gets "good" from its entry in the bundle.
        // The log line must name the bad entry so that it can be found.
        Assert.Equal(["good"], PromoSystem.Instance.Offers.Select(offer => offer.Config.OfferName));
        Assert.Contains(lines, line => line.Contains("bad"));
    }

    [Fact]
    public void The_campaign_list_drops_unsafe_ids_and_takes_its_download_list_from_game_data()
    {
        var list = SettingsAsset.FromJson<PackageFile>(new PackageFile
        {
            Packages = [new("spring", 0, 9), new("a/../..", 0, 9)],
            DataAccessDictionary = { ["list"] = new() { PropertyName = "DownloadList", RootNode = new() { Value = new(new[] { "spring" }) } } },
        }.ToJson())!;

        // Validation passes although one id climbs out of its folder: that entry is dropped and
        // the rest of the list stays usable.
        Assert.True(CampaignValidator.Validate(list));
        // DownloadList is filled here from the data access entry, not while the JSON is read.
        list.ProcessDataAccesses();
        Assert.Equal([new("spring", 0, 9)], list.Packages);
        Assert.Equal(["spring"], list.DownloadList);
    }

    [Fact]
    public void A_campaign_list_may_leave_out_the_optional_members()
    {
        var list = SettingsAsset.FromJson<PackageFile>("""{"Packages":[{"CampaignId":"spring","ExpireDate":9}]}""")!;
        Assert.True(CampaignValidator.Validate(list));
        // A start date that is left out reads as 0.
        Assert.Equal([new("spring", 0, 9)], list.Packages);
    }

    /// <summary>
    /// The range is 0.1 to 0.2. 0.205 lies above it but rounds to 0.2 and passes, while 0.215
    /// rounds to more than 0.2 and fails.
    /// </summary>
    [Theory]
    [InlineData(0.195f, true)]
    [InlineData(0.205f, true)]
    [InlineData(0.215f, false)]
    public void A_float_condition_rounds_to_two_decimals(float value, bool accepted) => Assert.Equal(accepted, new FloatUserPropertyInfo(0.1f, 0.2f).Check(value));

    /// <summary>
    /// Expected values count from 100 seconds after loading; -1 means no reminder. For "later", the
    /// start is then 7200 away, so 3600 before it gives 3600, and 7200 before it leaves nothing to
    /// wait for. Its end date is 10000 away: 1500 before gives 8500, but 100 before gives 9900,
    /// past the end of activation at 8900.
    /// </summary>
    [Theory]
    [InlineData("later", NotificationType.BeforeBegin, 3600, 3600)]
    [InlineData("later", NotificationType.BeforeBegin, 7200, -1)]
    [InlineData("later", NotificationType.AfterBegin, 600, 7800)]
    [InlineData("later", NotificationType.AfterStartDate, 600, 7800)]
    [InlineData("later", NotificationType.BeforeEndDate, 100, -1)]
    [InlineData("later", NotificationType.BeforeEndDate, 1500, 8500)]
    [InlineData("active", NotificationType.AfterBegin, 600, 500)]
    [InlineData("active", NotificationType.AfterBegin, 60, -1)]
    [InlineData("active", NotificationType.BeforeEnd, 400, 600)]
    [InlineData("active", NotificationType.AfterStartDate, 600, -1)]
    [InlineData("asleep", NotificationType.BeforeBegin, 10, 450)]
    [InlineData("too late", NotificationType.BeforeBegin, 10, -1)]
    public void A_reminder_is_timed_from_the_offers_state(string name, NotificationType type, int seconds, int expected)
    {
        NotificationConfig[] reminders = [new("id", "text", type, seconds)];
        // "asleep" is active from 20 to 40, wakes at 540 and begins again at 560; that is 460 away
        // after the pass, or 450 with a reminder 10 earlier. "too late" would begin at 500, just
        // when activation ends, so it never begins.
        OfferConfig[] offers =
        [
            new() { Name = "later", StartDate = Now + 7300, EndOfActivationDate = Now + 9000, EndDate = Now + 10100 },
            new() { Name = "active", StartDate = Now, BadgeEndTriggerConfig = After(1100) },
            new() { Name = "asleep", StartTriggerConfig = After(20), BadgeEndTriggerConfig = After(20), WakeUpTriggerConfig = After(500) },
            new() { Name = "too late", StartTriggerConfig = After(500), EndOfActivationDate = Now + 500 },
        ];
        var config = offers.Single(offer => offer.Name == name);
        config.NotificationConfigs = reminders;
        var offer = Load(config);
        Pass(100);

        Assert.Equal(expected, NotificationManager.GetDeltaTimeForNotification(reminders[0], offer));
        Assert.Equal(expected >= 0, PromoManager.GetAllNotifications(out var all));
        // The collected reminder may be moved later than the computed time, by less than an hour,
        // but not earlier.
        Assert.All(all ?? [], reminder => Assert.InRange(reminder.TimeOffset, expected, expected + 3599));
    }

    /// <summary>
    /// Units are cut off, not rounded: 9 days 5 hours in two units is "1w 2d". A count of 0 still
    /// shows one unit. In the two-week row the zero days and hours are skipped, while zero minutes
    /// and seconds are shown.
    /// </summary>
    [Theory]
    [InlineData(90, 3u, "01h 30m 00s")]
    [InlineData(90, 0u, "01h")]
    [InlineData(100 * 60, 4u, "4d 04h 00m 00s")]
    [InlineData((9 * 24 + 5) * 60, 2u, "1w 2d")]
    [InlineData(14 * 24 * 60, 3u, "2w 00m 00s")]
    public void The_default_countdown_shows_the_largest_units(int minutes, uint units, string text) =>
        Assert.Equal(text, PromoManager.TimerDelegate.GetTimeLeftString(TimeSpan.FromMinutes(minutes), units));
}
