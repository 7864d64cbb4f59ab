using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Services;

sealed class UIGenericMessagePopupLayout : ScreenLayout<UIGenericMessagePopup>
{
    protected override void Build(Node root, UIGenericMessagePopup popup)
    {
        var frame = PopupFrame.Titled(root, "", 820);
        var panel = popup.Frame(frame);
        popup.title = frame.Title!;
        panel.Picture(new EnamelPin("mail", PinScheme.Helmet), 418, 150, 180);
        popup.message = panel.Label("", Styles.Body.Sized(38).Centred() with { Place = TextPlace.Middle }, 60, 350, 896, 300);
        popup.okButton = panel.Button(ButtonKind.Ok, "menu_ok", 28, 670, 960, 112);
    }
}
