/*
 * Drives the club chat through a simulated host and compares the rows on screen with the messages
 * delivered to the game. The constructor puts the player into a team before a test body runs. Open
 * then shows the page, delivers a page of history and lets frames pass; Page and Live deliver
 * more, and the assertions read the list's data or the components of its visible rows. The chat
 * field is null until Open has run, so List and Rows can't be used before that.
 */
using System.Numerics;
using Gridora.Chat;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.Chat.FakeChat;

namespace Gridora.Tests.Chat;

public sealed class ChatViewTest : UiTest
{
    ChatHandler chat = null!;

    public ChatViewTest() => JoinTeam();

    ChatListAdapter List => chat.listAdapter;

    /// <summary>
    /// A row that is not a ChatData, or has no id, reads as "separator", so tests can compare the
    /// whole list as strings.
    /// </summary>
    List<string> Rows => [.. List.Data!.Select(row => (row as ChatData)?.MessageId ?? "separator")];

    [Fact]
    public void A_request_for_help_in_a_finished_match_shows_the_crests_with_their_letters()
    {
        // Result dates the match 100 seconds back with a length of 60, so it is already over when
        // the request for help arrives.
        Player.FakeServer.Matches(Competitions.FakeSeason.Result("over"));
        Open([Line("help", -5, new() { Assistance = new() { MatchId = "over", ExtraContent = "sp_TeamLogo_03;sp_TeamLogo_09" } })]);

        var box = List.Node.AllBelow<UIChatAssistBox>().Single(found => found.assistMatchInfo.localizationId == "chat_matchended");
        Assert.Equal(["A", "H"], new[] { box.assistHomeTeamIcon, box.assistAwayTeamIcon }.Select(icon => ((Gridora.Ui.Look.Crest)icon.Sprite!.Picture).Letter));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Older_lines_are_inserted_above_the_line_being_read_without_the_tips_among_them(bool usesWheel)
    {
        Open(Texts(21, 20));
        // A tip that came in with the older page would be an extra row and fail the comparison of
        // Rows below.
        Manager.LocalChatMessages.Add(new ChatDataReceivedTip("tip_auto", "77", "2001-01-01T00:00:00Z", "", "tip_header", ""));
        List.Position = 1;
        if (usesWheel)
            Host.Wheel(new(270, 600), 1);
        else
            Host.Drag(new(270, 600), new(270, 500));
        var before = Rows;
        Page(Texts(1, 20));
        Host.Steps(30);

        Assert.Equal([.. Texts(1, 20).Select(line => line.Id), .. before], Rows);
        // Twenty rows go in above "m21", which moves it from index 0 to index 20; it must still be
        // the first one visible.
        Assert.Equal("m21", Rows[List.VisibleRows[0].ItemIndex]);
        Assert.True(chat.scrollToNewMessage.Node.Active);
    }

    [Fact]
    public void A_new_line_is_followed_only_from_the_end_and_gets_a_separator_only_while_the_page_is_hidden()
    {
        Open(Texts(1, 30));
        Live(Said("followed", -3));
        Assert.True(List.IsLastRowVisible);
        // Position 1 is the top of the list, away from the newest line, so the next line must not
        // move the view: row 0 stays visible.
        List.Position = 1;
        Live(Said("unseen", -2));
        Assert.Equal(0, List.VisibleRows[0].ItemIndex);
        Host.Tap(chat.scrollToNewMessage.Node);
        Host.Steps(30);
        Assert.Equal((true, false), (List.IsLastRowVisible, chat.scrollToNewMessage.Node.Active));

        // Opening another page hides the chat. The separator goes in before the first line that
        // arrives meanwhile, and the second line adds no other.
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(30);
        Live(Said("new", 0));
        Live(Said("newer", 1));
        Assert.Equal(["followed", "unseen", "separator", "new", "newer"], Rows[30..]);
        // Showing the chat again and leaving it counts the lines as seen, which takes the
        // separator away.
        Open([]);
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(30);
        Assert.DoesNotContain("separator", Rows);
    }

    [Theory, InlineData(0), InlineData(2)]
    public void A_history_that_ended_before_the_view_existed_is_shown_and_continued(int lines)
    {
        // Page comes before Open here, so the history arrives while no view is listening; the view
        // has to fetch it from what the game has stored. The case of 0 covers an empty history.
        Page(Texts(1, lines));
        Open([]);
        Live(Said("live", 0));
        Assert.Equal([.. Texts(1, lines).Select(line => line.Id), "live"], Rows);
    }

    [Fact]
    public void Lines_missed_in_the_background_are_appended()
    {
        Open(Texts(1, 20));
        Host.Pause();
        Host.Resume();
        // The page holds "m3" to "m22". Eighteen of these are already shown, so just "m21" and
        // "m22" may be added, without duplicates. A separator is allowed and filtered out.
        Page(Texts(3, 20));
        Assert.Equal(Texts(1, 22).Select(line => line.Id), Rows.Where(id => id != "separator"));
    }

    [Fact]
    public void Hostile_text_stays_inside_its_row()
    {
        string[] texts =
        [
            new('W', 10_000), "<size=500><color=#00000000><b>x", "<sprite=99999999999999999999><", string.Concat(Enumerable.Repeat("a\n\r\0\u2028", 20)),
            "abc \u202Eمرحبا 123 \u2067שלום Okoro", string.Concat(Enumerable.Repeat("😀", 400)),
        ];
        Open(Texts(1, 1));
        foreach (var text in texts)
        {
            Live(Said(text, 0, text));
            Host.Steps(2);
            var row = List.VisibleRows[^1].Root;
            var label = row.Get<UIChatItemContentHandler>()!.description.GetTMP();
            // The row must be at least as high as its text needs, so nothing spills over. Texts of
            // up to 200 characters may take 200 units, which also holds the size tag and the 100
            // characters of line breaks in check; longer ones may fill the viewport.
            Assert.InRange(row.Rect.Height, label.PreferredSize(label.Rect.Width).Y, text.Length > 200 ? List.ViewportSize : 200);
            Assert.InRange(label.Layout.Lines.Max(line => line.Width), 1, 800);
        }
    }

    [Fact]
    public void A_captains_own_broadcast_is_marked_as_one()
    {
        // In the fake team the captain is Marisol, so the mark on Juno's line must come from the
        // captain content of the message.
        Open([Line("all", 0, new() { Captain = new() { Message = "To the plays!" } }, Juno)]);
        Assert.True(List.VisibleRows[^1].Root.Get<UIChatItemContentHandler>()!.broadcastIconGo.Active);
    }

    [Fact]
    public void A_new_nickname_appears_on_the_players_own_lines()
    {
        // The line is on screen before the name changes, so its existing row has to be updated.
        Open([Said("own", 0, sender: Juno)]);
        Player.FakeServer.Send<ChangeNicknameMessage>(
            new() { UpdateNickNameResponse = new() { NickName = "Zed", Result = UpdateNicknameResponse.Types.Result.Success } });
        Assert.Equal("Zed", List.VisibleRows[^1].Root.Get<UIChatItemContentHandler>()!.playerName.label.text.Text);
    }

    [Fact]
    public void A_line_typed_without_a_connection_stays_in_the_field()
    {
        Open(Texts(1, 1));
        Host.Tap(chat.inputHandler.inputField.Node);
        Host.Type("Anyone?");
        Host.Press(Key.Enter);
        Assert.Equal(("Anyone?", 1, true), (chat.inputHandler.inputField.Text, Rows.Count, List.DragEnabled));
    }

    [Theory]
    [InlineData(true, 30, 600)]
    [InlineData(true, 1, 0)]
    [InlineData(false, 30, 600)]
    public void The_chat_stays_above_a_screen_keyboard_and_anticipates_it_the_second_time(bool moves, int lines, float lift)
    {
        // The reported 300 pixels lift the input row by 300 on the screen and the list by 600 in
        // its own units. When the chat moves, the list keeps its height; otherwise its top stays
        // and it loses those 600. A single line leaves enough room, so that list stays where it
        // is.
        ScreenKeyboard.IsAvailable = true;
        Databases.GetSetting<UISettings>().MoveChatWithKeyboard = moves;
        Open(Texts(1, lines));
        var (field, height) = (chat.inputHandler.inputField, List.ViewportSize);
        Vector2 Bottoms() => new(MathF.Round(List.Rect.OffsetMin.Y - 160), MathF.Round(chat.inputHandler.Rect.ToScreen(default).Y));
        void After(Action edit, int? reported)
        {
            edit();
            Host.Steps(12);
            if (reported is { } pixels)
                ScreenKeyboard.ReportHeight(pixels);
            Host.Steps(20);
        }

        After(field.Edit, 300);
        Assert.Equal((new Vector2(lift, 300), moves ? height : height - lift), (Bottoms(), MathF.Round(List.ViewportSize)));
        Assert.Equal((true, false), (List.IsLastRowVisible, List.DragEnabled));
        After(field.Leave, 0);
        Assert.Equal((Vector2.Zero, true), (Bottoms(), List.DragEnabled));
        // No height is reported this time, so the chat can reach the same place only with the
        // height remembered from the first time.
        After(field.Edit, null);
        Assert.Equal(new Vector2(lift, 300), Bottoms());
    }

    void Open(IEnumerable<Varnu.Teams.ChatMessage> lines)
    {
        chat = ClubChat.Open();
        Page(lines);
        Host.Steps(30);
    }
}
