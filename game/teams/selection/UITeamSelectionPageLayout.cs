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
        var stadium = root.Across(UIHeaderLayout.Height, StadiumEnd - UIHeaderLayout.Height, "Stadium");
        stadium.Add<Mask>();
        stadium.Fill().Show(new Stadium(270) { Lamps = new(74, 86), Uprights = false });
        stadium.Fill(name: "Shade").Show(new Plate(Palette.Night.Fade(0.4f), 0));
        root.Across(StadiumEnd, 6, "Line").Show(new Plate(Palette.Chalk, 0));

        var bar = root.AcrossBottom(0, BarHeight, "Create");
        bar.Show(new FooterGround());
        TeamListLayout.CreateBar(bar.Column());

        var column = root.Column();
        column.Label("team_selection_title", Styles.Title.Sized(124).Centred(), 140, 180, 800).Shadow(Palette.Night.Fade(0.8f), 6);
        column.Label("team_selection_text", Styles.Line.Centred() with { Weight = 700 }, 100, 316, 880).Shadow(Palette.Night);
        page.teamJoinPanel = TeamListLayout.Build(column.Fill(0, 374, 0, BarHeight, "Teams"), Engine.Screen.Reference.X, margin: 32, listTop: StadiumEnd + 6 - 374);
        page.loadingPanel = root.Busy();
    }
}
