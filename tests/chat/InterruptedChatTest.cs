/*
 * Checks what becomes of typed lines, older history and displayed times when a running game loses
 * its connection or is paused. The constructor starts a game and opens its chat; the list it gets
 * serves Field, Rows and Pull for the whole test, even after the chat is opened again. Dispose
 * ends the game after each test.
 */
using Gridora.Chat;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Server;
using Gridora.Tests.Session;

namespace Gridora.Tests.Chat;

[Collection("host")]
public sealed class InterruptedChatTest : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor's body, so the game exists by the time
    /// OpenChat needs it.
    /// </summary>
    readonly GameHost game = new();
    readonly ChatListAdapter list;

    public InterruptedChatTest() => list = ChatSession.OpenChat(game);

    string Field => list.Node.Above<ChatHandler>()!.inputHandler.inputField.Text;

    List<ChatData> Rows => [.. list.Data!.OfType<ChatData>()];

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(false, "Who takes play 8?")]
    [InlineData(true, "")]
    public void A_line_lost_with_the_connection_returns_to_the_field(bool hasArrived, string left)
    {
        const string Text = "Who takes play 8?";
        // The same text, sent earlier, does not count as this line.
        game.Type("inputField", Text);
        game.Press(Key.Enter);
        game.Pass(2);
        game.Type("inputField", Text);
        game.BeforeReplies(() =>
        {
            // Pressed before the drop, Enter gets the line to the server and just the reply is
            // lost: the field stays empty and the text is listed twice. Pressed after the drop,
            // the line goes nowhere and returns to the field, leaving the one sent earlier.
            if (hasArrived)
                game.Press(Key.Enter);
            game.DropConnection(losesReplies: hasArrived);
            if (!hasArrived)
                game.Press(Key.Enter);
        });
        game.Pass(10);
        Assert.Equal((left, hasArrived ? 2 : 1), (Field, Rows.Count(line => line.MessageContent == Text)));
    }

    [Fact]
    public void A_lost_line_waits_until_the_field_is_empty()
    {
        game.Type("inputField", "Lost");
        game.BeforeReplies(() =>
        {
            game.CutConnection();
            game.Press(Key.Enter);
            game.Host.Platform.Send(new InputEvent.Typed("Next"));
        });
        game.WaitFor<UIMainPage>();
        // The hidden field must not read the keyboard.
        game.Press(Key.Backspace);
        game.Pass(10);
        Assert.Equal("Next", Field);
        ChatSession.OpenChat(game);
        game.Click("inputField");
        // Sending "Next" empties the field, and that lets the waiting line come back.
        game.Press(Key.Enter);
        Assert.Equal("Lost", Field);
    }

    [Fact]
    public void After_a_short_pause_older_lines_still_load_and_the_times_still_advance()
    {
        game.OnServer(world =>
        {
            // The lines go straight into the server's log; a hundred of them leave both calls of
            // Pull something older to load.
            var club = world.Records.Get<Club>(PlayerData.UserInfo.TeamId);
            for (var i = 0; i < 100; i++)
                ChatLogs.Append(world, world.Records.Get<ChatLog>(club.Id), club.Members[0], ChatRequests.Text($"Line {i}", asCaptain: false), world.Now);
            ChatLogs.Post(world, club, "", new() { Notification = new() { MatchStart = new() { Cup = "main_league", Division = 10 } } });
        });
        game.DropConnection();
        game.Pass(10);
        ChatSession.OpenChat(game);
        Pull();
        game.Minimise();
        game.Pass(3);
        game.Resume();
        Pull();
        game.Click("scrollToNewMessage");
        game.Type("inputField", "Here");
        // Holding the send button must not take the keyboard away from the field, so that typing
        // can go on after "Here" is sent.
        game.Hold("sendMessageButton", () => Assert.True(Input.HasKeyReader));
        game.Type("I am");
        Assert.Equal("I am", Field);
        game.Press(Key.Enter);
        var sent = list.Node.AllBelow<UIChatItemSent>().Last(row => row.IsOn);
        game.Pass(3);
        Assert.Matches("^[23]\\b", sent.itemContentHandler.timeStamp.Text);
        // The passes since the notice was posted add up to 10 + 1 + 3 + 1 + 3 + 67 = 85 seconds,
        // which the card rounds down to one minute.
        game.Pass(67);
        var card = list.Node.AllBelow<UIChatItemEventNotification>().Last();
        Assert.Equal("1 min ago", card.itemContentHandler.timeStamp.GetTMP().Content);
    }

    void Pull()
    {
        // Drags from the oldest end and gives the server a second to answer; no new row within
        // that time fails the test.
        var count = Rows.Count;
        list.Position = 1;
        game.Drag("Chat/List", 0, 700);
        game.Pass(1);
        Assert.True(Rows.Count > count);
    }
}
