/*
 * Tests the club chat: who may write, how lines are cleaned, stored and paged, how often help may
 * be asked for, and what bots and the season itself post. Write sends a line as the client,
 * Received collects the lines pushed to it, and Page asks for stored ones. Content unpacks the
 * message that a line carries as bytes in its Extension. Received also empties the client's queue,
 * so what it returns is what has come since the last read.
 */
using Google.Protobuf;
using Gridora.Server;
using Varnu.Teams;
using Match = Gridora.Server.Match;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Server;

public class ChatTests
{
    [Fact]
    public async Task A_new_club_has_days_of_chat_which_is_paged_newest_first_and_survives_a_restart()
    {
        using var test = new TestWorld();
        using var writer = await test.Connect().Login();
        await Write(writer, Text("Still here?"));
        await writer.ReceiveAll();
        // The clock goes back an hour, yet the line written afterwards must sort above the earlier
        // one and have a different time.
        test.Restart(after: TimeSpan.FromHours(-1));
        using var client = await test.Connect().Login(writer.Token);
        await Write(client, Text("Yes!"));

        var lines = new List<ChatMessage>();
        // Each further page starts from the last line received, and an empty page, which the list
        // pattern does not match, ends the loop.
        while (await Page(client, lines.LastOrDefault()?.Id ?? "7") is [_, ..] page)
        {
            Assert.InRange(page.Count, 1, 20);
            lines.AddRange(page);
        }
        Assert.Equal(["Yes!", "Still here?"], lines.Take(2).Select(line => Content(line).Standard.Message));
        Assert.Equal(client.Record.Id, Content(lines[2]).Notification.Join.PlayerId);
        Assert.Distinct(lines.Select(line => line.Id));
        // Wire times sort as plain text, and the sort is stable, so lines with equal times keep
        // their page order.
        Assert.Equal(lines.OrderByDescending(line => line.Datetime, StringComparer.Ordinal), lines);
        Assert.NotEqual(lines[1].Datetime, lines[0].Datetime);
        Assert.True(lines.Count > 40 && Times.FromWire(lines[^1].Datetime) < test.World.Now.AddDays(-2));
    }

    [Fact]
    public async Task Lines_are_cleaned_and_signed_by_the_server_and_need_the_right_to_write()
    {
        using var test = new TestWorld();
        using var captain = await test.Connect().Login();
        using var other = await test.Connect().Login();
        var (ownTeam, captainsLine) = (captain.Team, new ChatMessageExt { Captain = new() { Message = "All in" } });
        // Sent before joining: the line must not reach the club, as the last check confirms from
        // the captain's side.
        await Write(other, Text("Intruder"), ownTeam);
        Assert.Empty(await Page(other, "", ownTeam));
        await other.Send(new() { JoinTeamRequest = new() { TeamId = ownTeam } });
        await other.ReceiveAll();
        // Clears the news of the join, so that the captain's next read has only what the attempts
        // below produce.
        await captain.ReceiveAll();

        // Two of the five get through. The null character turns into a space, and in the last text
        // the emoji takes the 200th and 201st char, so the cut leaves 199 characters instead of
        // half an emoji. The others are a captain's line by someone else, a notification and a
        // blank text.
        ChatMessageExt[] attempts =
            [captainsLine, new() { Notification = new() { CupWinner = new() } }, Text(" \n "), Text("a\0b"), Text(new string('x', 199) + "😀" + new string('x', 10_000))];
        foreach (var attempt in attempts)
            await Write(other, attempt, ownTeam);
        await other.Send(new() { SendChatMessageRequest = new() { TeamId = ownTeam, Message = new() { Extension = ByteString.CopyFrom(0xFF) } } });
        await other.ReceiveAll();
        await Write(captain, captainsLine);

        var lines = await Received(captain);
        Assert.Equal([Text("a b"), Text(new string('x', 199)), captainsLine], lines.Select(Content));
        Assert.Equal([other.Record.Id, other.Record.Id, captain.Record.Id], lines.Select(line => line.SenderId));
        Assert.DoesNotContain(await Page(captain, ""), line => Content(line).Standard?.Message == "Intruder");
    }

    [Fact]
    public async Task Help_needs_a_permission_comes_within_ten_seconds_and_is_limited_to_once_a_minute()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        test.Advance(TimeSpan.FromSeconds(130));
        // Looks the match up without entering World.Do itself, so callers have to be inside it.
        Match Today() => test.World.Records.Get<Match>(test.World.Records.Get<Club>(client.Team).Match!);
        var help = test.World.Do(() =>
        {
            // No bot takes an ordinary turn in this play any more, so further yards are help.
            Today().Plays[0].NextRun = int.MaxValue;
            return new ChatMessageExt { Assistance = new() { MatchId = Today().Id, ActionId = Today().Plays[0].Id } };
        });
        uint Yards() => test.World.Do(() => Today().Plays[0].Of(home: Today().Fixture.Home == client.Team).Yards);
        // MatchId carries the club's id in this request. A positive answer is also what permits
        // the line: the same help sent before it is not posted.
        async Task<bool> MayAsk() => (await client.Ask(
            new() { GetRateLimiterChatMessageRequest = new() { Type = RateLimiterType.MsgAssistance, MatchId = client.Team } },
            answer => answer.GetRateLimiterChatMessageResponse)).Enabled;

        var before = Yards();
        await Write(client, help);
        Assert.DoesNotContain(await Received(client), line => line.SenderId == client.Record.Id);
        Assert.True(await MayAsk());
        await Write(client, help);
        // One permission covers one line, so this second copy is not posted.
        await Write(client, help);
        Assert.Single(await Received(client));

        test.Advance(TimeSpan.FromSeconds(10));
        Assert.True(Yards() > before);
        Assert.False(await MayAsk());
        test.Advance(TimeSpan.FromSeconds(50));
        Assert.True(await MayAsk());
    }

    [Fact]
    public async Task Bots_answer_comment_and_ask_for_help_without_flooding_or_repeating()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        string[] texts = ["hi all", "what a match", "what's the score?", "I like turtles", "are you real?", "Why though?"];
        var (lines, answered) = (new List<ChatMessage>(), 0);
        for (var minute = 0; minute < 30; minute++)
        {
            test.Advance(TimeSpan.FromSeconds(40));
            lines.AddRange(await Received(client));
            await Write(client, Text(texts[minute % texts.Length]));
            // Drops the echo of the client's own line, which would otherwise be counted as an
            // answer.
            await client.ReceiveAll();
            test.Advance(TimeSpan.FromSeconds(20));
            var replies = await Received(client);
            // Counts rounds, not lines: several standard replies within the 20 seconds still add
            // one.
            answered += replies.Exists(line => Content(line).Standard != null) ? 1 : 0;
            lines.AddRange(replies);
        }

        var byBots = lines.FindAll(line => line.SenderId != "");
        var said = byBots.Select(line => Content(line).Standard?.Message).OfType<string>().ToList();
        Assert.InRange(answered, 20, 30);
        Assert.InRange(byBots.Count, 40, 90);
        Assert.Distinct(said);
        Assert.Contains(byBots, line => Content(line).Assistance != null);
        test.World.Do(() =>
        {
            Assert.All(byBots, line => Assert.True(BotHours.IsAwake(test.World.Records.Get<ServerPlayer>(line.SenderId), Times.FromWire(line.Datetime))));
            var scores = test.World.Records.Get<Club>(client.Team).Results.Select(test.World.Records.Get<Match>)
                .SelectMany(match => Enumerable.Range(1, Match.PlayCount).Select(plays =>
                {
                    // The comparison runs from left to right: whether the club won the play is
                    // compared with own. For a club playing away, HomeWon false gives true, so the
                    // points count as its own.
                    long Points(bool own) => match.Plays.Take(plays).Where(play => play.Outcome!.HomeWon == (match.Fixture.Home == client.Team) == own).Sum(play => play.Outcome!.Points);
                    return $"{Points(own: true)}-{Points(own: false)}";
                }))
                .Where(score => score != "0-0").ToList();
            Assert.Contains(said, text => scores.Any(text.Contains));
        });
    }

    [Fact]
    public void There_are_150_different_lines_and_each_topic_has_some()
    {
        Assert.True(BotLines.ByTopic.Values.SelectMany(lines => lines).Distinct().Count() >= 150);
        // GetValues returns the topics in ascending order, so the keys are sorted before the
        // comparison.
        Assert.Equal(Enum.GetValues<Topic>(), BotLines.ByTopic.Keys.Order());
    }

    [Fact]
    public void A_season_posts_kick_offs_cup_results_and_the_title()
    {
        using var test = new TestWorld(day: TimeSpan.FromSeconds(30));
        var world = test.World;
        // Only clubs with a human member have a chat.
        var clubs = world.Do(() => world.Records.Where<Club>(club => club.Division <= 2).Select(club =>
        {
            club.Members.Add(world.Records.Add(new ServerPlayer { Id = world.Random.NextId(), ClubId = club.Id }).Id);
            return club.Id;
        }).ToList());
        test.Advance(TimeSpan.FromSeconds(30 * Season.Calendar.Length + 3));

        var kinds = world.Do(() => world.Records.All<ChatLine>().Select(line => Content(line.Message).Notification?.MessageCase.ToString() ?? "").ToList());
        int Count(string kind) => kinds.Count(other => other == kind);
        // With 20 clubs in the two divisions, this expects 20 × 9 + 2 × 16 = 212 kick-off lines.
        Assert.Equal((clubs.Count * 9 + 2 * 16, 1, 15, 2), (Count("MatchStart"), Count("CupWinner"), Count("CupLost"), Count("LeagueWinner")));
    }

    static ChatMessageExt Text(string text) => new() { Standard = new() { Message = text } };

    static ChatMessageExt Content(ChatMessage line) => ChatMessageExt.Parser.ParseFrom(line.Extension);

    /// <summary>
    /// The line claims a false sender, so that the tests can see the server put in the real one.
    /// </summary>
    static Task Write(TestClient client, ChatMessageExt content, string? team = null) => client.Send(new()
    {
        SendChatMessageRequest = new() { TeamId = team ?? client.Team, Message = new() { SenderId = "forged", Extension = content.ToByteString() } },
    });

    static async Task<List<ChatMessage>> Received(TestClient client) =>
        [.. (await client.ReceiveAll()).Select(message => message.TeamEvent?.NewChatMessage?.Message).OfType<ChatMessage>()];

    static async Task<List<ChatMessage>> Page(TestClient client, string cursor, string? team = null) =>
        [.. await client.Ask(new() { GetChatMessagesRequest = new() { TeamId = team ?? client.Team, LastChatMessage = cursor } },
            answer => answer.TeamResponse?.Success?.Messages)];
}
