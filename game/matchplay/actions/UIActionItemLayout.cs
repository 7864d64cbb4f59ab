/*
 * Builds the row template that scheduled and finished plays share in the list. One row holds a
 * compact card, a detailed card and a container for the result, and each is handed to the row's
 * UIActionItem. Both cards start from Card, which makes the plate and the title, and then place
 * teams, start text and play button at their own measures. The detailed card alone adds a clock, a
 * live tag, the score bar and the gain pop-ups. Positions are absolute within a width of 1016, so
 * a changed number has to be checked against its neighbours.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

static class UIActionItemLayout
{
    const float Width = 1016;
    const float CompactHeight = 104;
    const float DetailedHeight = 350;
    const float Padding = 28;

    public static readonly Template Row = ListParts.Row<UIActionItem>("Play", CompactHeight, (row, item) =>
    {
        item.size = row.Get<LayoutElement>()!;
        // Below the cards, so that their buttons are hit first.
        item.itemSelection = row.Fill(name: "Select").Clickable(shrinks: false);
        item.compact = Compact(row);
        item.detailed = Detailed(row);
        item.completedActionContainer = UIActionResultContainer.BuildRow(row);
    });

    static UIActionInfo Compact(Node row)
    {
        var info = Card(row, CompactHeight, "Compact", titleTop: 29);
        var card = info.Node;
        info.startText = StartLine(card.At(296, 30, 250, 44, "Start"), alignment: 0);
        info.playButton = card.Button(ButtonKind.Go, "menu_play", 566, 13, 160, 70, name: "Join").CoversRow(row);
        // The teams get what remains before the right padding: 1016 - 28 - 746 = 242. Two blocks
        // of 113 leave 16 between them.
        var teams = Teams(card, 746, 20, Width - Padding - 746, 64);
        info.firstTeam = UIActionTeam.Build(teams, 0, 0, 113, 64, isLeft: true, hasDetails: false);
        info.secondTeam = UIActionTeam.Build(teams, teams.Rect.Width - 113, 0, 113, 64, isLeft: false, hasDetails: false);
        return info;
    }

    static UIActionInfo Detailed(Node row)
    {
        const float teamWidth = 350;
        const float teamsWidth = Width - 2 * Padding;
        var info = Card(row, DetailedHeight, "Detailed", titleTop: 22);
        var card = info.Node;
        info.liveTag = card.Tag(Tag.Live, "match_live", Width - Padding - 100, 24, Palette.InkOnOrange).Node.Parent!;
        info.liveTag.GrowLeft();
        // Clock, start text and button share the card's centre line: 358 + 150, 308 + 200 and 388
        // + 120 all give 508, half of 1016. Clock and start text also overlap in height.
        info.timerText = card.Label("", Styles.Clock.Sized(88).Centred(), 358, 22, 300, colour: Palette.Yellow.Light, name: "Clock");
        info.startText = StartLine(card.At(308, 44, 400, 44, "Start"), alignment: 0.5f);
        info.playButton = card.Button(ButtonKind.Go, "menu_play", 388, 124, 240, 98, name: "Join").CoversRow(row);
        // The blocks of 350 in a width of 960 leave 260 in the middle, so the button of 240 has 10
        // free on either side.
        var teams = Teams(card, Padding, 96, teamsWidth, 112);
        info.firstTeam = UIActionTeam.Build(teams, 0, 0, teamWidth, 112, isLeft: true, hasDetails: true);
        info.secondTeam = UIActionTeam.Build(teams, teamsWidth - teamWidth, 0, teamWidth, 112, isLeft: false, hasDetails: true);
        info.barScript = UIScoreProgressBar.Build(card, Padding, 260, teamsWidth, 62);
        // The strip reaches from 236 to 294 and so covers the top of the bar, which begins at 260.
        // It is built after the bar to lie above it.
        info.playerScoreFeedback = UIPlayerScoreFeedbackSection.Build(card, 200, 236, Width - 400);
        return info;
    }

    static UIActionInfo Card(Node row, float height, string name, float titleTop)
    {
        var bg = row.Picture(Plate.Slab, 0, 0, Width, height, name);
        // Ends at 28 + 262 = 290, just before the compact card's start text at 296.
        var title = bg.Node.Label("", Styles.Heading.Sized(46), Padding, titleTop, 262, name: "Title").Taking("$");
        return bg.Node.Add<UIActionInfo>(info => (info.bg, info.title) = (bg, title));
    }

    /// <summary>The away team stands on the left in every language.</summary>
    static Node Teams(Node card, float x, float y, float width, float height)
    {
        var teams = card.At(x, y, width, height, "Teams");
        RightToLeftMirror.Exclude(teams);
        return teams;
    }

    /// <summary>
    /// The group places the icon and the text, so their own offsets stay zero. An alignment of 0
    /// starts the line at the left, and 0.5 centres it. Tabular digits keep the text from shifting
    /// as the time changes.
    /// </summary>
    static LocalizedRichText StartLine(Node line, float alignment)
    {
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new(alignment, 0.5f)));
        line.Icon("clock", Palette.SecondText, 0, 0, 32);
        return line.Fill(name: "Text").Write("play_starts_in", Styles.Line.Sized(32) with { Tabular = true }, Palette.SecondText).Taking("$");
    }
}
