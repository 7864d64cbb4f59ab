/*
 * Builds the page's nodes and fills its teamJoinPanel, tutorialHand and loadingPanel, the first
 * two of which the page's OnLateUpdate needs.
 */
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

sealed class UITutorialTeamSelectionPageLayout : ScreenLayout<UITutorialTeamSelectionPage>
{
    const float StadiumEnd = 500;
    const float SearchTop = 374;

    protected override void Build(Node root, UITutorialTeamSelectionPage page)
    {
        root.StadiumBanner(0, StadiumEnd, new Stadium(400) { Floodlights = false });

        var column = root.Column();
        column.Label("team_selection_title", Styles.Title.Sized(124).Centred(), 40, 130, 1000).Shadow(Palette.Night.Fade(0.8f), 6);
        column.Label("tutorial_team_selection_text", Styles.Line.Sized(38).Centred() with { Weight = 700 }, 40, 280, 1000).Shadow(Palette.Night);
        // The list's top is counted from the panel's own top at 374, so 500 + 6 - 374 = 132 starts
        // it 6 units below the stadium's end.
        page.teamJoinPanel = TeamListLayout.Build(column.Fill(0, SearchTop, 0, 0, "Teams"), Engine.Screen.Reference.X, margin: 32, listTop: StadiumEnd + 6 - SearchTop);

        var pointer = column.Middle(0, 0, name: "Pointer");
        // Starts invisible; the page raises the alpha once teams have arrived.
        page.tutorialHand = pointer.Add<Group>(group => group.Alpha = 0);
        pointer.Middle(0, 0, 0, 20).Hand().SetActive(true);
        page.loadingPanel = root.Busy();
    }
}
