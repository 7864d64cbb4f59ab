using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Services;

sealed class UIWhatsNewPopupLayout : ScreenLayout<UIWhatsNewPopup>
{
    protected override void Build(Node root, UIWhatsNewPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "whatsnew_header", 900));
        var card = panel.Plate(Plate.Slab, 28, 150, 960, 560);
        card.Picture(new EnamelPin("broadcast", PinScheme.Gold), 380, 30, 200);
        popup.title = card.Label("", Styles.Title.Sized(68).Centred(), 28, 256, 904, colour: Palette.Yellow.Light);
        popup.description = card.Label("", Styles.Body.Sized(38).Centred() with { Place = TextPlace.Middle }, 40, 340, 880, 200);
        popup.actionButton = panel.Button(ButtonKind.Go, "menu_ok", 28, 750, 960, 112, name: "Action");
    }
}
