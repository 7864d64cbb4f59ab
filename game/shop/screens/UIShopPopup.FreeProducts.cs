/*
 * Keeps the shop's two free cards, energy and gold, in step with the player's data. Each update
 * stops its card's running countdown, shows the present state and starts a new countdown if there
 * is something to wait for. Opening the shop, a tab press, a resume, a wallet change and new free
 * gold or energy times all lead to these updates.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Shop;

// The energy refill and the free gold, with their countdowns.
public sealed partial class UIShopPopup
{
    /// <summary>The margin that keeps the player from asking before the server's countdown has ended.</summary>
    const float CollectDelay = 0.75f;

    public UIShopFreeProduct energyFreeProduct = null!;
    public UIShopFreeProduct goldFreeProduct = null!;

    /// <summary>Where the free goods start their flight.</summary>
    public Node energyFeedbackTarget = null!;
    public Node goldFeedbackTarget = null!;

    Routine? energyCountdown;
    Routine? goldCountdown;

    static int FreeGoldAmount => ShopGenericsReader.Get.GetInt("freeRewardAmount", 1);

    static void Fly(uint amount, CurrencyType currency, Node from) =>
        Managers.Get<CurrencyFeedbackManager>()?.AddCurrency(amount, currency, from.Rect.World, CurrencyFeedbackType.FullAnimation);

    void OnWalletChanged(UserWalletData wallet)
    {
        UpdateFreeGold();
        UpdateFreeEnergy();
    }

    void UpdateFreeProducts(int tab)
    {
        // Tab 0 refreshes only energy, tab 1 only gold, and tab 2 both.
        if (tab != EnergyTab)
            UpdateFreeGold();
        if (tab != GoldTab)
            UpdateFreeEnergy();
    }

    void UpdateFreeEnergy()
    {
        Stop(energyCountdown);
        energyFreeProduct.ShowCollectButton(false);
        if (PlayerData.UserWallet.Energy < EnergyRefill.Max)
            energyCountdown = StartRoutine(Countdowns.Until(PlayerData.UserInfo.NextFreeEnergyTime, ShowEnergyTime));
        else
            energyFreeProduct.StatusLabel.SetLocalizationId("shop_energy_full");
    }

    void ShowEnergyTime(int seconds) => energyFreeProduct.ShowCountdown("shop_free_energy", EnergyRefill.Step, seconds);

    void OnRefill(EnergyRefillData refill)
    {
        // Energy flies only if the player sees its tab; the card is updated in either case.
        if (IsShowingEnergy)
            Fly(refill.DeltaAmount, CurrencyType.Energy, energyFeedbackTarget);
        UpdateFreeEnergy();
    }

    void UpdateFreeGold()
    {
        // Without a connection the card and its countdown stay as they are.
        if (Managers.Get<IServerConnection>() is not { IsConnected: true })
            return;
        // An old countdown left running could later show the collect button for gold that is not
        // due.
        Stop(goldCountdown);
        var collect = Managers.Get<LocalizationManager>()?.GetLocalizedText("collect_label");
        goldFreeProduct.collectButton.SetText($"{collect}\n{FreeGoldAmount}<sprite index=5>", localize: false);
        var isDue = UIFreeGoldNotification.IsFreeGoldAvailable;
        goldFreeProduct.ShowCollectButton(isDue);
        if (!isDue)
            goldCountdown = StartRoutine(CountDownGold(PlayerData.UserInfo.NextFreeGoldTime));
    }

    IEnumerator CountDownGold(DateTime due)
    {
        // The text stops at 1, even with 0 seconds left, and stands through the delay that
        // follows.
        yield return Countdowns.Until(due, seconds => goldFreeProduct.ShowCountdown("shop_free_gold", FreeGoldAmount, Math.Max(1, seconds)));
        yield return Wait.Seconds(CollectDelay);
        goldFreeProduct.ShowCollectButton(true);
    }

    void CollectFreeGold()
    {
        VXEventDispatcher.Get().Invoke(Event.OnFreeGoldCollectButtonClick);
        Network.GetMessage<FreeRewardCollectMessage>()?.Send();
        // The gold flies at once, without waiting for a reply; the card changes with the next
        // wallet or gold time update.
        Fly((uint)FreeGoldAmount, CurrencyType.Hard, goldFeedbackTarget);
    }
}
