/*
 * Builds the popups of the account deletion. BuildPanel places the parts that the UIDeletionPopup
 * family shares and fills the popup's fields, and the layouts then add their buttons below. The
 * warning and the confirmation share one layout and differ only in their text ids, while the
 * cancelled popup uses the account popup's layout.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Login;

/// <summary>An icon, a text, a line for the failure and a link. Subclasses add their buttons from <see cref="ButtonsTop"/> on.</summary>
abstract class UIDeletionPopupLayout<T> : ScreenLayout<T> where T : UIDeletionPopup, new()
{
    /// <summary>
    /// The failure line starts at 642, so it has 48 units before the first button.
    /// </summary>
    protected const float ButtonsTop = 690;

    protected static Node BuildPanel(Node root, T popup, string icon, string title, string text, string failure, float height)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, title, height));
        // The icon is centred on its plate, 35 + 100 + 35 = 170. Plate, text, link and buttons
        // share the centre x = 508, for example 423 + 170 / 2 and 28 + 960 / 2.
        panel.Plate(new Well(44), 423, 146, 170, 170, "Well").Icon(icon, Palette.Red.Lighter, 35, 35, 100);
        popup.popupText = panel.Label(text, Styles.Body.Sized(40).Centred() with { Place = TextPlace.Middle }, 68, 330, 880, 210, Palette.SecondText);
        popup.readMoreButton = panel.Button(ButtonKind.Quiet, "deletion_read_more", 308, 550, 400, 72, "info");
        popup.failure = panel.Label(failure, Styles.Small.Centred(), 28, 642, 960, colour: Palette.Red.Lighter).Node;
        return panel;
    }
}

sealed class UIDeletionInformationPopupLayout : UIDeletionPopupLayout<UIDeletionInformationPopup>
{
    protected override void Build(Node root, UIDeletionInformationPopup popup)
    {
        // The second button ends at 690 + 140 + 112 = 942, which leaves 44 units of the height of
        // 986.
        var panel = BuildPanel(root, popup, "trash", "deletion_information_title", "deletion_information_text", "deletion_failed", 986);
        popup.keepButton = panel.Button(ButtonKind.Ok, "deletion_keep", 28, ButtonsTop, 960, 112);
        popup.deleteButton = panel.Button(ButtonKind.Danger, "deletion_delete", 28, ButtonsTop + 140, 960, 112);
    }
}

abstract class UIDeletionScheduledPopupLayout<T>(string title, string text) : UIDeletionPopupLayout<T> where T : UIDeletionScheduledPopup, new()
{
    protected override void Build(Node root, T popup)
    {
        var panel = BuildPanel(root, popup, "clock", title, text, "deletion_cancel_failed", 846);
        // UIDeletionScheduledPopup puts the number of days in this place on each showing.
        // BuildPanel must have run, as it sets popupText.
        popup.popupText.Taking("[Days]");
        popup.cancelDeletionButton = panel.Button(ButtonKind.Ok, "deletion_cancel", 28, ButtonsTop, 960, 112);
    }
}

sealed class UIDeletionWarningPopupLayout()
    : UIDeletionScheduledPopupLayout<UIDeletionWarningPopup>("deletion_warning_title", "deletion_warning_text");

sealed class UIDeletionConfirmationPopupLayout()
    : UIDeletionScheduledPopupLayout<UIDeletionConfirmationPopup>("deletion_confirmation_title", "deletion_confirmation_text");

sealed class UIDeletionCancelledPopupLayout()
    : UIAccountPopupLayout<UIDeletionCancelledPopup>("deletion_cancelled_title", "deletion_cancelled_text", "menu_ok");
