/*
 * Builds the titled maintenance panel; the popup localizes the message again with its replacements
 * when shown, and the OK button only closes.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIScheduledMaintenanceInfoPopupLayout : ScreenLayout<UIScheduledMaintenanceInfoPopup>
{
    protected override void Build(Node root, UIScheduledMaintenanceInfoPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "maintenance_title", 720));
        // Centred over the button's span: 28 + 960 + 28 is 1016, and (1016 - 190) / 2 = 413.
        panel.Picture(new EnamelPin("clock", PinScheme.Energy), 413, 150, 190);
        popup.message = panel.Label("maintenance_text", Styles.Body.Sized(40).Centred(), 68, 372, 880, 160, Palette.SecondText);
        popup.confirmButton = panel.Button(ButtonKind.Ok, "menu_ok", 28, 564, 960, 112);
    }
}
