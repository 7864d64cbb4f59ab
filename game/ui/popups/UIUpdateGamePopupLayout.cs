/*
 * Builds the titled update panel and hands over the button that opens the store, which OnCreated
 * needs for its listener.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIUpdateGamePopupLayout : ScreenLayout<UIUpdateGamePopup>
{
    protected override void Build(Node root, UIUpdateGamePopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "update_title", 720));
        // Centred in 1016 units: (1016 - 220) / 2 = 398.
        panel.Picture(new EnamelPin("news", PinScheme.Gold), 398, 150, 220);
        panel.Label("update_text", Styles.Body.Sized(40).Centred(), 68, 400, 880, 120, Palette.SecondText);
        popup.updateButton = panel.Button(ButtonKind.Ok, "update_now", 28, 564, 960, 128);
    }
}
