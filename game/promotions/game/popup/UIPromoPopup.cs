/*
 * Shows one promotional visual in a popup that borrows it and never destroys it. The close
 * callback has to be set first, then the exit button, then the visual, because each step uses what
 * the earlier ones stored. Visual and button stay inactive until OnShowEnd, which also subscribes
 * to price updates. OnHideStart ends that subscription and lets go of the visual.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Hosts one offer's visual. The visual belongs to the display component that opened the popup.</summary>
public sealed class UIPromoPopup : UIPopup, GR_InAppsPricesRefreshListener
{
    public Node container = null!;

    Node? visualComponentLayout;
    Node? exitButtonElement;
    Action? closeDisplayCallback;
    bool canBeDismissedOnBgTap = true;

    /// <summary>
    /// A manager that does not exist counts as no obstacle. The last condition depends on the page:
    /// the slots page checks for a minigame flow, while other pages wait until all currency is
    /// collected.
    /// </summary>
    public override bool CanBeTriggered =>
        Managers.Get<ITutorial>() is not { IsInProgress: true }
        && UIWrapper.CurrentPopup is not (UILiveRewardPopup or UILevelProgressionPopup or UIGuestIncentivePopup or UIMatchRewardPopup)
        && !GameState.Is<MinigameState>()
        && (UIWrapper.CurrentPage is UISlotsPage
            ? Managers.Get<GR_NavigationManager>()?.GetIsMinigameFlow() != true
            : Managers.Get<CurrencyFeedbackManager>() is not { AllCurrencyIsCollected: false });

    UIPromoGfx? Gfx => visualComponentLayout.Alive() ? visualComponentLayout.AllBelow<UIPromoGfx>(withInactive: true).FirstOrDefault() : null;

    public void SetCloseCallback(Action callback) => closeDisplayCallback = callback;

    public void SetExitButton(Template? template)
    {
        if (exitButtonElement.Alive())
            exitButtonElement.Destroy();
        exitButtonElement = template?.Copy();
        // The container receives the callback as it is now, so a later SetCloseCallback does not
        // reach it. The fallback button reads the field at the click instead.
        if (exitButtonElement?.Get<ActionContainer>() is { } holder)
            holder.SetAction(closeDisplayCallback);
        else
            exitButtonElement?.Get<UIExtendedButton>()?.onClick.Add(InvokeCloseCallback);
    }

    public void SetVisualComponentLayout(Node? visual)
    {
        (visualComponentLayout, canBeDismissedOnBgTap) = (visual, true);
        if (Gfx is { } gfx)
        {
            gfx.RefreshContents();
            gfx.SetupAdditionalGfx(forPopup: true);
            SetCanBeDismissedOnTap(gfx);
        }

        if (visual is not null)
        {
            visual.SetActive(false);
            visual.PlaceIn(container);
        }

        exitButtonElement?.SetActive(false);
        // The button sits inside the visual's own corner node, so SetExitButton must have run by
        // now.
        if (visual?.Get<UIPromoVisualReferences>()?.GetReference(UIPromoVisualReferences.ExitButtonContainer) is { } corner)
            exitButtonElement?.PlaceIn(corner);
        DismissIfEmpty();
    }

    public void SetCanBeDismissedOnTap(UIPromoGfx gfx)
    {
        // Without an offer or a manager, the default of true from SetVisualComponentLayout stays.
        if (gfx.Offer is { } offer && GR_PromoManager.Instance is { } manager)
            canBeDismissedOnBgTap = manager.promoExtraData.PopupCanBeDismissedOnTap(offer.Config.OfferId);
    }

    public void DismissIfEmpty()
    {
        // This is how passing a null visual closes the popup, provided nothing else is left in the
        // container.
        if (container.Children.Count == 0)
            UIWrapper.ClosePopup<UIPromoPopup>();
    }

    public override void OnCloseButton()
    {
        InvokeCloseCallback();
        UIWrapper.ClosePopup<UIPromoPopup>();
    }

    [Callable]
    public void OnBackgroundButton()
    {
        // Only the callback runs here; unlike OnCloseButton, this does not close the popup itself.
        if (canBeDismissedOnBgTap)
            InvokeCloseCallback();
    }

    public void InvokeCloseCallback() => closeDisplayCallback?.Invoke();

    public void RefreshPrices() => Gfx?.RefreshPrices();

    protected override void OnShowEnd()
    {
        if (visualComponentLayout.Alive())
            visualComponentLayout.SetActive(true);
        if (exitButtonElement.Alive())
            exitButtonElement.SetActive(true);
        GR_InApps.Instance?.AddListener(this);
        RefreshPrices();
    }

    protected override void OnHideStart()
    {
        GR_InApps.Instance?.RemoveListener(this);
        // Gfx becomes null with this, so a late RefreshPrices does nothing.
        visualComponentLayout = null;
    }
}
