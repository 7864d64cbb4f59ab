/*
 * Supplies the builders for the rows of the club info list. Register ties a data type to a row
 * component, a height and a method that creates the row's elements and stores them in the
 * component's fields, ready for its Setup. Section and TrophySlots build what several rows share.
 * Places inside a row are fixed numbers, so a new height in Register calls for a look at the row's
 * builder.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Teams;

/// <summary>The row templates of the club info's list. The page and the popup differ in width, so columns are placed from the right.</summary>
static class ClubInfoRows
{
    /// <summary>
    /// Distances from the row's right edge, used by both Columns and Member to keep the captions
    /// over the figures. With widths of 170, 170 and 130 the columns cover 30 to 200, 210 to 380
    /// and 390 to 520, so 10 is left between them.
    /// </summary>
    const float PointsColumn = 30;
    const float YardsColumn = 210;
    const float LevelColumn = 390;

    public static GenericListAdapter Register(GenericListAdapter list) => list
        .Rows<ClubTeamPlayerData>(ListParts.Row<UIClubTeamItem>("Member", 100, Member))
        .Rows<ListHeaderData>(ListParts.Row<UIListHeaderItem>("Columns", 52, (row, _) => Columns(row)))
        .Rows<ClubTeamAcademyData>(ListParts.Row<UIAcademySeparatorItem>("Academy", 56, Academy))
        .Rows<ExtraItemAltenativeData>(ListParts.Row<UIExtraItem>("Requests", 60, (row, item) => item.info = Section(row, "", Palette.Orange.Light)))
        .Rows<NotificationJoinRequestData>(ListParts.Row<UIClubTeamApplicationItem>("Request", 168, Request))
        .Rows<ExtraItemData>(ListParts.Row<UIExtraItem>("Season", 60, (row, item) => item.info = Section(row, "team_season", default).Taking("$")))
        .Rows<ClubHistoryData>(ListParts.Row<UIClubHistoryItem>("History", 196, History))
        .Rows<ClubHistoryLoadData>(ListParts.Row<UIClubHistoryLoadItem>("Older", 130, (row, item) =>
            item.loadButton = row.Middle(400, 84).Button(ButtonKind.Quiet, "team_older_seasons", 0, 0, 400, 84).CoversRow(row)))
        .Rows<ClubHallOfFameHeader>(ListParts.Row<UIClubHallOfFameItem>("Top players", 470, TopPlayers))
        .Rows<ClubHallOfFameAchievement>(ListParts.Row<UIClubTrophiesItem>("Trophies", 196, Trophies));

    static void Columns(Node row)
    {
        row.Label("team_column_player", Styles.Small, 118, 10, 300, colour: Palette.SecondText);
        row.FromRight(LevelColumn, 0, 130, 50).Write("team_column_level", Styles.Small.Centred(), Palette.SecondText);
        row.FromRight(YardsColumn, 0, 170, 50).Write("team_column_yards", Styles.Small.Centred(), Palette.SecondText);
        row.FromRight(PointsColumn, 0, 170, 50).Write("team_column_points", Styles.Small.AtRight(), Palette.SecondText);
    }

    static void Member(Node row, UIClubTeamItem item)
    {
        item.bg = row.Fill(name: "Ground").Show(null);
        item.playerProfileButton = item.bg.Node.Clickable(shrinks: false);
        item.headerProfilePic = row.PlayerPic(16, 10, 80);
        // Added after the picture, whose lower left corner it overlaps: the picture covers 16 to
        // 96 across and 10 to 90 down.
        item.onlineIcon = row.Plate(new Badge(Palette.Green.Light) { Ring = new(4, Palette.Ink) }, 17, 67, 20, 20, "Online");
        // The line is 330 wide and the name is given 280, which leaves room for the captain icon
        // of 36 after a long name.
        var name = row.Flow(118, 8, 330, 48);
        item.playerName = name.PlayerName(Styles.Heading.Sized(46), 0, 0, 280);
        item.captainIcon = name.FlowIcon("captain", Palette.Yellow.Light, 36);
        item.flag = row.PlayerFlag(120, 61, 36);
        item.online = row.Label("", Styles.Small, 168, 60, 270).Taking("$");
        // Tabular digits are equally wide, so that the figures line up from row to row.
        var figure = Styles.Line.Sized(42) with { Weight = 800, Tabular = true };
        item.level = row.FromRight(LevelColumn, 0, 130, 100, "Level").Write("", figure.Centred());
        item.yards = row.FromRight(YardsColumn, 0, 170, 100, "Yards").Write("", Styles.Line.Sized(38).Centred());
        item.points = row.FromRight(PointsColumn, 0, 170, 100, "Points").Write("", figure.AtRight());
    }

    static void Academy(Node row, UIAcademySeparatorItem item)
    {
        item.description = Section(row, "team_academy", Palette.Yellow.Light);
        item.description.GetTMP().Color = Palette.SecondText;
        // Section has already put its text on the line, so the icon must be moved to index 0 to
        // stand before it.
        item.description.Node.Parent!.FlowIcon("training", Palette.Yellow.Light, 38).Node.SetIndex(0);
    }

    static LocalizedRichText Section(Node row, [Names(NamesAttribute.Text)] string textId, SKColor colour)
    {
        var text = row.SectionLine(textId, 4, 12, 0, colour);
        // The line is anchored to the row's right edge and kept 8 narrower than the row, so that
        // it suits both the page and the popup.
        var line = text.Node.Parent!.Rect;
        (line.AnchorMax, line.SizeDelta, line.Position) = (new(1, 1), line.SizeDelta with { X = -8 }, line.Position with { X = 0 });
        return text;
    }

    static void Request(Node row, UIClubTeamApplicationItem item)
    {
        // The 12 left free at the bottom separates the requests. The slab is then 156 high, which
        // centres the picture: 25 + 106 + 25.
        var slab = row.Fill(0, 0, 0, 12, "Ground");
        slab.Show(Plate.Slab);
        item.playerTfBtn = slab.Clickable(shrinks: false);
        item.headerProfilePic = row.PlayerPic(24, 25, 106);
        var name = row.Flow(152, 28, 350, 54, 16);
        item.playerName = name.FlowText("", Styles.Heading);
        item.level = name.FlowText("team_level_short", Styles.Label, Palette.SecondText);
        var facts = row.Flow(154, 88, 350, 42);
        item.flag = facts.FlowFlag(46);
        facts.FlowIcon("clock", Palette.SecondText, 30);
        item.expiresIn = facts.FlowText("", Styles.Line.Sized(34), Palette.SecondText);
        var answer = row.FromRight(28, 32, 420, 84, "Answer");
        item.reject = answer.Button(ButtonKind.Quiet, "team_refuse", 0, 0, 200, 84);
        item.accept = answer.Button(ButtonKind.Ok, "team_accept", 220, 0, 200, 84);
        // Both outcome texts lie in the same area as the buttons, so the item has to show either
        // the buttons or one text.
        item.positiveOutcomeText = answer.Label("team_accepted", Styles.Heading.AtRight(), 0, 22, 412, colour: Palette.Green.Light).Node;
        item.negativeOutcomeText = answer.Label("team_refused", Styles.Heading.AtRight(), 0, 22, 412, colour: Palette.Red.Lighter).Node;
    }

    static void History(Node row, UIClubHistoryItem item)
    {
        row.Fill(name: "Ground").Show(Rows.Odd);
        item.divisionInfo = row.Picture(null, 28, 40, 96, 112, "Division");
        item.leagueRank = Rank("team_rank_league", 140);
        item.worldRank = Rank("team_rank_world", 310);
        item.trophies = TrophySlots(row);

        LocalizedRichText Rank([Names(NamesAttribute.Text)] string captionId, float x)
        {
            // The two columns start 170 apart and are 164 wide, so their captions keep 6 between
            // them.
            row.Label(captionId, Styles.Small.Sized(28).Centred(), x, 124, 164, colour: Palette.SecondText);
            return row.Label("", Styles.Clock.Centred(), x, 40, 164);
        }
    }

    static void Trophies(Node row, UIClubTrophiesItem item)
    {
        row.Fill(name: "Ground").Show(Rows.Odd);
        item.shield = row.Picture(null, 28, 40, 96, 112, "Division");
        item.info = row.Label("team_division", Styles.Heading, 150, 72, 300).Taking("$");
        item.trophies = TrophySlots(row);
    }

    /// <summary>
    /// The first slot is the left one, 246 from the right edge, and UIClubHistoryItem gives it the
    /// first league, so the order matters. Each is 232 wide, which leaves 4 between them.
    /// </summary>
    static List<UITrophyContainer> TrophySlots(Node row) =>
        [.. new float[] { 246, 10 }.Select(right => UITrophyContainer.Build(row.FromRight(right, 16, 232, 170, "Trophy"), 124))];

    static void TopPlayers(Node row, UIClubHallOfFameItem item)
    {
        var slab = row.Fill(0, 10, 0, 22, "Ground");
        slab.Show(Plate.Slab);
        slab.Middle(440, 400, name: "Glow").Show(new Glow(Palette.Yellow.Neutral.Fade(0.3f)));
        slab.Across(22, 52, "Title").Write("team_top_players", Styles.Label.Sized(42).Centred(), Palette.Yellow.Light);
        // UIClubHallOfFameItem fills the slots by index, best player first, so the middle slot has
        // to come first, then left and right.
        item.topPlayers = [Slot(0, 190, Rows.First), Slot(-305, 146, Rows.Second), Slot(305, 146, Rows.Third)];

        UITopPlayerContainer Slot(float x, float size, Plate medal) => slab.Middle(290, 330, x, 36, "Top player").Add<UITopPlayerContainer>(slot =>
        {
            var node = slot.Node;
            // Centres the picture in the 290 wide slot and lets pictures of both sizes end at 190:
            // size 190 starts at 50, 0 and size 146 at 72, 44.
            slot.playerIcon = node.PlayerPic(145 - size / 2, 190 - size, size, medal.Face.Bottom);
            slot.position = node.Plate(medal, 109, 164, 72, 52, "Rank").Fill().Write("", Styles.Label.Sized(40).Centred(), Palette.Ink);
            var name = node.Flow(0, 226, 290, 50);
            name.Get<HorizontalGroup>()!.Alignment = new(0.5f);
            slot.playerFlag = name.PlayerFlag(0, 0, 42).InFlow(42, 32);
            slot.playerName = name.PlayerName(Styles.Heading.Sized(46), 0, 0, 230);
            slot.points = node.Label("team_points", Styles.Line.Sized(34).Centred(), 0, 282, 290, colour: Palette.SecondText).Taking("$");
        });
    }
}
