/*
 * Feeds server messages to the chat manager and checks which lines it holds, which events it
 * raises and where its read marker stands. Page delivers a page of history, while Said, Notice and
 * Line build single messages; the static import of FakeChat supplies these and the manager. The
 * numbers given with messages are times relative to now, so -60 lies before -40. The constructor
 * joins a team first, as every test here starts from a member's chat.
 */
using Google.Protobuf;
using Gridora.Chat;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Varnu.Teams;
using static Gridora.Tests.Chat.FakeChat;

namespace Gridora.Tests.Chat;

public sealed class ChatManagerTest : UiTest
{
    public ChatManagerTest() => JoinTeam();

    /// <summary>
    /// Read anew from the manager at each use, so it reflects the lines held at that moment.
    /// </summary>
    static IEnumerable<string> Ids => Manager.LocalChatMessages.Select(line => line.MessageId);

    /// <summary>
    /// Names match in any case and take the spelling of the list, and the player's own is bold as
    /// well. Within "bobsleigh" the name is respelled but not marked. "color" must not be found
    /// again inside the inserted tags, and the one-letter name stays unmarked. Line breaks and NUL
    /// become spaces, and a word joiner after "&lt;" keeps typed markup from being read as a tag.
    /// </summary>
    [Theory]
    [InlineData("go bob, go ANN!", "go <color=#C>Bob</color>, go <b><color=#C>Ann</color></b>!")]
    [InlineData("bobsleigh for anna", "Bobsleigh for <color=#C>Anna</color>")]
    [InlineData("color Bob", "<color=#C>color</color> <color=#C>Bob</color>")]
    [InlineData("a\nb\0<size=500>c", "a b <\u2060size=500>c")]
    public void Names_are_marked_and_typed_markup_is_not(string text, string expected) =>
        Assert.Equal(expected, ChatText.Format(text, ["Bob", "Ann", "Anna", "color", "a"], "Ann", "C"));

    [Fact]
    public void Messages_decode_by_sender_and_unreadable_ones_are_dropped()
    {
        var help = new ChatDataSentAssistance("", "", "", Juno, new("league", "match", "play", "left", "right"));
        Page(
            Said("text", -9, "  hi "),
            ChatManager.ChatMessageEncode(help),
            Notice("kick", -7, new() { Kick = new() { PlayerId = Juno } }),
            Notice("title", -6, new() { LeagueWinner = new() { Division = 3 } }),
            Line("empty", -5, new()),
            new ChatMessage { Id = "damaged", Extension = ByteString.CopyFrom(0xFF) });

        Assert.Collection(Manager.LocalChatMessages,
            line => Assert.Equal("hi", Assert.IsType<ChatDataReceivedStandard>(line).MessageContent),
            line => Assert.Equal("1", Assert.IsType<ChatDataSentNotification>(line).SpriteId),
            line => Assert.Equal("main_league_1", Assert.IsType<ChatDataEventNotification>(line).SpriteId),
            line => Assert.Equal(help.AssistanceData, Assert.IsType<ChatDataSentAssistance>(line).AssistanceData));
    }

    [Fact]
    public void A_page_adds_only_new_lines_with_their_welcome_cards_and_an_empty_page_ends_the_history()
    {
        Databases.GetSetting<GenericSettings>().EnableWelcomeNotification = true;
        var counts = new List<int>();
        Manager.OnGetChatMessage += (_, count) => counts.Add(count);
        var join = Notice("join", -20_000, new() { Join = new() { PlayerId = Okoro } });
        // Brings m2 and m3. The next page repeats m2, so it adds only m1, the join line and its
        // welcome card, which shares the id "join": a count of 3.
        Page(Texts(2, 2));
        Page([join, .. Texts(1, 2)]);
        // A page of known lines adds nothing but does not end the history; only the empty page
        // after it does.
        Page(join);
        Assert.True(Manager.CanRequestMoreMessages);
        Page();

        Assert.Equal(["join", "join", "m1", "m2", "m3"], Ids);
        Assert.IsType<ChatDataEventNotification>(Manager.LocalChatMessages[1]);
        Assert.Equal([2, 3, 0], counts);
        Assert.False(Manager.CanRequestMoreMessages);
    }

    [Fact]
    public void History_can_stop_at_the_time_of_joining()
    {
        Databases.GetSetting<GenericSettings>().FilterChatHistoryByJoin = true;
        var player = FakeServer.Juno;
        player.Profile.Fields["last_joined"] = FakeServer.Text(FakeSeason.At(-50));
        // The constructor's session knew nothing of this joining time, so a new one has to carry
        // it.
        FakeServer.Session(player);
        Page(Said("before", -60), Said("after", -40));

        Assert.Equal(["after"], Ids);
        // The line at -60 predates the joining at -50, so older pages could hold nothing to show.
        Assert.False(Manager.CanRequestMoreMessages);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Joining_another_team_wipes_lines_and_read_marker_once(bool wasKickedWhileAway)
    {
        Page(Texts(1, 3));
        Manager.UpdateLastReadMessageTimestamp(Manager.LocalChatMessages);
        if (wasKickedWhileAway)
            FakeSeason.Session("");
        var wipes = 0;
        // Counts wipes from here on, so that joining is seen to cause exactly one.
        Manager.OnWipeChatMessages += () => wipes++;
        Assert.True(Manager.TryGetLastReadMessageTimestamp(out _));

        FakeSeason.Joined(FakeSeason.Team(FakeSeason.Other));
        Assert.Equal((1, 0, false), (wipes, Ids.Count(), Manager.TryGetLastReadMessageTimestamp(out _)));
    }

    [Fact]
    public void A_permission_releases_the_oldest_help_request_and_a_refusal_drops_the_rest()
    {
        var events = new List<string>();
        Manager.OnSendAssistRequest += line => events.Add(line.MessageContent);
        Manager.OnSendAssistDenied += () => events.Add("denied");
        // The request without a team is not queued, so "first" is the oldest one waiting.
        foreach (var (team, text) in new[] { ("", "no team"), (FakeSeason.Own, "first"), (FakeSeason.Own, "second") })
            Manager.SendChatRateLimiterRequest(team, new(text, "", "", Juno, default));

        // The answer of type 0 changes nothing. The first permission releases "first", the refusal
        // drops "second", and the last permission then finds nothing to release.
        foreach (var (type, enabled) in new[] { (0, false), (3, true), (3, false), (3, true) })
            FakeServer.Send<ChatRateLimiterMessage>(new() { GetRateLimiterChatMessageResponse = new() { Type = (RateLimiterType)type, Enabled = enabled } });
        Assert.Equal(["first", "denied"], events);
    }
}
