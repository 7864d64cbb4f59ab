/*
 * Builds three rows of icon and text under a title. The popup class has no fields, so nothing is
 * handed back to it.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UILevelUpInfoPopupLayout : ScreenLayout<UILevelUpInfoPopup>
{
    protected override void Build(Node root, UILevelUpInfoPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "level_info_title", height: 720));
        Line(panel, 0, "experience", "level_info_experience");
        Line(panel, 1, "gold", "level_info_rewards");
        Line(panel, 2, "league", "level_info_clubs");
    }

    static void Line(Node panel, int index, string icon, [Names(NamesAttribute.Text)] string textId)
    {
        // Rows start 180 apart and are 172 high, which leaves gaps of 8. The third runs from 510
        // to 682, inside the panel's 720; a fourth would need a taller panel.
        var row = panel.Plate(Parts.RowGround(index), 28, 150 + index * 180, 960, 172, "Line");
        row.Add<RightToLeftMirror>();
        row.Picture(new EnamelPin(icon), 20, 18, 132);
        row.Label(textId, Styles.Body.Sized(38) with { Place = TextPlace.Middle }, 176, 12, 756, 148);
    }
}
