/*
 * Builds the offer's panel and fills the text and button fields that UISeasonOfferPopup and
 * UISeasonGoldPassPopup write to on show. The buy button starts without a caption, because
 * RefreshPrices sets the price as its text.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

sealed class UISeasonGoldPassPopupLayout : ScreenLayout<UISeasonGoldPassPopup>
{
    protected override void Build(Node root, UISeasonGoldPassPopup popup)
    {
        var panel = popup.SeasonFrame(root, "season_gold_pass", 860);
        popup.unlockText = SeasonParts.Benefit(panel, 176, "season-pass", "season_offer_unlock");
        // The popup pairs these texts with SeasonParts.GoldProducts by position, so both must keep
        // the same order.
        popup.prizeTexts = SeasonParts.GoldGoods(panel.Plate(new Well(28), 36, 348, 944, 220, "Goods"), 12, 24, 920, Palette.Chalk);
        popup.getPassText = panel.Label("season_offer_get", Styles.Line.Sized(40).Centred() with { Weight = 700 }, 36, 610, 944).Taking("$");
        popup.buy = panel.Button(ButtonKind.Ok, "", 36, 688, 944, 128, name: "Buy");
    }
}
