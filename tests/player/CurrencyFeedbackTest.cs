/*
 * Tests the animation that carries gained currency to the counters in the page header. Most tests
 * deliver a wallet update as if from the server, step the game until the manager reports that all
 * currency was collected, and compare the header's text with the recorded events. The wallet
 * starts with 214 gold, 36 energy and 3 helmets, on which the expected numbers rest.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Settings;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.Player.FakeServer;

namespace Gridora.Tests.Player;

public class CurrencyFeedbackTest : UiTest
{
    readonly List<string> events = [];

    /// <summary>
    /// The page gets 30 frames to settle before the handlers are attached, so that the list holds
    /// only what a test itself sets off.
    /// </summary>
    public CurrencyFeedbackTest()
    {
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(30);
        Manager.OnAddCurrencyStart += () => events.Add("start");
        Manager.OnCurrencyArrived += _ => events.Add("arrived");
        Manager.OnAddCurrencyEnd += () => events.Add("end");
        Manager.OnAllCurrencyCollected += () => events.Add("all");
    }

    static CurrencyFeedbackManager Manager => Managers.Get<CurrencyFeedbackManager>()!;

    static string Gold => World.Find<UIHeaderHardCurrency>()!.QuantityTxt.Text;

    /// <summary>
    /// Markup follows the number in this text, which is why the tests compare only its beginning,
    /// up to "&lt;".
    /// </summary>
    static string Energy => World.Find<UIHeaderEnergy>()!.QuantityTxt.Text;

    static int Helmets => World.Find<UIHeaderHelmets>()!.helmets.Count(helmet => helmet.ActiveSelf);

    [Fact]
    public void Gained_gold_is_counted_as_the_coins_arrive_and_spent_gold_immediately()
    {
        // The wallet already holds 254, but the header stays at 254 - 40 = 214 until the first
        // coin lands.
        Change(("hard_currency", 254, 40));
        Assert.Equal("214", Gold);
        var seen = new List<string>();
        Host.RunUntil(() =>
        {
            if (seen.LastOrDefault() != Gold)
                seen.Add(Gold);
            return events.Contains("all");
        });
        // Fifteen coins: the first ten are worth three each, the others two.
        int[] expected = [214, .. Enumerable.Range(1, 10).Select(i => 214 + 3 * i), .. Enumerable.Range(1, 5).Select(i => 244 + 2 * i)];
        // A subset is enough, because coins that land in the same frame skip the values between
        // them.
        Assert.Subset(expected.Select(number => $"{number}").ToHashSet(), seen.ToHashSet());
        Assert.Equal(("214", "254"), (seen[0], Gold));
        Assert.Equal((1, 15, 1), (events.Count(e => e == "start"), events.Count(e => e == "arrived"), events.Count(e => e == "end")));

        Change(("hard_currency", 100, -154));
        Assert.Equal("100", Gold);
    }

    [Fact]
    public void Currency_spent_during_the_animation_is_not_added_back()
    {
        // The gain takes energy from 36 to 76, and 56 are spent while part of it is still flying.
        // The items that land later must leave the counter at 20.
        Change(("energy", 76, 40));
        Host.RunUntil(() => events.Contains("arrived"));
        Change(("energy", 20, -56));
        Host.RunUntil(() => events.Contains("all"));
        Assert.StartsWith("20<", Energy);
    }

    [Fact]
    public void Goods_that_start_or_arrive_in_the_same_frame_sound_once()
    {
        // Both animations start before the next frame, so one start sound has to serve for the
        // two.
        foreach (var product in new[] { "hard_currency", "xp" })
            Manager.AddCurrency(100, product, Vector3.Zero, CurrencyFeedbackType.FullAnimation);
        Assert.Single(World.FindAll<SoundSource>(), source => source.IsPlaying);
        Host.Steps(60);
        // One frame of the greatest allowed length lets many items land together. More than 16
        // arrivals may then cause at most 8 sounds at once.
        Host.Steps(1, Time.MaxDelta);
        Assert.True(events.Count(e => e == "arrived") > 16);
        Assert.InRange(World.FindAll<SoundSource>().Count(source => source.IsPlaying), 1, 8);
    }

    [Fact]
    public void Helmets_fly_only_to_empty_slots()
    {
        // Three of the four slots are full, so only one of the five helmets flies, though the
        // wallet grows to 8.
        Change(("defence", 8, 5));
        Host.RunUntil(() => events.Contains("all"));
        Assert.Equal((4, 1), (Helmets, events.Count(e => e == "arrived")));
        // With no empty slot left, the end must still be reported, or whoever waits for it would
        // wait forever.
        Manager.AddCurrency(5, "defence", Vector3.Zero, CurrencyFeedbackType.FullAnimation);
        Host.Steps(60);
        Assert.Equal("all", events[^1]);
    }

    [Fact]
    public void Instant_feedback_updates_the_counter_synchronously_between_start_and_end()
    {
        // The wallet is changed first, to 36 + 5 = 41, as the feedback brings the counter up to
        // it. No frame is stepped before the checks, so the events and the text must come from
        // within the call.
        GR_PlayerData.AddEnergy(5);
        Manager.AddCurrency(5, CurrencyType.Energy, Vector3.Zero, CurrencyFeedbackType.Instant);
        Assert.Equal(["start", "end"], events);
        Assert.StartsWith("41<", Energy);
    }

    [Fact]
    public void Currency_arrives_invisibly_while_a_popup_is_open()
    {
        // The items are in flight when the popup opens. They stay in the world at zero opacity and
        // still land, so the counter reaches 46 and the end is reported.
        Change(("energy", 46, 10));
        Host.Steps(10);
        UIWrapper.OpenPopup<UISettingsPopup>();
        Host.Steps(2);
        Assert.NotEmpty(World.FindAll<UICurrency>());
        Assert.All(World.FindAll<UICurrency>(), item => Assert.Equal(0, item.group.Alpha));
        Host.RunUntil(() => events.Contains("all"));
        Assert.StartsWith("46<", Energy);
    }
}
