/*
 * Offers the gold pass on the energy card to players without it, and swaps the offer for an unlock
 * animation once they become premium. SetupSeasonPassSection runs at each opening and decides
 * whether the offer shows; its subscription lasts until the popup is disabled.
 */
using Gridora.Analytics;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.SeasonPass;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Shop;

// The offer of the gold pass on the free energy card.
public sealed partial class UIShopPopup
{
    public Node seasonPassSection = null!;
    public LocalizedRichText seasonPassMessage = null!;
    public UIButtonWrapper purchasePassButton = null!;
    public Node seasonPassUnlockAnimation = null!;

    void SetupSeasonPassSection()
    {
        seasonPassUnlockAnimation.SetActive(false);
        seasonPassSection.SetActive(GR_SeasonManager.Get() is { IsVisible: true, IsPremiumUser: false } && Managers.Get<ITutorial>() is not { IsInProgress: true });
        // Without a season the offer is already hidden, since null fails the pattern above.
        if (GR_SeasonManager.Get() is not { } season)
            return;
        SubscribeUntilDisabled(() => season.OnPlayerBecomePremium += OnPlayerBecomePremium, () => season.OnPlayerBecomePremium -= OnPlayerBecomePremium);
        // An impression counts only if the offer is visible.
        if (seasonPassSection.ActiveSelf)
            GR_Analytics.Instance?.OnSeasonPassImpression("ShopFreeProductSeasonPassSection");
        seasonPassMessage.Highlight(season.GetBundleData()?.premiumFrameColor ?? Palette.Yellow.Light, value: $"{season.GetConfigurationData()?.EnergyRefillMultiplier}");
    }

    void OnPlayerBecomePremium()
    {
        seasonPassSection.SetActive(false);
        seasonPassUnlockAnimation.SetActive(true);
        // Restarts the energy card with the refill values as they are now.
        UpdateFreeEnergy();
    }
}
