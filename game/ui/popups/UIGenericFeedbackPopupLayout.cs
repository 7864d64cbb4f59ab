/*
 * Builds a message panel whose label starts empty, because Setup supplies the text id.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIGenericFeedbackPopupLayout : ScreenLayout<UIGenericFeedbackPopup>
{
    protected override void Build(Node root, UIGenericFeedbackPopup popup)
    {
        const float width = 800;
        var panel = popup.Frame(PopupFrame.Bare(root, 420, width));
        popup.tfFeedbackMessage = panel.Label("", Styles.Body.Sized(42).Centred() with { Place = TextPlace.Middle }, 60, 60, width - 120, 170);
        // The OK button serves as the close button, so Setup hides it when the popup is not
        // dismissible.
        popup.closeButton = panel.Button(ButtonKind.Ok, "menu_ok", 28, 280, width - 56, 112).buttonComponent;
    }
}
