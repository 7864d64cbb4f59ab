/*
 * Arranges the team selection page: a stadium banner with the titles, the team list below it and
 * the creation bar at the bottom. It also assigns the page's two panels, which the page uses
 * without a null check.
 */
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UITeamSelectionPageLayout : ScreenLayout<UITeamSelectionPage>
{
    const float StadiumEnd = 500;
    const float BarHeight = 206;

    protected override void Build(Node root, UITeamSelectionPage page)
    {
        root.StadiumBanner(UIHeaderLayout.Height, StadiumEnd, new Stadium(270) { Floodlights = false });

        var bar = root.AcrossBottom(0, BarHeight, "Create");
        bar.Show(new FooterGround());
        TeamListLayout.CreateBar(bar.Column());

        var column = root.Column();
        column.Label("team_selection_title", Styles.Title.Sized(124).Centred(), 140, 180, 800).Shadow(Palette.Night.Fade(0.8f), 6);
        column.Label("team_selection_text", Styles.Line.Centred() with { Weight = 700 }, 100, 316, 880).Shadow(Palette.Night);
        // The list's top counts from this area, which starts at 374: 500 + 6 - 374 = 132, just
        // below the stadium.
        page.teamJoinPanel = TeamListLayout.Build(column.Fill(0, 374, 0, BarHeight, "Teams"), Engine.Screen.Reference.X, margin: 32, listTop: StadiumEnd + 6 - 374);
        page.loadingPanel = root.Busy();
    }
}
