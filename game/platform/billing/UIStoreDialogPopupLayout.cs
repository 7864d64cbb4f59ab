/*
 * Builds the payment dialog: a plate with picture, name and price, the notes that no money is
 * involved, and a button for each outcome. Texts that depend on the product stay empty until the
 * popup's Setup fills them.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

sealed class UIStoreDialogPopupLayout : ScreenLayout<UIStoreDialogPopup>
{
    protected override void Build(Node root, UIStoreDialogPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "store_title", 1010));
        var item = panel.Plate(Plate.Chalk, 28, 150, 960, 234, "Item");
        item.Add<RightToLeftMirror>();
        popup.icon = item.Picture(null, 12, 12, 238, 210);
        popup.product = item.Label("", Styles.Heading.Sized(62), 284, 42, 640, colour: Palette.Ink);
        popup.price = item.Label("", Styles.Clock, 284, 118, 640, colour: Palette.GreenOnChalk);

        panel.Label("store_no_money", Styles.Heading.Centred(), 44, 430, 928, colour: Palette.Yellow.Light);
        panel.Label("store_explanation", Styles.Body.Centred(), 60, 500, 896, 140, Palette.SecondText);
        popup.approve = panel.Button(ButtonKind.Ok, "store_approve", 28, 680, 960, 128);
        // The three lower buttons share the width of the approve button with gaps of 20: 28 + 344
        // + 20 = 392, 392 + 288 + 20 = 700, and 700 + 288 = 988 = 28 + 960.
        popup.leavePending = panel.Button(ButtonKind.Quiet, "store_pending", 28, 856, 344, 104);
        popup.fail = panel.Button(ButtonKind.Quiet, "store_fail", 392, 856, 288, 104);
        popup.cancel = panel.Button(ButtonKind.Chalk, "store_cancel", 700, 856, 288, 104);
    }
}
