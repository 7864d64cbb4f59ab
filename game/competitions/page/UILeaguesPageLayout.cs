/*
 * Builds the leagues page: a division panel at the top and the scrolling list between it and the
 * footer.
 */
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

sealed class UILeaguesPageLayout : ScreenLayout<UILeaguesPage>
{
    /// <summary>
    /// The panel ends at 36 + 232 = 268 below the header, so the list starts 22 lower.
    /// </summary>
    const float HeadHeight = 290;

    protected override void Build(Node root, UILeaguesPage page)
    {
        var column = root.Column();
        var head = column.At(32, UIHeaderLayout.Height + 36, PopupFrame.Width, 232, "Division");
        head.Show(Plate.Chalk with { Corners = 32 });
        head.Add<RightToLeftMirror>();
        // Division 1 shows only until SetupDivisionData sets the real shield.
        page.divisionShield = head.Picture(new DivisionShield(1), 56, 26, 150, 175, "Shield");
        page.divisionNumber = head.Label("league_division", Styles.Title.Sized(96), 264, 36, 580, colour: Palette.Ink).Taking("$");
        head.Label("leagues_page_subtitle", Styles.Line, 266, 148, 590, colour: Palette.SecondInk);
        page.infoButton = head.IconButton(ButtonKind.Quiet, "info", 884, 64);

        // The list picks a row by data type, so each league type is registered, though all share
        // one template.
        page.list = column.Fill(0, UIHeaderLayout.Height + HeadHeight, 0, UIFooterLayout.Height, "List")
            .List(40, new Margins(32, 24, 32, 40))
            .Rows<MainLeagueData>(UILeagueItem.Row)
            .Rows<BowlLeagueData>(UILeagueItem.Row)
            .Rows<WorldLeagueData>(UILeagueItem.Row);
    }
}
