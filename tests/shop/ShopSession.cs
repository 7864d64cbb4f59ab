/*
 * Plays one long shopping session and lends its checks to other tests. Play spends gold on energy,
 * takes the free gold, then cancels, fails, approves and delays store purchases, and finally buys
 * the pass. Balances carry over from step to step, so changing one purchase shifts the later
 * numbers. ExpectMessage and Collect wait for a popup and close it, which clears the way for the
 * next step.
 */
using Gridora.Home;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Shop;

/// <summary>Buys energy, takes the free gold, and ends a store purchase in each of the four ways.</summary>
public sealed class ShopSession : SessionScript
{
    internal static void ExpectMessage(GameHost game, string textId, float atMost = 5)
    {
        // Compares the text's id rather than its translation, and passes the id on so that a
        // failure names the missing message.
        game.PassUntil(() => (UIWrapper.CurrentPopup as UIGenericFeedbackPopup)?.tfFeedbackMessage.localizationId == textId, atMost, textId);
        game.Checkpoint(textId);
        game.Click("menu_ok");
    }

    internal static void Collect(GameHost game, string goods, float atMost = 10)
    {
        var popup = game.WaitFor<UIAcquisitionPopup>(atMost);
        // Inactive items are left out, since they show no goods. Several goods are joined by
        // spaces.
        Assert.Equal(goods, string.Join(' ', popup.items.Where(item => item.Node.Active).Select(item => item.tile.quantity.Text)));
        game.Checkpoint("acquired");
        game.Click("UIAcquisitionPopup/confirmButton");
        game.Checkpoint("flying");
        // Confirming starts an animation, and the popup has to be gone before the next step looks
        // for one.
        game.PassUntil(() => !popup.IsActive, 10);
    }

    /// <summary>Checks the server, the client's wallet and the header.</summary>
    internal static void ExpectGold(GameHost game, uint gold)
    {
        Assert.Equal(gold, game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Goods["hard_currency"]));
        Assert.Equal(gold, PlayerData.UserWallet.HardCurrency);
        // Server and wallet must agree at once, while the header gets 5 seconds because it may
        // still be counting.
        game.PassUntil(() => UIWrapper.Header!.GetModule<UIHeaderHardCurrency>()!.QuantityTxt.Text == $"{gold}", 5);
    }

    protected override void Play(GameHost game)
    {
        Assert.True(game.Shows("UIHeader/Offers badge"));
        game.Click("UIHeader/energy/More");
        game.Checkpoint("energy");
        Assert.True(game.Shows("shop_energy_full"));
        game.Click("energy_medium/Buy");
        Collect(game, "+110");
        // The pack turns 50 energy into 160 and costs all 20 gold, so the next purchase cannot be
        // paid.
        Assert.Equal(("160", "0"), (game.Text("energy counter"), game.Text("gold counter")));

        // Too little gold leads to the gold tab.
        game.Click("energy_large/Buy");
        game.Checkpoint("gold");
        game.Click("free_gold/Collect");
        game.PassUntil(() => game.Text("gold counter") == "1", 5);
        // The shop counts the gold itself, so the header stays behind its counters and its close button.
        Assert.True(UIWrapper.Header!.Canvas!.Order < UIWrapper.CurrentPopup!.Canvas!.Order);
        // Allows for up to ten seconds having passed since the four-hour countdown began.
        Assert.Matches(@"\+1 FREE\s+Next gold in\s+(04:00:00|03:59:5\d)", game.Text("free_gold"));
        Assert.False(game.Shows("UIHeader/Offers badge"));

        game.Click("gold_small/Buy");
        game.Checkpoint("store");
        Assert.Equal("40 Gold $1.99", game.Text("UIStoreDialogPopup/Item"), ignoreCase: true);
        game.Click("store_cancel");
        ExpectMessage(game, "purchase_aborted");
        game.Click("gold_small/Buy");
        game.Click("store_fail");
        ExpectMessage(game, "purchase_negative");
        ExpectGold(game, 1);

        game.Click("gold_small/Buy");
        game.Click("store_approve");
        Collect(game, "+40");
        // The free gold left 1, so 1 + 40 = 41.
        ExpectGold(game, 41);

        game.Click("gold_medium/Buy");
        game.Click("store_pending");
        ExpectMessage(game, "purchase_pending");
        ExpectGold(game, 41);
        // The payment falls due while the game is closed, so the new run has to find and deliver
        // it: 41 + 110 = 151.
        game.RestartGame(after: TimeSpan.FromSeconds(BillingService.PendingSeconds));
        game.WaitFor<UIMainPage>();
        Collect(game, "+110");
        ExpectGold(game, 151);

        game.Click("UIHeader/gold/More");
        Assert.Equal(UIShopPopup.GoldTab, game.WaitFor<UIShopPopup>().TabsHandler.SelectedTabIndex);

        game.PressEscape();
        game.Click("UIHeader/energy/More");
        game.Click("purchasePassButton");
        game.Click("UISeasonUpsellingPopup/Buy");
        game.Click("store_approve");
        // The shop withdraws the offer once the pass is active, and the main page then shows the
        // gold pass.
        game.PassUntil(() => !game.Shows("purchasePassButton"));
        game.PressEscape();
        game.PassUntil(() => game.Shows("Top/Season/season_gold_pass"), 1);
    }
}
