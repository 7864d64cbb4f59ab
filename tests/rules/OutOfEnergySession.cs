/*
 * Follows a held attack button once the energy is gone: a sign-in prompt and then the shop for a
 * guest, the shop for one test group, and an offer chosen by the gold in the wallet for the other.
 * Attack drains the energy, holds the button and waits for the popup type it is given, while
 * JoinGroup switches the group and waits until the client knows it. The steps build on one
 * another, because activated offers and the wallet carry over. At the end a changed rule row is
 * published and the attack repeated under it.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Home;
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Shop;
using Gridora.Tests.Analytics;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Rules;

/// <summary>What an attack without energy leads to depends on the player's A/B group and on the rows of the configuration.</summary>
public sealed class OutOfEnergySession : SessionScript
{
    protected override GameHostOptions Options => new() { Offers = true };

    static ConfigurationManager Configuration => Managers.Get<ConfigurationManager>()!;

    protected override void Play(GameHost game)
    {
        game.WaitFor<UIPromoPopup>(10);
        game.PressEscape();
        var next = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        // The list is sorted by date, so the skip ends one second after the earliest match starts
        // and its play is already running.
        game.Skip(next.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        SpinSession.JoinRunningPlay(game);
        // A guest is first asked to sign in.
        Attack<UIGuestIncentivePopup>(game);
        game.PressEscape();
        game.WaitFor<UIShopPopup>();
        game.Click("UIShopPopup/Close");

        JoinGroup(game, "holdout");
        Attack<UIShopPopup>(game);
        game.Checkpoint("holdout");
        game.Click("UIShopPopup/Close");

        JoinGroup(game, "offer");
        // Energy costs gold, so it is offered only to a player who can pay for it.
        var price = (int)PurchasesConfigurationReader.Get.GetProductData("offer_energy")!.PurchasePrice;
        foreach (var (gold, offer) in new[] { (price - 1, "OutOfGold"), (price, "OutOfEnergy") })
        {
            // The command adds to the wallet, so the amount is the target minus what is held: with
            // 30 in the wallet and a target of 19 it sends -11.
            game.Switchboard($"give?player={game.PlayerId}&product=hard_currency&amount={gold - (int)PlayerData.UserWallet.HardCurrency}");
            Attack<UIPromoPopup>(game);
            game.Checkpoint(offer);
            Assert.Equal([offer], ActiveOffers());
            game.PressEscape();
        }

        // The offer opens once, not at every attack.
        Attack<UIShopPopup>(game);
        game.Click("UIShopPopup/Close");

        game.PublishSheet("ruledActions", rows =>
        {
            var row = rows.First(each => (string?)each!["eventName"] == "attack_button_clicked")!;
            // Without its suppression rule the row can fire again for a player who has just been
            // sent to the shop.
            row.AsObject().Remove("suppressionRule");
            row["ruleAction"]!.AsArray()[^1]!["TriggerPromoActivationAction"]!["value"] = "OutOfGold";
        });
        game.Click("UISlotsPage/backButton");
        game.PressEscape();
        game.WaitFor<UIMainPage>();
        // Configuration looks the manager up on each pass. The pattern also fails on null, so
        // GetLocalVersion is not called before the manager is ready.
        game.PassUntil(() => Configuration is { IsReady: true } && Configuration.GetLocalVersion() == 1000 && UIWrapper.CurrentPopup is null);
        game.Click("UIFooter/play");
        game.WaitFor<UISlotsPage>();
        Attack<UIPromoPopup>(game);
        game.Checkpoint("gold-offer");
        Assert.Equal(["OutOfGold"], ActiveOffers());
        Assert.Single(game.Events("season_funnel"), impression => impression.Values("type") == "OufOfEnergySeasonPassPromo");
    }

    /// <summary>
    /// The prefix leaves out other running promotions, such as one that may have opened at the
    /// start.
    /// </summary>
    static IEnumerable<string> ActiveOffers() => PromoManager.GetActiveOfferIds().Where(id => id.StartsWith("OutOf"));

    static void Attack<T>(GameHost game) where T : UIPopup
    {
        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=-1000");
        game.Hold("AttackButton", 0.7f);
        game.WaitFor<T>(5);
    }

    /// <summary>The group arrives with the collector's reply to the next analytics events.</summary>
    static void JoinGroup(GameHost game, string group)
    {
        game.Switchboard($"ab-group?player={game.PlayerId}&test=out_of_goods&group={group}");
        game.PassUntil(() => Configuration.ConfigurationAbTests.Get("out_of_goods") == group, 15);
    }
}
