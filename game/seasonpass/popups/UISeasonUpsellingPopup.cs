using Gridora.Analytics;
using Gridora.Config;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

/// <summary>The main offer of the gold pass.</summary>
public sealed class UISeasonUpsellingPopup : UISeasonOfferPopup
{
    public LocalizedRichText bonusText = null!;

    /// <summary>An offer that follows a claim waits until the prize has been shown.</summary>
    public override bool CanBeTriggered => UIWrapper.CurrentPopup is not UISeasonPassCollectPopup;

    protected override void OnShowStart()
    {
        base.OnShowStart();
        if (buy.Interactable)
            GR_Analytics.Instance?.OnSeasonPassImpression("SeasonUpsellingPopup");
        bonusText.Highlight(Palette.Green.Light, value: $"{Season.GetConfigurationData()?.EnergyRefillMultiplier}");
    }

    protected override void OnBuyButton()
    {
        if (Season.IsOnExtendedPeriod)
            UIWrapper.OpenPopup<UISeasonExtendedPurchaseInfoPopup>();
        else
            base.OnBuyButton();
    }
}
