/*
 * Builds the widget trees of the chat's rows: received and sent lines, tips, event cards and
 * separators. The build methods get a row node with its item component, add child nodes, and store
 * the widgets that change in public fields of the item or its content handler. The Setup methods
 * of those components fill the widgets later, so a field left out here would still be null there.
 * BuildTalk serves both directions of a talk and mirrors its layout for own lines.
 */
using System.Numerics;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Chat;

/// <summary>The templates of the chat's rows.</summary>
static class ChatRows
{
    const float Width = 1016;

    static readonly TextStyle name = Styles.Heading.Sized(42);
    static readonly TextStyle body = Styles.Body.Sized(38);

    public static Template Received { get; } = ListParts.Row<UIChatItemReceived>("chat received", 0, (row, item) => BuildTalk(row, item, isOwn: false));

    public static Template Sent { get; } = ListParts.Row<UIChatItemSent>("chat sent", 0, (row, item) => BuildTalk(row, item, isOwn: true));

    public static Template Tip { get; } = ListParts.Row<UIChatItemTip>("chat tip", 0, BuildTip);

    /// <summary>
    /// BuildEvent repeats the 206 as its height constant, so change both together.
    /// </summary>
    public static Template Event { get; } = ListParts.Row<UIChatItemEventNotification>("chat event", 206, BuildEvent);

    public static Template Separator { get; } = ListParts.Row<UIExtraItem>("chat separator", 46, (row, item) =>
    {
        row.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (20, new(0.5f)));
        Rule();
        item.info = row.Tag(new Tag(Palette.Orange.Neutral), "", 0, 0, Palette.InkOnOrange);
        Rule();

        void Rule() => row.Plate(new Plate(Palette.Orange.Neutral, 2), 0, 0, 100, 4, "Line").Stretchy();
    });

    /// <summary>
    /// Builds the bubble with its avatar and also the one-line notice, since one row may have to
    /// show either; SetContent activates one of the two.
    /// </summary>
    static void BuildTalk(Node row, UIChatItem item, bool isOwn)
    {
        row.Add<VerticalGroup>(group => group.ExpandWidth = true);
        var content = item.itemContentHandler = row.Add<UIChatItemContentHandler>();
        var talk = content.talkGo = row.Line("Talk", 18, new(isOwn ? 1 : 0, 0));
        content.headerProfilePic = talk.PlayerPic(0, 0, 96);
        // The dot is 24 wide and the avatar 96, so x = 72 puts it at the right edge for own lines
        // and x = 0 at the left edge for others, away from the bubble in both cases.
        content.onlineCircle = content.headerProfilePic.Node.Plate(
            new Plate(Palette.Green.Light, 12) { Outline = new(4, Palette.SlabLip) }, isOwn ? 72 : 0, 70, 24, 24, "Online");
        content.onlineCircle.SetActive(false);

        var bubble = talk.Child("Bubble");
        content.bg = bubble.Show(null);
        bubble.Add<VerticalGroup>(group => (group.Padding, group.Spacing, group.ExpandWidth) = (new Margins(28, 16, 28, 22), 8, true));
        // The limit is taken from the row: at the default 80 percent, a row 1016 wide lets the
        // bubble grow to about 813.
        bubble.Add<UIChatLayoutFitter>(fitter => fitter.sizeLimitReference = row);
        content.padding = talk.At(0, 0, 132, 1, "Padding");
        // Moving each child to the front in turn reverses them: avatar, bubble, padding becomes
        // padding, bubble, avatar. The loop runs over a copy, because SetIndex changes the order
        // of the children meanwhile.
        if (isOwn)
            foreach (var child in talk.Children.ToArray())
                child.SetIndex(0);

        content.normalStyle = isOwn
            ? new(Bubbles.Own, Palette.Rgb(0x14586B), Palette.Ink, Palette.SecondInk, "B8480D")
            : new(Bubbles.Others, Palette.Yellow.Light, Palette.Chalk, Palette.SecondText, null);
        // One style fits both sides, because SetContent replaces the plate's corners by those of
        // the side where the avatar stands.
        content.broadcastStyle = new(Bubbles.Captain, Palette.Orange.Lighter, Palette.Chalk, Palette.SecondText, null);

        var head = bubble.Line("Head", 10, new(0, 0.5f));
        content.captainIcon = head.Icon("captain", Palette.Chalk, 0, 0, 34);
        content.playerName = head.PlayerName(name, 0, 0, 300);
        content.broadcastIconGo = head.Icon("broadcast", Palette.Orange.Lighter, 0, 0, 34).Node;
        // Takes up the spare width and so pushes the time to the bubble's far edge, with at least
        // 24 left between when the bubble is narrow.
        head.At(0, 0, 0, 1, "Gap").Add<LayoutElement>(gap => (gap.MinWidth, gap.FlexibleWidth) = (24, 1));
        content.timeStamp = head.Time();
        content.description = bubble.Child("Description").Write("", body);
        content.description.GetTMP().Style = body;
        content.assistBox = BuildAssistBox(bubble);

        var notice = content.notificationGo = row.Line("Notice", 12, new(0.5f));
        content.noticeProfilePic = notice.PlayerPic(0, 0, 62);
        content.noticeName = notice.PlayerName(Styles.Line.Sized(34) with { Weight = 800 }, 0, 0, 300);
        content.notification = notice.Child("Text").Write("", Styles.Line.Sized(34) with { Weight = 700 }).Taking("$");
        content.noticeTimeStamp = notice.Time(Palette.QuietText);
    }

    static UIChatAssistBox BuildAssistBox(Node bubble)
    {
        var well = bubble.Plate(new Plate(Palette.Rgb(0x0E3B49), 24), 0, 0, 744, 126, "Assist");
        // ShowButton later changes the preferred width of this same element, so it must stay on
        // the box's node.
        well.Add<LayoutElement>(element => element.PreferredHeight = 126);
        return well.Add<UIChatAssistBox>(box =>
        {
            box.assistHomeTeamIcon = well.Picture(null, 20, 26, 64, 75, "Left");
            well.Label("chat_needs_yards", Styles.Heading.Sized(44).Centred(), 96, 18, 320);
            box.assistMatchInfo = well.Label("", Styles.Small.Centred(), 96, 74, 320, colour: Palette.SecondText);
            box.assistAwayTeamIcon = well.Picture(null, 428, 26, 64, 75, "Right");
            box.assistButton = well.Button(ButtonKind.Go, "chat_help", 534, 14, 190, 90).CoversRow(well);
        });
    }

    static void BuildTip(Node row, UIChatItemTip item)
    {
        row.Show(Bubbles.Tip);
        row.Add<HorizontalGroup>(group => (group.Padding, group.Spacing, group.Alignment) = (new Margins(25, 18, 28, 20), 22, new(0, 0.5f)));
        item.icon = row.Picture(null, 0, 0, 88, "Icon");
        // Built beside the icon in the same size; UIChatItemTip.Setup shows one of the two.
        item.bulbIcon = row.Picture(new EnamelPin("info", PinScheme.Gold), 0, 0, 88, "Bulb").Node;
        var texts = row.Child("Texts").Stretchy();
        texts.Add<VerticalGroup>(group => (group.Spacing, group.ExpandWidth) = (4, true));
        var head = texts.Line("Head", 10, new(0, 0.5f));
        item.title = head.Child("Title").Stretchy().Write("", name, Palette.Yellow.Light);
        item.timerIcon = head.Icon("clock", Palette.SecondText, 0, 0, 28).Node;
        item.timeStamp = head.Time();
        item.description = texts.Child("Description").Write("", body, Palette.SecondText);
        item.description.GetTMP().Style = body.Sized(34);
    }

    static void BuildEvent(Node row, UIChatItemEventNotification item)
    {
        const float pictureWidth = 236, height = 206;
        row.Show(Plate.Slab with { Face = new(Palette.Rgb(0x0A2E3A), Palette.Rgb(0x06202A)), Shadow = default });
        var content = item.itemContentHandler = row.Add<UIChatItemEventContentHandler>();
        var stage = row.Plate(new TeamWash(Palette.Blue.Dark) { Corners = 24 }, 12, 12, pictureWidth, height - 24, "Stage");
        // The spotlight is 420 across and the stage 236 by 182, so the mask cuts off what sticks
        // out, with the same corner radius as the plate.
        stage.Add<Mask>().Corner = 24;
        content.spotLightImage = stage.Middle(420, 420, 0, -91, "Spotlight").Show(new Rays(SKColors.White.Fade(0.25f)) { Count = 8 }).Node;
        content.glowImage = stage.Middle(300, 300, name: "Glow").Show(new Glow(Palette.Yellow.Light)).Node;
        content.confettiImage = stage.Fill(name: "Confetti").Show(new Paper(Palette.Yellow.Light, Palette.Chalk, Palette.Orange.Light) { Count = 14 }).Node;
        // An anchor without size: ShowCup puts a copy of the cup below it, and the scale enlarges
        // that copy.
        content.imageAnchor = stage.Middle(0, 0, name: "Cup");
        content.imageAnchor.Rect.Scale = new Vector3(1.7f, 1.7f, 1);
        // Centred by hand: 52 + 132 + 52 gives the stage's width of 236, and 25 + 132 + 25 its
        // height of 182.
        content.playerPic = stage.PlayerPic(52, 25, 132);
        content.teamPic = stage.Picture(null, 55, 18, 126, 147, "Crest");
        content.headerImage = stage.Picture(null, 148, 108, 68, "Badge");

        // The text column starts at 276 and is 712 wide. The title gets 522 of it and ends at 798;
        // the time starts at 808 and ends at 988, 28 short of the row's edge.
        const float left = pictureWidth + 40, width = Width - left - 28;
        content.title = row.Label("", Styles.Title.Sized(68), left, 26, width - 190, name: "Title").Taking("$");
        content.timeStamp = row.Label("", Styles.Small.AtRight(), left + width - 180, 30, 180, colour: Palette.SecondText, name: "Time").Taking("$");
        content.description = row.Label("", Styles.Body.Sized(34), left, 102, width, 90, Palette.SecondText, "Description").Taking("$");
    }

    static Node Line(this Node parent, string nodeName, float spacing, Vector2 alignment)
    {
        var line = parent.Child(nodeName);
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (spacing, alignment));
        return line;
    }

    static Node Stretchy(this Node node) => node.Add<LayoutElement>(element => element.FlexibleWidth = 1).Node;

    /// <summary>The bubble is as wide as its texts, so the digits must not change the width every second.</summary>
    static LocalizedRichText Time(this Node parent, SKColor colour = default) =>
        parent.Child("Time").Write("", Styles.Small with { Tabular = true }, colour == default ? Palette.SecondText : colour).Taking("$");
}
