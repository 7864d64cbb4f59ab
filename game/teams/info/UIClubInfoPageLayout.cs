/*
 * Builds the page's nodes on the shared club info layout and wires the container, back button and
 * spinner into their fields.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIClubInfoPageLayout : ScreenLayout<UIClubInfoPage>
{
    protected override void Build(Node root, UIClubInfoPage page)
    {
        var ground = ClubInfoLayout.Ground(root, default);
        var (container, header) = ClubInfoLayout.Build(root.Column(), ground, Engine.Screen.Reference.X, left: 156, right: 32);
        page.clubInfoContainer = container;
        page.backButton = header.IconButton(ButtonKind.OnOtherClub, "back", 32, 44, name: "Back");
        // Listed here so that the button's kind follows the team's ownership at each load.
        container.headerButtons.Add(page.backButton);
        container.loadingPanel = root.Fill(0, ClubInfoLayout.BandTop, 0, 0, "Pending").Busy();
    }
}
