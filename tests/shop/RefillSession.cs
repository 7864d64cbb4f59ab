/*
 * Plays a session in which energy refills while the shop is open, first without and then with the
 * gold pass. The server's clock jumps close to each refill, and AwaitRefill checks wallet,
 * animation and counter. The pass is paid as pending, so it arrives while the same shop popup is
 * still open and has to update it.
 */
using Gridora.Player;
using Gridora.Shop;
using Gridora.Tests.Analytics;
using Gridora.Tests.SeasonPass;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Shop;

/// <summary>Watches the energy refill in the shop, before and after a gold pass that is paid late.</summary>
public sealed class RefillSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        // Leaves 50 - 45 = 5 energy, so the first refill of 5 gives 10.
        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=-45");
        game.Click("UIHeader/energy/More");
        var shop = game.WaitFor<UIShopPopup>();
        game.Checkpoint("low");
        AwaitRefill(game, 10);

        game.Click("purchasePassButton");
        game.Click("UISeasonUpsellingPopup/Buy");
        game.Click("store_pending");
        game.Click("UIGenericFeedbackPopup/menu_ok");
        game.Skip(TimeSpan.FromSeconds(Gridora.Platform.BillingService.PendingSeconds));
        game.PassUntil(() => FakeSeasonPass.Manager.IsPremiumUser, 5);
        game.Checkpoint("paid-late");
        game.Click("UIAcquisitionPopup/confirmButton");
        game.Pass(3);
        Assert.Same(shop, UIWrapper.CurrentPopup);
        Assert.False(shop.seasonPassSection.ActiveSelf);
        Assert.StartsWith("+10", game.Text("statusLabel"));
        // With the pass a refill brings 10, so 10 becomes 20.
        AwaitRefill(game, 20);

        // The hidden offer is not reported as seen.
        game.PressEscape();
        game.Click("UIHeader/energy/More");
        game.Pass(12);
        // The shop was opened twice, but the second time without the offer, so one event is
        // expected.
        Assert.Single(game.Events("season_funnel"), seen => seen.ToJsonString().Contains("ShopFreeProduct"));
    }

    static void AwaitRefill(GameHost game, uint energy)
    {
        // Stops one second short, so the refill happens while frames run and its animation can be
        // seen.
        game.Skip(game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).NextEnergy - world.Now) - TimeSpan.FromSeconds(1));
        game.PassUntil(() => PlayerData.UserWallet.Energy == energy, 3);
        // The wallet is already updated while the energy is still flying, so the counter is read 3
        // seconds later.
        Assert.False(Gridora.Core.Managers.Get<CurrencyFeedbackManager>()!.AllCurrencyIsCollected);
        game.Checkpoint("refill");
        game.Pass(3);
        Assert.Equal($"{energy}", game.Text("energy counter"));
    }
}
