/*
 * Plays one continuous game through the shop, a restart and a match, and compares the events at
 * the collector with what was done. Play calls the steps in a fixed order, and each builds on the
 * state before it: purchase ids go on counting from step to step, and the second shop visit is
 * awaited by its count. Expected values come from the running game where they can vary, such as
 * the user id, the match id and the energy.
 */
using Gridora.Analytics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Tests.Shop;

namespace Gridora.Tests.Analytics;

/// <summary>What a player does arrives at the collector: the session, purchases, a visit of a closed game, and spins in a match.</summary>
public sealed class AnalyticsSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        // A level-up popup would interrupt the spins.
        game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Level = 5);
        Assert.Equal(
            $"android {Utils.General.UserId} {Gridora.Engine.Screen.Pixels.X} GMT+00:00",
            game.WaitForEvent("client_init").Values("platform", "device_id", "device_display_width", "timezone"));
        game.Switchboard($"ab-group?player={game.PlayerId}&test=colour&group=green");
        BuyInTheShop(game);
        Assert.Equal("green", Managers.Get<ConfigurationManager>()!.ConfigurationAbTests.Get("colour"));
        CloseTheGameInTheShop(game);
        Assert.Equal("Organic", game.WaitForEvent("ua_tracker").Values("network"));
        SpinInAMatch(game);
    }

    static void BuyInTheShop(GameHost game)
    {
        game.Click("UIHeader/energy/More");
        game.Click("energy_medium/Buy");
        ShopSession.Collect(game, "+110");
        // Too little gold leads to the gold tab.
        game.Click("energy_large/Buy");
        // Two purchases, so that the checks below can tell what is reported once,
        // first_time_deposit, from what is reported each time, purchase and revenue.
        for (var i = 0; i < 2; i++)
        {
            game.Click("gold_small/Buy");
            game.Click("store_approve");
            ShopSession.Collect(game, "+40");
        }

        game.PressEscape();
        // Ids are numbered across both kinds of purchase: the energy is 1, the two gold packs are
        // 2 and 3. The refused energy_large uses none, so the next purchase, in
        // CloseTheGameInTheShop, is 4.
        Assert.Equal(
            "MainPage currency_bar [1] [2,3]",
            game.WaitForEvent("shop_visit").Values("placement", "shop_button_placement", "virtual_purchase_event_ids", "in_app_purchase_event_ids"));
        var attribution = GR_Adjust.Instance!.Service.Events;
        Assert.Single(attribution, entry => entry.Name == "first_open");
        // The invariant culture keeps the decimal point in 1.99 on machines that would print a
        // comma.
        Assert.Equal(["1.99 USD", "1.99 USD"], attribution.Where(entry => entry.Name == "revenue").Select(entry =>
            FormattableString.Invariant($"{entry.Parameters["amount"]:0.##} {entry.Parameters["currency"]}")));
        Assert.Equal(["app_open", "game_server_connection", "first_time_deposit", "purchase", "purchase"], GR_Firebase.Instance!.Service.Events.Select(entry => entry.Name));
    }

    static void CloseTheGameInTheShop(GameHost game)
    {
        game.Click("UIHeader/energy/More");
        game.Click("energy_medium/Buy");
        game.WaitFor<UIAcquisitionPopup>();
        // These six seconds are the lower bound of the duration checked below.
        game.Pass(6);
        game.RestartGame(after: TimeSpan.FromSeconds(30));
        game.WaitFor<UIMainPage>();
        // The count is 2 because BuyInTheShop has already caused one shop_visit. This one was
        // still open when the game closed.
        var lost = game.WaitForEvent("shop_visit", 2);
        Assert.Equal("MainPage [4]", lost.Values("placement", "virtual_purchase_event_ids"));
        // The upper bound shows that the 30 seconds during which the game was closed are not
        // counted.
        Assert.InRange((int)lost["duration"]!, 6, 10);
        // The first start has reported first_open, and a restart of the same installation must not
        // repeat it.
        Assert.DoesNotContain(GR_Adjust.Instance!.Service.Events, entry => entry.Name == "first_open");
    }

    static void SpinInAMatch(GameHost game)
    {
        var match = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        // One second past the start of the earliest match, so that it is running when the play
        // button is clicked.
        game.Skip(match.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        var page = MatchPlay.SpinSession.JoinRunningPlay(game);
        // Read before the spin, which costs one energy: wallet_out must show one less.
        var energy = PlayerData.UserWallet.Energy;
        game.Switchboard("spin?outcome=yards_triple");
        game.Click("AttackButton");
        game.PassUntil(() => !page.IsSlotsFlowActive);
        game.Click("UIHeader/energy/More");
        // Time in the shop must not count as play: with these 12 seconds, the duration would
        // exceed the 11 allowed below.
        game.Pass(12);
        game.PressEscape();
        game.PressEscape();
        game.WaitFor<UIActionsPage>();
        game.PressEscape();

        var play = game.WaitForEvent("action");
        // The 5 is the level that Play set on the server at the start.
        Assert.Equal($"{match.Id} {PlayerData.UserInfo.TeamId} back 5 1", play.Values("match_id", "team_id", "end_reason", "player_level", "action_number"));
        Assert.Equal("1 progression progression", Assert.Single(play["slot_rolls"]!.AsArray())!.Values("energy_multiplier", "card_3", "reward_1_product_id"));
        Assert.Equal(energy - 1, (uint)play["wallet_out"]![0]!["Energy"]!);
        Assert.InRange((int)play["yard_points"]!, 20, 30);
        Assert.InRange((int)play["duration"]!, 2, 11);
        Assert.Equal($"{match.Id} Play back", game.WaitForEvent("match_interaction").Values("match_id", "interaction_type", "end_reason"));

        game.Click("UIFooter/play");
        game.WaitFor<UISlotsPage>();
        game.Click("AttackButton");
        game.Pass(1);
        // Read after the spin has started and before the server stops, as this is the balance the
        // interrupted play must report.
        var energyLeft = PlayerData.UserWallet.Energy;
        game.StopServer();
        game.Pass(1);
        game.StartServer();
        // The restart has emptied the collector.
        var cut = game.WaitForEvent("action");
        Assert.Equal($"disconnected 5 {energyLeft}", $"{cut.Values("end_reason", "player_level")} {cut["wallet_out"]![0]!["Energy"]}");
    }
}
