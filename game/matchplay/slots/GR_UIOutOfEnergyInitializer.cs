using Gridora.Core;
using Gridora.Login;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>Leads a guest who ran out of energy, and then declined to sign in, on to the shop.</summary>
public sealed class GR_UIOutOfEnergyInitializer : UserInterfaceInitializer
{
    bool isGuestOutOfEnergy;

    protected override void OnPageShown(UIPage page) { }

    protected override void OnPopupShown(UIPopup? popup)
    {
        if (popup is UIGuestIncentivePopup && UIWrapper.CurrentPage is UISlotsPage && !OutOfEnergy.IsFacebook)
            isGuestOutOfEnergy = true;
    }

    protected override void OnPopupHidden(UIPopup popup)
    {
        if (!isGuestOutOfEnergy || (popup is not UIGuestIncentivePopup && !OutOfEnergy.IsFacebook))
            return;
        isGuestOutOfEnergy = false;
        if (OutOfEnergy.IsFacebook)
            return;
        Managers.Get<GR_NavigationManager>()?.SetShopActiveTab(UIShopPopup.EnergyTab);
        OutOfEnergy.OpenShopPopup();
    }
}
