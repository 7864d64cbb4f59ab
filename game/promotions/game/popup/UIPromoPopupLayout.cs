using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

sealed class UIPromoPopupLayout : ScreenLayout<UIPromoPopup>
{
    protected override void Build(Node root, UIPromoPopup popup)
    {
        var outside = root.Fill(name: "Outside");
        outside.Add<NonDrawingGraphic>();
        popup.raycastBlocker = outside.Add<UIRaycastBlocker>();
        outside.Add<UIExtendedButton>().onClick.Wire(popup, nameof(popup.OnBackgroundButton));
        popup.container = root.Middle(PopupFrame.Width, OfferLayouts.PopupHeight, name: "Panel");
        popup.container.Add<Group>();
        // The visual appears a moment later; a tap on its place must not close the popup meanwhile.
        popup.container.Add<NonDrawingGraphic>();
    }
}
