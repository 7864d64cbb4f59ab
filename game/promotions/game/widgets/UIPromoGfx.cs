using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>The root of an offer's visual.</summary>
public sealed class UIPromoGfx : Component, IOfferDependent, GR_InAppsPricesRefreshListener
{
    /// <summary>Each is named after a language, and shown only in that one.</summary>
    public List<Node> languageContents = [];
    public UIButtonWrapper? btGetNow;
    public UIPromoCustomGfxAbstractBehaviour? customGfx;
    public List<Node> additionalGfxForPopup = [];

    bool isExpired;

    public event Action<Offer>? OnPromoExpired;

    public Offer? Offer { get; private set; }

    public bool SetOffer(Offer? offer)
    {
        Offer = offer;
        if (isExpired)
        {
            isExpired = false;
            UnlockBuyButtons();
        }

        return true;
    }

    public void RefreshContents()
    {
        SetupLanguageContents();
        SetupCustomGfx();
    }

    public void SetupLanguageContents()
    {
        var language = Managers.Get<LocalizationManager>()?.GetCurrentLanguageId().ToLowerInvariant() ?? "";
        foreach (var content in languageContents)
            content.SetActive(language.StartsWith(content.Name, StringComparison.Ordinal));
    }

    public void SetupCustomGfx() => customGfx?.SetupCustomGfx();

    public void SetupAdditionalGfx(bool forPopup) => additionalGfxForPopup.ForEach(node => node.SetActive(forPopup));

    public void LockBuyButtons() => SetBuyButton(false);

    public void UnlockBuyButtons() => SetBuyButton(!isExpired);

    public void PromoExpired()
    {
        isExpired = true;
        LockBuyButtons();
        OnPromoExpired?.Invoke(Offer!);
    }

    public void RefreshPrices()
    {
        Node.AllBelow<ProductTextComponent>(withInactive: true).ForEach(text => text.ReloadComponent());
        Node.AllBelow<UIElementsDisableCondition>(withInactive: true).ForEach(condition => condition.EvaluateCondition());
        // A product that is for sale again must not enable the button of an action that has reached its limit.
        Node.AllBelow<ActionComponent>(withInactive: true).ForEach(action => action.UpdateSlider());
    }

    // Banners and packs can be on screen before the store has sent its prices.
    protected override void OnEnabled() => this.FollowPrices();

    // An active offer without an end has no remaining time either, but has not expired.
    protected override void OnUpdate()
    {
        if (isExpired)
            LockBuyButtons();
        else if (Offer is { OfferState: not OfferState.Active })
            PromoExpired();
    }

    void SetBuyButton(bool interactable)
    {
        if (!btGetNow.Alive() || btGetNow.Interactable == interactable)
            return;
        btGetNow.Interactable = interactable;
        btGetNow.SetButtonGrayScale(!interactable);
    }
}
