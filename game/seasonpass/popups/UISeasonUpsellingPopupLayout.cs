/*
 * Builds the main offer: a ticket on a glow, two benefits, the season line and the buy button.
 * UISeasonOfferPopup fills unlockText, getPassText and the price on the button, and
 * UISeasonUpsellingPopup fills bonusText, so all four must be set here.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

sealed class UISeasonUpsellingPopupLayout : ScreenLayout<UISeasonUpsellingPopup>
{
    protected override void Build(Node root, UISeasonUpsellingPopup popup)
    {
        var panel = popup.SeasonFrame(root, "season_gold_pass", 1100);
        panel.Picture(new Glow(Palette.Yellow.Dark.Fade(0.7f)), 158, 140, 700, 340, "Glow");
        SeasonParts.Ticket(panel, 358, 156, 300);
        popup.unlockText = SeasonParts.Benefit(panel, 480, "gold", "season_offer_unlock");
        // The energy refill multiplier of the season takes the place of "$".
        popup.bonusText = SeasonParts.Benefit(panel, 644, "energy", "season_offer_bonus").Taking("$");
        popup.getPassText = panel.Label("season_offer_get", Styles.Line.Sized(40).Centred() with { Weight = 700 }, 36, 846, 944).Taking("$");
        popup.buy = panel.Button(ButtonKind.Ok, "", 36, 928, 944, 128, name: "Buy");
    }
}
