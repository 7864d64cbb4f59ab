/*
 * Builds the nodes of the team list and assigns them to the fields of the components that run
 * them. Build sets up the search field, list, empty note and scroll button of a UITeamJoinPanel,
 * and its list creates rows from the shared row template. CreateBar is independent of it and makes
 * the bar with the creation button. Nothing is requested or filled here; the components do that
 * later.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>The search field, team list and creation bar of the team selection page and the transfer popup.</summary>
static class TeamListLayout
{
    const float RowHeight = 174;
    const int MaxFilterLength = 20;

    static readonly Template row = ListParts.Row<UITeamItem>("Team", RowHeight, (node, item) =>
    {
        var ground = node.Fill(name: "Ground");
        ground.Show(Plate.Slab);
        item.teamDescriptionButton = ground.Clickable(shrinks: false);
        item.wash = node.Picture(null, 0, 0, 170, RowHeight, "Wash");
        item.teamLogo = node.TeamPic(28, 20, 114);
        item.facts = node.Fill(name: "Facts");
        // Stands beside Facts, not in it, so shifting Facts leaves this label in place. The facts
        // line spans 96 to 140 and would otherwise run into the label at 124.
        item.friendsInfo = node.Label("", Styles.Line.Sized(32), 200, 124, 510, colour: Palette.Green.Light).Taking("$");
        item.teamName = item.facts.TeamName(Styles.Heading.Sized(52), 200, 36, 510);
        (item.flag, item.divisionText, item.teamCapacity) = item.facts.Flow(200, 96, 510, 44).TeamFacts(34, Palette.SecondText);
        item.buttons = UITeamJoinButtons.Build(node.FromRight(26, 36, 206, 84, "Buttons"), 206, 84, ButtonKind.Quiet);
        item.requestSent = node.FromRight(6, 132, 246, 38, "Request sent");
        item.requestSent.Write("team_request_sent", Styles.Small.Centred(), Palette.Yellow.Light);
        item.tutorialHandPinPoint = node.FromRight(129, 100, 0, 0, "Hand point");
    });

    public static UITeamJoinPanel Build(Node area, float width, float margin, float listTop) => area.Add<UITeamJoinPanel>(panel =>
    {
        var search = area.Across(0, 100, "Search");
        search.Add<RightToLeftMirror>();
        // The 116 is the 96 from the button's left edge to the margin plus a gap of 20. With a
        // width of 1000 and a margin of 32, the field runs from 32 to 852 and the button starts at
        // 872.
        panel.filterInputField = search.FormField("Filter", "team_search", margin, 0, width - 2 * margin - 116, 100, "search");
        panel.filterInputField.input.Limit = MaxFilterLength;
        panel.searchButton = search.IconButton(ButtonKind.Quiet, "arrow", width - margin - 96, 0, name: "Find");

        var body = area.Fill(0, listTop, 0, 0, "Body");
        panel.listAdapter = body.Fill(name: "List").List(20, new Margins(margin, 22, margin, 28)).Rows<TeamData>(row);
        panel.noTeamsBanner = body.EmptyNote("search", "team_none_found").Node;

        var more = body.AcrossBottom(20, 76, "More");
        var down = more.Plate(Plate.Chalk with { Corners = 38 }, width / 2 - 38, 0, 76, 76, "Down").Clickable();
        down.Node.Picture(new Icon("back", Palette.Ink) { Turned = -90 }, 18, 20, 40);
        // Hidden until the scroll button's Init or a scroll movement finds that it is needed.
        down.Node.SetActive(false);
        // The component sits on More, not on the node it hides. Otherwise hiding the button would
        // disable the component too, and it would stop hearing scroll movements.
        panel.scrollButton = more.Add<UITeamSelectionScrollButton>(button => (button.listAdapter, button.button) = (panel.listAdapter, down));
        panel.listLoadingPanel = body.Loading();
        panel.balloonFeedback = area.Balloon(0, 0);
    });

    public static UICreateTeamItem CreateBar(Node bar)
    {
        bar.Add<RightToLeftMirror>();
        bar.Plate(new EmptyCrest(), 44, 28, 124, 146, "Crest").Icon("plus", Palette.Chalk, 34, 40, 56);
        bar.Label("team_found_title", Styles.Title.Sized(62), 204, 48, 510);
        bar.Label("team_found_text", Styles.Line.Sized(34), 204, 122, 520, colour: Palette.SecondText);
        var button = bar.FromRight(32, 48, 250, 104).Button(ButtonKind.Chalk, "team_create", 0, 0, 250, 104).CoversRow(bar);
        return bar.Add<UICreateTeamItem>(item => item.createButton = button);
    }
}
