/*
 * Builds the panel of the warning and hands its two buttons to the popup. Build has to run before
 * the popup's OnCreated, which attaches listeners to both fields.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

sealed class UISeasonExtendedPurchaseInfoPopupLayout : ScreenLayout<UISeasonExtendedPurchaseInfoPopup>
{
    protected override void Build(Node root, UISeasonExtendedPurchaseInfoPopup popup)
    {
        var panel = popup.SeasonFrame(root, "season_gold_pass", 560);
        panel.Add<RightToLeftMirror>();
        panel.Label("season_extended_warning", Styles.Body.Sized(40).Centred() with { Place = TextPlace.Middle }, 56, 166, 904, 210);
        // The buttons share the 944 between the margins: 36 + 458 ends at 494, and after a gap of
        // 28 the second runs from 522 to 980.
        popup.cancel = panel.Button(ButtonKind.Chalk, "menu_no", 36, 404, 458, 112);
        popup.confirm = panel.Button(ButtonKind.Ok, "menu_yes", 522, 404, 458, 112);
    }
}
