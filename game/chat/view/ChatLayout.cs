/*
 * Builds the node tree of the chat and hands its parts to one ChatHandler, which runs them.
 * AddChat needs a column that already has a parent: the bar's background goes into that parent,
 * the rest under one root in the column. AddList fills the handler's fields itself, while
 * AddLoadingPanel and AddInputBar return their component for AddChat to store.
 * ChatHandler.OnCreated uses the list, the drag handler, the input handler and the scroll button,
 * so these fields must be set before it runs.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Chat;

/// <summary>Builds the chat view inside a page.</summary>
public static class ChatLayout
{
    /// <summary>
    /// Shared by the background, the input bar, the list's bottom inset and the corner button, so
    /// that they stay aligned.
    /// </summary>
    const float BarHeight = 160;

    static readonly Plate barGround = new(Palette.Footer, 0) { TopLine = new(3, SKColors.White.Fade(0.16f)) };

    /// <summary>Fills a page's column from <paramref name="top"/> down with the list and the input bar.</summary>
    public static ChatHandler AddChat(this Node column, float top)
    {
        // The bar's background runs to the edges of a wide window.
        var page = column.Parent!;
        // Taking the column's index puts the background before the column among the page's
        // children, so the chat is drawn over it.
        page.AcrossBottom(0, BarHeight, "ChatBar").Show(barGround).Node.SetIndex(column.Index);

        var root = column.Fill(name: "Chat");
        var chat = root.Add<ChatHandler>();
        root.Add<DependantModuleContainer>(container => container.target = chat);
        chat.chatAssistHandler = root.AddModule<ChatAssistHandler>();
        AddList(root.Fill(0, top, 0, BarHeight, "List"), chat);
        chat.loadingPanel = AddLoadingPanel(root.Across(top + 20, 84, "Paging"));

        // Starts 160 + 32 = 192 above the bottom, which leaves a gap of 32 over the input bar.
        var corner = root.AcrossBottom(BarHeight + 32, 96, "Corner");
        corner.Add<RightToLeftMirror>();
        chat.scrollToNewMessage = corner.IconButton(ButtonKind.Chalk, "arrow", 952, 0, corner: 48, name: "Newest");
        chat.scrollToNewMessage.look!.icon!.Sprite = new Icon("arrow", SKColors.White) { Turned = 90 };

        chat.inputHandler = AddInputBar(root, page);
        return chat;
    }

    static void AddList(Node node, ChatHandler chat)
    {
        var list = chat.listAdapter = node.List<ChatListAdapter>(24, new Margins(32, 32, 32, 32));
        chat.dragHandler = node.Add<UIDragHandler>();
        list.Settings.DefaultSize = 150;
        chat.emptyNote = node.EmptyNote("chat", "chat_empty").Node;
        // Rows are built by the type of their data, so a new kind of line needs an entry here.
        list.Rows<ChatDataReceivedStandard>(ChatRows.Received).Rows<ChatDataReceivedCaptain>(ChatRows.Received)
            .Rows<ChatDataReceivedAssistance>(ChatRows.Received).Rows<ChatDataReceivedNotification>(ChatRows.Received)
            .Rows<ChatDataSentStandard>(ChatRows.Sent).Rows<ChatDataSentCaptain>(ChatRows.Sent)
            .Rows<ChatDataSentAssistance>(ChatRows.Sent).Rows<ChatDataSentNotification>(ChatRows.Sent)
            .Rows<ChatDataReceivedTip>(ChatRows.Tip).Rows<ChatDataEventNotification>(ChatRows.Event).Rows<ExtraItemData>(ChatRows.Separator);
    }

    static UILoadingPanel AddLoadingPanel(Node strip)
    {
        var loading = strip.Middle(560, 84).Loading(size: 60);
        // Index 0 puts the ground behind what Loading has already placed in the panel.
        loading.panel!.Fill(name: "Ground").Show(new Plate(Palette.Night.Fade(0.9f), 42)).Node.SetIndex(0);
        loading.description!.GetTMP().Style = Styles.Line.Sized(34).Centred().Fitted();
        return loading;
    }

    static UIChatInputHandler AddInputBar(Node root, Node page)
    {
        var bar = root.AcrossBottom(0, BarHeight, "Input");
        (bar.Rect.Pivot, bar.Rect.Position) = (new Vector2(0.5f, 0), Vector2.Zero);
        bar.Add<NonDrawingGraphic>();
        bar.Add<HorizontalGroup>(group => (group.Padding, group.Spacing, group.Alignment) = (new Margins(32, 0, 32, 0), 26, new(0, 0.5f)));

        var well = bar.Plate(new Well(36), 0, 0, 700, 104, "Well");
        well.Add<LayoutElement>(element => element.FlexibleWidth = 1);
        var input = bar.Add<UIChatInputHandler>();
        // The outline reaches 10 beyond the well on each side, so its corner is 36 + 10 = 46 to
        // stay parallel to the well's.
        input.focusOutline = well.Fill(-10, -10, -10, -10, "Focus").Show(new Plate(default, 46) { Border = new(5, Palette.Yellow.Light) }).Node;
        input.focusOutline.SetActive(false);
        input.placeholder = well.Fill(32, 0, 32, 0, "Placeholder").Write("chat_placeholder", Styles.Line.Sized(38), Palette.QuietText);
        input.inputField = well.Fill(32, 0, 32, 0, "Field").Add<InputField>(field =>
            (field.Style, field.Color, field.Limit) = (Styles.Line.Sized(38), Palette.Chalk, ChatManager.MaxMessageLength));
        // Both buttons are given 0, 0 because the group places the bar's children in the order
        // they were added: well, broadcast, send.
        input.broadcastMessageButton = bar.IconButton(ButtonKind.Quiet, "broadcast", 0, 0, name: "Broadcast");
        input.sendMessageButton = bar.IconButton(ButtonKind.Ok, "send", 0, 0, name: "Send");
        (input.pageRect, input.root, input.inputFieldRect) = (page, root, bar);
        (input.inputFieldBaseMinAnchor, input.inputFieldBaseMaxAnchor) = (bar.Rect.AnchorMin, bar.Rect.AnchorMax);
        bar.Add<RightToLeftMirror>();
        return input;
    }
}
