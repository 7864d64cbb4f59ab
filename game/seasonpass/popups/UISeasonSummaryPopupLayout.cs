/*
 * Builds three benefit rows, the line with the time left and the confirm button. The first two
 * rows are fixed text, so just the third, which the popup highlights, is kept in a field.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

sealed class UISeasonSummaryPopupLayout : ScreenLayout<UISeasonSummaryPopup>
{
    protected override void Build(Node root, UISeasonSummaryPopup popup)
    {
        var panel = popup.SeasonFrame(root, "season_gold_pass", 920);
        SeasonParts.Benefit(panel, 176, "season-pass", "season_welcome_points");
        SeasonParts.Benefit(panel, 340, "gift", "season_welcome_ranks");
        popup.thirdText = SeasonParts.Benefit(panel, 504, "gold", "season_welcome_gold");
        // The popup puts the time left in place of "$". Tabular digits have equal widths, which
        // keeps the line steady while it counts down.
        popup.timerText = panel.Label("season_welcome_time", Styles.Line.Sized(42).Centred() with { Weight = 700, Tabular = true }, 36, 686, 944).Taking("$");
        popup.confirm = panel.Button(ButtonKind.Ok, "menu_ok", 36, 764, 944, 112);
    }
}
