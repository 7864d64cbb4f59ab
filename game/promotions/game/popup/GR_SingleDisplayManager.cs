using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Rewards;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>Opens the offer popup for the display component on its node.</summary>
public sealed class GR_SingleDisplayManager : Component, IPromotionComponentManager
{
    const float RetrySeconds = 1;

    public GR_SingleDisplayComponent displayComponent = null!;

    /// <summary>Set while this manager's display is in the popup, which all managers share.</summary>
    UIPromoPopup? popup;
    float sinceRetry;

    /// <summary>An offer never covers another popup, a spin or the calendar.</summary>
    static bool IsPlayerBusy => UIWrapper.GetNumberOfActivePopups() > 0
        || UIWrapper.CurrentPage is null or UILoginPage or UIDailyRewardsPage or UISlotsPage { IsSlotsFlowActive: true };

    /// <summary>An offer that the player has not triggered waits for the break between matches.</summary>
    bool WaitsForBreak => displayComponent.CurrentOffer is { Config.OfferType: not OfferType.Triggered }
        && Managers.Get<MatchesManager>()?.TryGetCurrentLiveMatch(out _) == true;

    public bool ShowDisplay(Node holder)
    {
        if (IsPlayerBusy || WaitsForBreak || !PromoManager.LayoutDelegate.CanShowPromotionDisplayForComponent(displayComponent)
            || UIManager.Instance?.Get<UIPromoPopup>() is not { CanBeTriggered: true } opened)
            return false;
        UIWrapper.OpenPopup<UIPromoPopup>();
        if (UIWrapper.CurrentPopup != opened)
            return false;
        popup = opened;
        popup.HideEnd += OnPopupHidden;
        popup.SetCloseCallback(OnBackButtonPress);
        popup.SetExitButton(displayComponent.exitButtonTemplate);
        popup.SetVisualComponentLayout(holder);
        PromoManager.LayoutDelegate.ComponentWillShowDisplay(displayComponent);
        return true;
    }

    public void RemoveDisplay(bool forceExit)
    {
        if (popup is null)
            return;
        ReleasePopup();
        UIWrapper.ClosePopup<UIPromoPopup>();
    }

    public void OnBackButtonPress()
    {
        displayComponent.OnBackButtonPress();
        displayComponent.CloseDisplay();
    }

    // A refused display is retried, because no event reports the end of what blocked it.
    protected override void OnUpdate()
    {
        if (popup is not null || !displayComponent.HasDisplaysToShow || !displayComponent.ShowNextOfferWhenPreviousIsClosed
            || (sinceRetry += Time.UnscaledDelta) < RetrySeconds)
            return;
        sinceRetry = 0;
        displayComponent.Refresh();
    }

    /// <summary>Something else has closed the popup, such as a change of page.</summary>
    void OnPopupHidden(UIObject hidden)
    {
        ReleasePopup();
        displayComponent.CloseDisplay();
    }

    void ReleasePopup()
    {
        popup?.HideEnd -= OnPopupHidden;
        popup = null;
        PromoManager.LayoutDelegate.ComponentClosedDisplay(displayComponent);
    }
}
