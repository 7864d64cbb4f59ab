/*
 * Builds the detail popup: one container for each kind of competition, an info button and a
 * message for when no league is there. League and Rankings get their tabs, shared list, spinner
 * and empty note from Tabs, while Cup has only a strip of days above its list. Container makes the
 * common ground and head, and leaves each container hidden until its InitData runs.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Competitions;

sealed class UILeaguesDetailPopupLayout : ScreenLayout<UILeaguesDetailPopup>
{
    /// <summary>
    /// Footnote measures from this height too, so the frame and the footnotes move together.
    /// </summary>
    const float Height = 1690;
    const float Side = 28;
    const float TabsTop = 232;
    /// <summary>
    /// 232 + 104 + 20 = 356: the headers start below the tab buttons and a gap.
    /// </summary>
    const float HeadersTop = TabsTop + 104 + 20;
    const float FootHeight = 116;
    const float EmptyListSpinnerSeconds = 1;

    protected override void Build(Node root, UILeaguesDetailPopup popup)
    {
        var frame = PopupFrame.Titled(root, "", Height);
        var panel = popup.Frame(frame);
        popup.content = panel.Fill(name: "Content");
        // The header's wash must lie behind the buttons.
        popup.content.SetIndex(0);
        popup.matchesAndLeaguesContainer = League(popup.content);
        popup.bowlDivisionContainer = Cup(popup.content);
        popup.worldDivisionContainer = Rankings(popup.content);
        popup.infoButton = frame.Close!.Node.Parent!.IconButton(ButtonKind.Quiet, "info", 786, 22, corner: 32);

        // Belongs to the panel and not to content, so it can show while content is hidden.
        popup.noLeagueMessage = panel.At(0, 620, PopupFrame.Width, 400, "No league");
        popup.noLeagueMessage.Picture(new EnamelPin("league", PinScheme.Slate), 408, 0, 200);
        popup.noLeagueMessage.Label("leagues_unavailable", Styles.Body.Sized(40).Centred(), 108, 240, 800, 110, Palette.SecondText);
    }

    static UICompetitionLeagueContainer League(Node content)
    {
        var (container, head) = Container<UICompetitionLeagueContainer>(content, "League");
        container.cup = TrophyView.Build(head, 40, 26, 164);
        // Spans 232 to 772, between the cup on the left and the info button at 786.
        container.description = UILeagueDescription.Build(head, 232, 42, 540, 84);

        var tabs = container.tabSection = Tabs<UILeagueStandingsTabSections>(container.Node);
        tabs.competitionContainer = container;
        tabs.Tab<UILeaguesStandingsTab>("leagues_tab_standings").header = Columns(container.Node, UILeagueStandingItem.Columns);
        // The strip of days takes the place of column headings on the matches tab. As that tab's
        // header it is shown and hidden by ShowHeader, which also starts the list below it.
        tabs.listHorizontal = LeagueDaysListAdapter.Build(container.Node, HeadersTop);
        tabs.Tab<UILeaguesMatchesTab>("leagues_tab_matches").header = tabs.listHorizontal.Node;
        // Both tabs fill the same list, so it needs a row builder for each data type of either:
        // ranks and promotion lines here, matches in the next call.
        tabs.list.Rows<TeamRankData>(UILeagueStandingItem.Row).Rows<LeagueStandingsPromotionData>(UILeagueStandingsPromotionItem.Row);
        AddMatchRows(tabs.list);
        container.promotionInfoText = Footnote(container.Node, "leagues_promotion_info").Taking("$");
        return container;
    }

    static UICompetitionBowlContainer Cup(Node content)
    {
        var (container, head) = Container<UICompetitionBowlContainer>(content, "Cup");
        container.cup = TrophyView.Build(head, 40, 26, 164);
        container.description = UILeagueDescription.Build(head, 232, 42, 540, 84);
        container.bowlCompetitionHandler = container.Node.Add<UIBowlCompetitionHandler>(handler =>
        {
            // A cup has no tab buttons, so its days begin where the other containers have theirs.
            handler.listHorizontal = LeagueDaysListAdapter.Build(container.Node, TabsTop);
            // Nothing moves this list later as ShowHeader does for tabs, so its top already leaves
            // room for the days.
            handler.list = List(container.Node.Fill(0, TabsTop + LeagueDaysListAdapter.Height, 0, FootHeight, "List"));
            AddMatchRows(handler.list);
        });
        Footnote(container.Node, "leagues_gridoracup_description");
        return container;
    }

    static UICompetitionWorldDivisionContainer Rankings(Node content)
    {
        // Builds no trophy, so cup stays null; the head holds two descriptions side by side
        // instead, from 44 to 374 and from 412 to 762.
        var (container, head) = Container<UICompetitionWorldDivisionContainer>(content, "Rankings");
        container.worldDescription = UILeagueDescription.Build(head, 44, 38, 330, 52);
        container.divisionDescription = UILeagueDescription.Build(head, 412, 38, 350, 52);
        container.divisionText = head.Label("divisions_current", Styles.Line.Sized(34), 44, 166, 720, colour: Palette.SecondText).Taking("$");

        var tabs = container.tabSection = Tabs<UIWorldDivisionTabSections>(container.Node);
        tabs.Tab<UICompetitionsWorldTab>("leagues_tab_world").header = Columns(container.Node, UICompetitionRankingItem.WorldColumns);
        tabs.Tab<UICompetitionsDivisionTab>("leagues_tab_division").header = Columns(container.Node, UICompetitionRankingItem.DivisionColumns);
        tabs.Tab<UICompetitionsReigningChampionsTab>("leagues_tab_champions").header = Columns(container.Node, UICompetitionReigningChampionsItem.Columns);
        // One list serves all three tabs, and the champions tab alone brings two kinds of row:
        // champions and separators.
        tabs.list
            .Rows<CompetitionWorldData>(UICompetitionRankingItem.WorldRow)
            .Rows<CompetitionDivisionData>(UICompetitionRankingItem.DivisionRow)
            .Rows<CompetitionReigningData>(UICompetitionReigningChampionsItem.Row)
            .Rows<CompetitionReigningSeparatorData>(UIChampionsSeparatorItem.Row);
        // Both footnotes lie in the same place. The container switches them by tab, so that only
        // one is visible after a selection.
        container.championsDescriptionContainer = Footnote(container.Node, "rankings_champions_description").Node;
        container.rankingDescriptionContainer = Footnote(container.Node, "rankings_world_description").Node;
        return container;
    }

    /// <summary>
    /// Returns the head apart from the container, so that each caller can fill it with its own cup
    /// or texts.
    /// </summary>
    static (T Container, Node Head) Container<T>(Node content, string name) where T : UICompetitionTypeContainer, new()
    {
        var node = content.Fill(name: name);
        // A white wash that fades out downwards; InitData colours it through backgroundContainer
        // with the league's colour.
        var wash = node.Across(0, 330, "Colour").Show(new Plate(new(SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0)), 48));
        var head = node.Across(0, TabsTop, "Head");
        head.Add<RightToLeftMirror>();
        // Stays hidden until InitData activates the node, so that only the container of the
        // selected kind appears.
        node.SetActive(false);
        return (node.Add<T>(container => container.backgroundContainer = wash), head);
    }

    /// <summary>
    /// Expects the caller to add the tabs and row builders. The list first fills the whole area,
    /// and ShowHeader later lowers its top by the height of the selected tab's header.
    /// </summary>
    static T Tabs<T>(Node container) where T : UICompetitionTabSections, new()
    {
        var tabs = container.Tabs<T>(Side, TabsTop, PopupFrame.Width - 2 * Side);
        var area = container.Fill(0, HeadersTop, 0, FootHeight, "Rows");
        tabs.list = List(area.Fill(name: "List"));
        tabs.emptyMessage = area.EmptyNote("league", "leagues_nothing_yet").Node;
        // Starts lower by the height of the days strip, so that the spinner does not cover it on
        // the matches tab.
        tabs.loadingPanel = area.Fill(0, LeagueDaysListAdapter.Height, 0, 0, "Spinner").Loading();
        // Limits how long an empty list spins before ShowRows puts up its message.
        tabs.loadingPanel.maxLoadTime = EmptyListSpinnerSeconds;
        return tabs;
    }

    static GenericListAdapter List(Node area) => area.List(8, new Margins(Side, 8, Side, 20));

    /// <summary>
    /// Scheduled and scored matches use the same row builder, but each data type has to be
    /// registered by itself.
    /// </summary>
    static void AddMatchRows(GenericListAdapter list) => list.Rows<MatchScheduleData>(UILeagueMatchItem.Row).Rows<MatchScoreData>(UILeagueMatchItem.Row);

    /// <summary>
    /// Starts at the same side distance as the list's margin, so a column's X and Width fit both
    /// heading and rows. Every header gets the same place, as only the selected tab's is shown.
    /// </summary>
    static Node Columns(Node container, TableColumn[] columns)
    {
        var header = container.At(Side, HeadersTop, PopupFrame.Width - 2 * Side, 52, "Columns");
        header.Add<RightToLeftMirror>();
        foreach (var column in columns)
            header.Label(column.TitleId, Styles.Small with { Align = column.Align }, column.X, 10, column.Width, colour: Palette.QuietText);
        return header;
    }

    /// <summary>
    /// Starts at 1690 - 116 + 4 = 1578 and is 92 high, so it ends 20 above the popup's lower edge,
    /// within the strip that the lists leave free.
    /// </summary>
    static LocalizedRichText Footnote(Node container, [Names(NamesAttribute.Text)] string textId) =>
        container.Label(textId, Styles.Body.Sized(34).Centred() with { Place = TextPlace.Middle }, 44, Height - FootHeight + 4, 928, 92, Palette.SecondText);
}
