/*
 * Builds the prize view and fills the four fields that UISeasonPassCollectPopup drives while it
 * claims. Glow, icon and amount share the centre line x = 508, for example 358 + 300 / 2 for the
 * icon.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

sealed class UISeasonPassCollectPopupLayout : ScreenLayout<UISeasonPassCollectPopup>
{
    protected override void Build(Node root, UISeasonPassCollectPopup popup)
    {
        var panel = popup.SeasonFrame(root, "season_prize_title", 800);
        panel.Picture(new Glow(Palette.Yellow.Dark.Fade(0.6f)), 208, 140, 600, 420, "Glow");
        popup.productIcon = panel.Picture(null, 358, 196, 300, "Prize");
        popup.productAmount = panel.Label("", Styles.Title.Centred(), 28, 524, 960).Shadow(Palette.Night, 4);
        popup.collectButton = panel.Button(ButtonKind.Ok, "collect_label", 36, 636, 944, 120);
        // Starts at 140, the height of the header, so the loading panel leaves the header and its
        // close button uncovered.
        popup.loadingPanel = panel.Fill(0, 140, 0, 0, "Body").Loading();
    }
}
