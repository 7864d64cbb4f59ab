/*
 * Lets tests open the chat without the rest of the club page. Open shows the page and returns the
 * handler that the layout created; showing prepares the chat, and hiding stops its routines and
 * takes the separator away.
 */
using Gridora.Chat;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Chat;

/// <summary>Hosts the chat view as the club page does, without anything else.</summary>
sealed class ChatOnlyPage : UIPage
{
    /// <summary>
    /// Empty until the layout is built, which must have happened by the time the page starts to
    /// show and Open reads it.
    /// </summary>
    public ChatHandler chatHandler = null!;

    public ChatOnlyPage() => OverrideDisplayMode = DisplayMode.Canvas;

    public override BaseState MacroState => new ClubState();

    public override bool HasHeader => false;

    public override bool HasFooter => false;

    public static ChatHandler Open()
    {
        UIWrapper.OpenPage<ChatOnlyPage>();
        return ((ChatOnlyPage)UIWrapper.CurrentPage!).chatHandler;
    }

    protected override void OnShowStart()
    {
        chatHandler.ChatMessagesInit();
        chatHandler.OnChatShow();
    }

    protected override void OnHideEnd()
    {
        chatHandler.StopChatRoutines();
        chatHandler.RemoveSeparator();
    }

    sealed class Layout : ScreenLayout<ChatOnlyPage>
    {
        protected override void Build(Node root, ChatOnlyPage page)
        {
            root.Fill(name: "Ground").Show(new PageGround());
            page.chatHandler = root.Column().AddChat(top: 0);
        }
    }
}
