/*
 * Builds the page of a match's plays and fills the fields that UIActionsPage works with. The list
 * and the loading panel cover the same area, from 440 down to the footer, and the page shows one
 * or the other depending on whether there are plays.
 */
using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Promotions;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

sealed class UIActionsPageLayout : ScreenLayout<UIActionsPage>
{
    const float ListTop = 440;
    const float Gap = 32;

    protected override void Build(Node root, UIActionsPage page)
    {
        var column = root.Column();
        var area = column.Fill(0, ListTop, 0, UIFooterLayout.Height, "Plays");
        // Starts invisible because the page reads an alpha of 0 as a list not yet on screen, and
        // then adds one row per frame.
        page.listFade = area.Add<Group>(group => group.Alpha = 0);
        page.actionsFeedbacks = area.Add<UIActionsFeedbacks>();
        page.list = area.List<ActionsListAdapter>(Gap, new Margins(32, 24, 32, 56));
        // Both kinds of play use the same template, so a row looks alike before and after its play
        // ends.
        page.list.Rows<ActionScheduleData>(UIActionItemLayout.Row).Rows<ActionResultData>(UIActionItemLayout.Row);
        page.loadingPanel = column.Fill(0, ListTop, 0, UIFooterLayout.Height, "Waiting").Loading();

        page.scoreboard = UIGenericScoreboard.Build(column, 32, 164);
        page.endedLabel = page.scoreboard.Node.Label("ended_label", Styles.Heading.Centred(), 408, 63, 200, colour: Palette.SecondText).Node;
        page.leagueInfoBanner = UILeagueInfoBanner.Build(column, 32, 360);
        page.tutorial = root.Add<UITutorial>();
        page.tutorialBalloon = column.Explanation("ball", "tutorial_play_title", "tutorial_play_text", 216).Node;
        page.promoSystemDisplayGO = column.Fill(name: "Offers");
        page.promoSystemDisplayGO.OfferPopups(GR_LayoutDelegate.ActionsPagePopupDisplayType);
    }
}
