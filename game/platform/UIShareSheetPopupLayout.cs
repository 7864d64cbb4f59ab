/*
 * Builds the share sheet as a titled panel with the message, a status line and the send button.
 * The message starts empty because Share writes it on opening.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

sealed class UIShareSheetPopupLayout : ScreenLayout<UIShareSheetPopup>
{
    protected override void Build(Node root, UIShareSheetPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "share_title", 660));
        popup.message = panel.Plate(new Well(28), 28, 150, 960, 210).Label("", Styles.Body.Sized(34) with { Place = TextPlace.Middle }, 28, 12, 904, 186);
        popup.status = panel.Label("share_simulated", Styles.Body.Sized(32).Centred() with { Place = TextPlace.Middle }, 44, 380, 928, 96, Palette.Yellow.Light);
        popup.sendButton = panel.Button(ButtonKind.Ok, "share_send", 28, 498, 960, 116, "send");
    }
}
