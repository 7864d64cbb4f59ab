using Gridora.Config;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Player;

sealed class UIProfilePopupLayout : ScreenLayout<UIProfilePopup>
{
    const float Margin = 28;
    const float Width = PopupFrame.Width - 2 * Margin;
    const float HeaderHeight = 350;
    const float ActionWidth = 260;

    protected override void Build(Node root, UIProfilePopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 1680));
        popup.bg = panel.Across(0, HeaderHeight, "Ground").Show(null);
        Header(panel.Across(0, HeaderHeight, "Header"), popup);
        popup.statsList = Statistics(panel.Plate(new Well(28), Margin, 378, Width, 136, "Statistics"));

        var strip = panel.At(Margin, 540, Width, 104, "Strip");
        var tabs = popup.tabsHandler = strip.Tabs<UIProfileTabSections>(0, 0, Width);
        tabs.Tab<UIProfileCareerTab>("profile_tab_career");
        var trophies = tabs.Tab<UIProfileTrophiesTab>("profile_trophies");
        trophies.careerNotification = UICareerNotification.Build(trophies.Node, Width / 2 - 58, -24);
        popup.trophiesNotification = trophies.careerNotification.Node;

        var body = panel.Fill(0, 652, 0, 24, "Body");
        var list = body.Fill(name: "List");
        tabs.scrollerFadeGroup = list.Add<Group>();
        tabs.profileList = list.List(8, new Margins(Margin, 4, Margin, 20))
            .Rows<UserCareerData>(ListParts.Row<UIProfileCareerItem>("Career", 124, Career))
            .Rows<UserTrophyData>(ListParts.Row<UIProfileTrophyItem>("Trophies", 204, Trophies))
            .Rows<ListHeaderData>(ListParts.Row<UIListHeaderItem>("Columns", 40, (row, _) => Columns(row)))
            .Rows<ExtraItemData>(ListParts.Row<UIExtraItem>("Season", 52, (row, item) => item.info = row.SectionLine("team_season", 4, 8, Width - 8).Taking("$")));
        tabs.emptyNote = list.EmptyNote("trophy");
        tabs.trophyPanel = body.Fill(Margin, 4, Margin, 4, "Cover");
        tabs.trophyPanel.Show(new Well(28)).TakesHits = true;
        tabs.trophyPanel.Middle(220, 220).Show(new EmptyPlace("trophy"));
        tabs.loadingPanel = body.Loading();
    }

    static void Header(Node header, UIProfilePopup popup)
    {
        header.Add<RightToLeftMirror>();
        popup.profilePic = header.PlayerPic(44, 44, 214, opensProfile: false);
        popup.onlineCircle = header.Plate(new Badge(Palette.Green.Light) { Ring = new(5, Palette.Ink) }, 62, 196, 44, 44, "Online");

        var name = header.Flow(292, 36, 476, 112, 18);
        popup.playerName = name.PlayerName(Styles.Title.Sized(92), 0, 0, 400);
        popup.playerName.label.text.ShrinkingTo(50).Shadow(Palette.Night.Fade(0.5f), 4);
        popup.captainIcon = name.FlowIcon("captain", Palette.Yellow.Light, 54).Node;

        var facts = header.Flow(296, 152, 440, 54, 18);
        popup.playerFlag = facts.PlayerFlag(0, 0, 60).InFlow(60, 45);
        var level = facts.Flow(0, 0, 200, 54, 8, "Tag");
        level.Get<HorizontalGroup>()!.Padding = new Margins(18, 0, 18, 0);
        level.Add<LayoutElement>().PreferredHeight = 54;
        level.Show(new Plate(ButtonStyle.Of(ButtonKind.Ok).Face, 12));
        level.FlowIcon("experience", Palette.InkOnGreen, 32);
        level.FlowText("team_column_level", Styles.Label.Sized(40), Palette.InkOnGreen);
        popup.playerLevel = level.PlayerLevel(Styles.Label.Sized(40), 0, 0, 60);
        popup.playerLevel.level.GetTMP().Color = Palette.InkOnGreen;

        var team = header.At(292, 224, 430, 96, "Club");
        popup.teamButton = team.Clickable();
        popup.teamPic = team.TeamPic(2, 14, 58);
        popup.teamName = team.TeamName(Styles.Label.Sized(42), 74, 27, 342);

        popup.settingsButton = header.IconButton(ButtonKind.OnOwnClub, "settings", PopupFrame.Width - 234, 22, corner: 32, name: "Settings");
        popup.closeButton = header.IconButton(ButtonKind.Close, "close", PopupFrame.Width - 118, 22, corner: 32, name: "Close").buttonComponent;

        const float left = PopupFrame.Width - Margin - ActionWidth;
        popup.friendsButton = header.Button(ButtonKind.OnOwnClub, "friends_title", left, 146, ActionWidth, 74, "friends");
        popup.transferButton = header.Button(ButtonKind.OnOwnClub, "team_change", left, 244, ActionWidth, 74);
        popup.inviteButton = header.Button(ButtonKind.Ok, "invite_player", left, 232, ActionWidth, 78);
        var moderation = popup.moderationSection = header.Fill(name: "Moderation");
        popup.promoteButton = moderation.Button(ButtonKind.Chalk, "team_promote", left, 146, ActionWidth, 74);
        popup.kickButton = moderation.Button(ButtonKind.Danger, "team_kick", left, 244, ActionWidth, 74);
    }

    static List<LocalizedRichText> Statistics(Node well)
    {
        well.Add<RightToLeftMirror>();
        (string CaptionId, float Width)[] columns =
            [("team_column_points", 176), ("profile_touchdowns", 210), ("team_column_yards", 176), ("profile_wins", 218), ("profile_trophies", 180)];
        var values = new List<LocalizedRichText>();
        var x = 0f;
        foreach (var (captionId, width) in columns)
        {
            if (x > 0)
                well.Plate(new Plate(Palette.Chalk.Fade(0.2f), 0), x - 1, 36, 3, 62, "Divider");
            values.Add(well.Label("", Styles.Heading.Sized(56).Centred(), x + 6, 20, width - 12, name: "Value"));
            well.Label(captionId, Styles.Small.Centred(), x + 6, 84, width - 12, colour: Palette.SecondText);
            x += width;
        }

        values[^1].GetTMP().Color = Palette.Yellow.Light;
        return values;
    }

    static void Columns(Node row)
    {
        row.Label("team_step_team", Styles.Small, 126, 6, 300, colour: Palette.QuietText);
        row.Label("team_column_points", Styles.Small.AtRight(), 520, 6, 180, colour: Palette.QuietText);
        row.Label("profile_trophies", Styles.Small.Centred(), 730, 6, 210, colour: Palette.QuietText);
    }

    static void Career(Node row, UIProfileCareerItem item)
    {
        item.bg = row.Fill(name: "Ground").Show(null);
        item.teamButton = item.bg.Node.Clickable(shrinks: false);
        item.icon = row.TeamPic(20, 13, 84);
        item.teamName = row.Label("", Styles.Heading.Sized(46), 126, 20, 430);
        item.info = row.Label("team_division", Styles.Line.Sized(32), 126, 74, 400, colour: Palette.SecondText).Taking("$");
        item.points = row.Label("", Styles.Heading.AtRight(), 560, 37, 140, name: "Points");
        item.trophies = [.. new float[] { 740, 844 }.Select(x => row.At(x, 16, 86, 86, "Cup").Add<UICareerTrophyContainer>())];
    }

    static void Trophies(Node row, UIProfileTrophyItem item)
    {
        row.Fill(0, 8, 0, 0, "Ground").Show(Rows.Odd);
        item.shield = row.Picture(null, 28, 48, 96, 112, "Division");
        item.info = row.Label("team_division", Styles.Heading, 150, 80, 280).Taking("$");
        item.trophies = [.. new float[] { 444, 700 }.Select(x => UITrophyContainer.Build(row.At(x, 22, 250, 176, "Trophy"), 132))];
    }
}
