using Gridora.Config;
using Gridora.Core;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Base class of the account popups. Their texts name the selected identity provider.</summary>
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

/// <summary>Says that the provider has been linked to the account.</summary>
public sealed class UIAccountLinkPopup : UIAccountPopup;

/// <summary>Says that the provider's existing account has been restored.</summary>
public sealed class UIAccountRestorationPopup : UIAccountPopup
{
    protected override void OnShowStart()
    {
        base.OnShowStart();
        GR_TutorialManager.Running?.HidePanel();
    }

    protected override void OnHideEnd() => GR_TutorialManager.Running?.RestorePanelWithCurrentStep();
}

/// <summary>Says that this device was logged out because the account logged in on another one.</summary>
public sealed class UIStolenLoginPopup : UIAccountPopup;

/// <summary>Says that the server no longer knew the guest and has created a new one.</summary>
public sealed class UIGuestReplacedPopup : UIAccountPopup;

/// <summary>Says that the stored login cannot be read, so that signing in as a guest creates a new account.</summary>
public sealed class UIAccountUnreadablePopup : UIAccountPopup;
