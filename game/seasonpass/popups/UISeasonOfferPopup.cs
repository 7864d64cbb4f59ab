using Gridora.Config;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>An offer of the gold pass. It shows the store's price, and closes once the player has the pass.</summary>
public abstract class UISeasonOfferPopup : UISeasonPopup, GR_InAppsPricesRefreshListener
{
    public LocalizedRichText unlockText = null!;
    public LocalizedRichText getPassText = null!;
    public UIButtonWrapper buy = null!;

    public void RefreshPrices()
    {
        buy.EnableIfPassIsAvailable();
        buy.SetText(Season.GetPassPurchasePrice(), localize: false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buy.AddListener(OnBuyButton);
    }

    protected override void OnEnabled()
    {
        var season = Season;
        SubscribeUntilDisabled(() => season.OnPlayerBecomePremium += Close, () => season.OnPlayerBecomePremium -= Close);
        SubscribeUntilDisabled(() => season.OnSeasonStatusChanged += CloseIfPremium, () => season.OnSeasonStatusChanged -= CloseIfPremium);
        this.FollowPrices();
        this.CountDown(() => Season.RoundedSecondsLeft, RefreshPrices);
    }

    protected override void OnShowStart()
    {
        unlockText.Highlight(GoldPassHighlightColor);
        getPassText.Highlight(GoldPassHighlightColor, value: SeasonTexts.Localized(Season.GetConfigurationData()?.SeasonNameId ?? ""));
        ApplyColours(gold: true);
        RefreshPrices();
    }

    protected virtual void OnBuyButton() => Season.OnBuyPass();

    /// <summary>Closes this popup, which need not be the one on top during a purchase.</summary>
    void Close() => UIWrapper.ClosePopup(this);

    /// <summary>After a reconnection, the status can bring another season whose pass the player already has.</summary>
    void CloseIfPremium(bool userChanged)
    {
        if (Season.IsPremiumUser)
            Close();
    }
}
