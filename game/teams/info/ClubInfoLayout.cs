/*
 * Builds the node tree of a club's info view and stores its elements in the fields of a
 * UIClubInfoContainer. The host calls Ground first and passes the image to Build, which adds the
 * header, then the tabs and the list below it. Vertical places are mostly fixed, while horizontal
 * ones come from the given width, so one layout serves both hosts.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>The header, tabs and list that the club info page and popup share.</summary>
static class ClubInfoLayout
{
    public const float BandTop = 262;

    const float HeaderHeight = 378;
    const float ActionWidth = 260;

    public static Image Ground(Node parent, Corners corners)
    {
        var ground = parent.Across(0, HeaderHeight, "Ground");
        var image = ground.Show(Parts.ClubGround(own: true, corners));
        // The darker band runs from 262 to the ground's lower edge at 378, behind the description
        // and the action buttons.
        ground.Fill(0, BandTop, 0, 0, "Band").Show(new Plate(Palette.Night.Fade(0.24f), 0));
        return image;
    }

    /// <summary><paramref name="left"/> and <paramref name="right"/> leave room in the header for the host's own buttons.</summary>
    public static (UIClubInfoContainer Container, Node Header) Build(Node area, Image ground, float width, float left, float right)
    {
        var container = area.Add<UIClubInfoContainer>();
        container.headerGround = ground;
        var margin = width > PopupFrame.Width ? 32 : 28;
        var header = area.Across(0, HeaderHeight, "Header");
        header.Add<RightToLeftMirror>();
        // The name ends 12 before the edit button, which is 96 wide. With a width of 1000 and a
        // margin of 32, the description gets 1000 - 64 - 260 - 20 = 656 and ends at 688, 20 before
        // the action area at 708.
        container.generalInfo = GeneralInfo(header, container, left, width - right - 96 - 12, width - 2 * margin - ActionWidth - 20);
        // Stands higher when the host reserves more than the margin on the right for its own
        // buttons.
        container.editButton = header.IconButton(ButtonKind.OnOwnClub, "edit", width - right - 96, right > margin ? 22 : 44, name: "Edit");
        var action = header.At(width - margin - ActionWidth, BandTop + 14, ActionWidth, 78, "Action");
        container.transferButton = action.Button(ButtonKind.OnOwnClub, "team_change", 0, 0, ActionWidth, 78);
        // Covers the same 260 by 78 area as the transfer button, so the two mustn't be visible
        // together.
        container.joinButtons = UITeamJoinButtons.Build(action, ActionWidth, 78, ButtonKind.OnOtherClub);

        var tabs = container.tabsHandler = area.Tabs<UIClubInfoTabSections>(margin, 402, width - 2 * margin);
        tabs.Tab<UIClubInfoTeamTab>("team_tab_members");
        tabs.Tab<UIClubInfoHistoryTab>("team_tab_history");
        tabs.Tab<UIClubInfoHallOfFameTab>("team_tab_hall_of_fame");
        var body = area.Fill(0, 514, 0, 0, "Body");
        var list = body.Fill(name: "List");
        tabs.scrollerFadeGroup = list.Add<Group>();
        tabs.clubList = ClubInfoRows.Register(list.List(8, new Margins(margin, 4, margin, 24)));
        tabs.emptyNote = list.Fill(0, 660, 0, 0, "Below the rows").EmptyNote("trophy");
        tabs.loadingPanel = body.Loading();
        container.uiBalloon = area.Balloon(0, 0);
        return (container, header);
    }

    static UIClubGeneralInfo GeneralInfo(Node header, UIClubInfoContainer container, float left, float textEnd, float descriptionWidth) =>
        header.Fill(name: "General").Add<UIClubGeneralInfo>(info =>
        {
            var node = info.Node;
            // The crest is 172 wide, so the text starts 32 to the right of it.
            var x = left + 204;
            info.teamPic = node.TeamPic(left, 32, 172);
            info.teamName = node.TeamName(Styles.Title.Sized(80), x, 38, textEnd - x);
            info.teamName.label.text.Shadow(Palette.Night.Fade(0.5f), 4);
            // Holds what depends on the team's data, so that it can be hidden as one while the
            // name and crest stay visible.
            var details = info.details = node.Fill(name: "Details");
            (info.flag, info.rank, info.membersCount) = details.Flow(x, 128, 640, 46).TeamFacts(36, Palette.Chalk);
            var tags = details.Flow(x, 186, 640, 46);
            var style = Styles.Label.Sized(34) with { Tracking = 0 };
            info.level = Chip(tags).FlowText("team_level", style);
            var privacy = Chip(tags);
            container.privacyInfo = privacy.Add<UIClubPrivacyInfo>(made =>
            {
                made.openPadlock = privacy.FlowIcon("unlock", Palette.Green.Light, 30).Node;
                made.closedPadlock = privacy.FlowIcon("lock", Palette.Yellow.Light, 30).Node;
                made.text = privacy.FlowText("", style);
            });
            info.description = details.Label("", Styles.Body.Sized(34) with { Place = TextPlace.Middle }, 32, BandTop + 10, descriptionWidth, 96, name: "Description");
            // Added to the outer node, as it has to show while the details are hidden.
            info.infoLoading = node.At(x, 128, 100, 100).Loading(80);
        });

    static Node Chip(Node line)
    {
        var chip = line.Flow(0, 0, 100, 46, 10, "Tag");
        chip.Get<HorizontalGroup>()!.Padding = new Margins(16, 0, 16, 0);
        chip.Add<LayoutElement>().PreferredHeight = 46;
        chip.Show(new Tag(Palette.Night.Fade(0.4f)));
        return chip;
    }
}
