/*
 * Lays out the account popups from one template. The base Build creates the frame, picture, text
 * and buttons and stores the parts in the popup's fields, which the popup's own code then uses.
 * The sealed classes supply the text ids; a second button appears only if a cancel text is given.
 * Overrides of Build call the base first, because they change or extend what it has made.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Login;

/// <summary>A picture, a title, a text, and one button or two.</summary>
abstract class UIAccountPopupLayout<T>(string title, string text, string confirm, string? cancel = null) : ScreenLayout<T>
    where T : UIAccountPopup, new()
{
    protected override void Build(Node root, T popup)
    {
        // The height follows the buttons: one ends at 564 + 112 = 676 and the second at 704 + 112
        // = 816, which leaves 44 below the last one in both cases.
        var panel = popup.Frame(PopupFrame.Titled(root, title, cancel is null ? 720 : 860));
        panel.Picture(new EnamelPin("helmet"), 413, 150, 190);
        popup.popupText = panel.Label(text, Styles.Body.Sized(40).Centred(), 68, 372, 880, 160, Palette.SecondText);
        // The mark in the text that UIAccountPopup.OnShowStart replaces with the provider's name.
        popup.popupText.genericReplacementValue = "[Account]";
        popup.confirmButton = panel.Button(ButtonKind.Ok, confirm, 28, 564, 960, 112);
        if (cancel is not null)
            popup.cancelButton = panel.Button(ButtonKind.Quiet, cancel, 28, 704, 960, 112);
        // True for the question popups, whose Enable and Disable connect them to the login events
        // and the disconnection event.
        if (popup is IDependantModule)
            root.Add<DependantModuleContainer>(container => container.target = popup);
    }
}

sealed class UIAccountLinkPopupLayout() : UIAccountPopupLayout<UIAccountLinkPopup>("account_linked_title", "account_linked_text", "menu_ok");

sealed class UIAccountRestorationPopupLayout()
    : UIAccountPopupLayout<UIAccountRestorationPopup>("account_restored_title", "account_restored_text", "menu_ok");

sealed class UIStolenLoginPopupLayout() : UIAccountPopupLayout<UIStolenLoginPopup>("stolen_login_title", "stolen_login_text", "menu_ok");

sealed class UIBannedAccountPopupLayout() : UIAccountPopupLayout<UIBannedAccountPopup>("banned_title", "banned_text", "menu_ok")
{
    protected override void Build(Node root, UIBannedAccountPopup popup)
    {
        base.Build(root, popup);
        // Added to the panel, which is reached as the parent of the text's node because the base
        // Build keeps it in a local variable.
        popup.userIdText = popup.popupText.Node.Parent!.Label("banned_player", Styles.Small.Centred(), 68, 504, 880, colour: Palette.QuietText);
        // Replaced with the persistent user id when the popup is shown; without an id the label is
        // hidden.
        popup.userIdText.genericReplacementValue = "[Id]";
    }
}

sealed class UIGuestReplacedPopupLayout()
    : UIAccountPopupLayout<UIGuestReplacedPopup>("guest_replaced_title", "guest_replaced_text", "menu_ok");

sealed class UIAccountUnreadablePopupLayout()
    : UIAccountPopupLayout<UIAccountUnreadablePopup>("account_unreadable_title", "account_unreadable_text", "menu_ok");

/// <summary>For a popup that quits the game when it is closed.</summary>
abstract class UIQuittingPopupLayout<T>(string title, string text, string confirm, string? cancel = null)
    : UIAccountPopupLayout<T>(title, text, confirm, cancel)
    where T : UIAccountPopup, new()
{
    protected override void Build(Node root, T popup)
    {
        // Has to run first, or a panelButton assigned there would undo the null below.
        base.Build(root, popup);
        // A tap outside the panel must not quit the game.
        popup.panelButton = null;
    }
}

/// <summary>
/// Confirming starts a new world, while the cancel button is labelled for quitting.
/// </summary>
sealed class UIDamagedWorldPopupLayout()
    : UIQuittingPopupLayout<UIDamagedWorldPopup>("world_damaged_title", "world_damaged_text", "world_damaged_new", "world_damaged_quit");

/// <summary>
/// The only button is the confirm button, yet it carries the quit text: UIAccountPopup passes a
/// confirmation on to OnCloseButton, which quits here.
/// </summary>
sealed class UIFullDiskPopupLayout() : UIQuittingPopupLayout<UIFullDiskPopup>("disk_full_title", "disk_full_text", "world_damaged_quit");

/// <summary>
/// Closing this popup without confirming answers the waiting login with false.
/// </summary>
sealed class UIAccountSwitchConfirmationPopupLayout()
    : UIAccountPopupLayout<UIAccountSwitchConfirmationPopup>("account_switch_title", "account_switch_text", "account_switch_yes", "menu_no");

sealed class UIConfirmLogoutAndTryAgainPopupLayout()
    : UIAccountPopupLayout<UIConfirmLogoutAndTryAgainPopup>("account_none_title", "account_none_text", "account_none_yes", "menu_no");
