/*
 * Builds the popup's frame around the shared club info layout and wires the container, close
 * button and spinner into their fields.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIClubInfoPopupLayout : ScreenLayout<UIClubInfoPopup>
{
    protected override void Build(Node root, UIClubInfoPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 1760));
        var ground = ClubInfoLayout.Ground(panel, new(48, 48, 0, 0));
        var (container, header) = ClubInfoLayout.Build(panel.Fill(0, 0, 0, 24, "Club"), ground, PopupFrame.Width, left: 32, right: 130);
        popup.clubInfoContainer = container;
        // Not added to headerButtons, so it keeps its kind for any team. It starts 118 from the
        // right edge, within the 130 passed as right above.
        popup.closeButton = header.IconButton(ButtonKind.Close, "close", PopupFrame.Width - 118, 22, corner: 32, name: "Close").buttonComponent;
        container.loadingPanel = panel.Fill(0, ClubInfoLayout.BandTop, 0, 0, "Pending").Busy(new(0, 0, 48, 48));
    }
}
