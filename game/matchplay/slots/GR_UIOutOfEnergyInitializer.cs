using Gridora.Core;
using Gridora.Login;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>Leads a guest who ran out of energy, and then declined to sign in, on to the shop.</summary>
public sealed class GR_UIOutOfEnergyInitializer : UserInterfaceInitializer
{
    protected override void OnPageShown(UIPage page) { }

    protected override void OnPopupHidden(UIPopup popup)
    {
        // The player's own profile, which stays open, asks guests who look for friends to sign in too.
        if (popup is not UIGuestIncentivePopup || UIWrapper.CurrentPopup is not null || UIWrapper.CurrentPage is not UISlotsPage || OutOfEnergy.IsFacebook)
            return;
        Managers.Get<GR_NavigationManager>()?.SetShopActiveTab(UIShopPopup.EnergyTab);
        OutOfEnergy.OpenShopPopup();
    }
}
