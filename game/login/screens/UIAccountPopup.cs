using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Base of the popups that speak of the player's account. Their texts name the service that vouches for it.</summary>
public abstract class UIAccountPopup : UIConfirmationPopup
{
    public LocalizedRichText popupText = null!;

    protected override void OnShowStart()
    {
        var source = Managers.Get<GR_NavigationManager>()?.GetSelectedSettingType() ?? IdSource.None;
        popupText.GenericTextReplacement("account_" + source.ToString().ToLowerInvariant(), isLocalID: true);
    }

    protected override void OnConfirmButton() => OnCloseButton();
}

/// <summary>The account can be reached by that service now.</summary>
public sealed class UIAccountLinkPopup : UIAccountPopup;

/// <summary>The account that belongs to that service is back.</summary>
public sealed class UIAccountRestorationPopup : UIAccountPopup;

/// <summary>Somebody has logged in to the same account on another device, and this one is logged out.</summary>
public sealed class UIStolenLoginPopup : UIAccountPopup;

/// <summary>The server did not know the guest any more, and has made a new one.</summary>
public sealed class UIGuestReplacedPopup : UIAccountPopup;
