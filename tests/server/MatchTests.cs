/*
 * Plays matches on a clock that the tests move by hand, and checks what clients are told and what
 * the server keeps. A typical test logs in, picks the club's next match, subscribes to it,
 * advances the time, and then reads the pushed messages or asks again. Server records are read and
 * changed inside World.Do, while the rest goes through client requests. Where updates of single
 * plays are expected, the subscription has to come before the time moves. Some tests restart the
 * server in between and log in again with the old token.
 */
using Gridora.Server;
using Varnu.Tournaments;
using Kind = Gridora.GetUncollectedRewardsRequest.Types.Type;
using Wire = Varnu.Tournaments;

namespace Gridora.Tests.Server;

public class MatchTests
{
    [Fact]
    public async Task A_match_is_announced_goes_live_and_ends_play_by_play()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var match = NextMatch(test, client);
        var start = DateTimeOffset.Parse(match.Schedule.Time);
        Assert.True(start > test.World.Now);

        var plays = (await Follow(client, match.Id)).Actions;
        Assert.Equal(11, plays.Count);
        Assert.All(plays.Index(), play =>
        {
            var schedule = play.Item.Schedule;
            // Plays begin 32 seconds apart and last 27, which leaves 5 seconds between them. The
            // play at index 2 begins 64 seconds after the start and ends at 91, and the next
            // begins at 96.
            Assert.Equal((start.AddSeconds(play.Index * 32), 27u), (DateTimeOffset.Parse(schedule.Time), schedule.DurationInSeconds));
            Assert.All(new[] { play.Item.Team1, play.Item.Team2 }, side => Assert.Equal(3, side.Players.Count(player => player.IsOwner)));
            // A sleeping owner would stand in the field's front row without a yard.
            var owners = play.Item.Team1.Players.Concat(play.Item.Team2.Players).Where(player => player.IsOwner);
            // The records are read inside World.Do. Human owners are filtered out, since the
            // waking hours apply to bots, and the hour tested is that of the play, not the
            // present.
            test.World.Do(() => Assert.All(
                owners.Select(owner => test.World.Records.Get<Gridora.Server.Player>(owner.Id)).Where(owner => owner.IsBot),
                bot => Assert.True(BotHours.IsAwake(bot, DateTimeOffset.Parse(schedule.Time)))));
        });

        var ended = new List<string>();
        // Sums the point updates by play id, to be compared with the final points when the play's
        // result arrives.
        var yards = new Dictionary<string, uint>();
        var (home, away) = (0u, 0u);
        // Goes on until there are as many results as plays. Steps of one second let the time check
        // below notice a result that comes too early.
        while (ended.Count < plays.Count)
        {
            test.Advance(TimeSpan.FromSeconds(1));
            foreach (var message in await client.ReceiveAll())
            {
                if (message.ActionEvent?.PointsUpdate is { } points)
                    yards[points.ActionId] = yards.GetValueOrDefault(points.ActionId) + points.PlayerDeltaPoints;
                if (message.ActionEvent?.ResultUpdate is { ActionDeltaScore: var result } update)
                {
                    // Has to be added before the schedule is looked up below, where ended.Count -
                    // 1 is taken as the index of this play. That holds if results come in the
                    // order of the plays, which is asserted after the loop.
                    ended.Add(update.ActionId);
                    (home, away) = (home + result.Team1Score, away + result.Team2Score);
                    // The indexer throws if no points came before the result, so this also checks
                    // that the updates arrive first. The deltas of both teams together must give
                    // the final points.
                    Assert.Equal(yards[update.ActionId], result.Team1FinalPoints + result.Team2FinalPoints);
                    Assert.NotEqual(ActionResult.PlayNarrationOneofCase.None, result.PlayNarrationCase);
                    // The client's countdown must have ended.
                    var schedule = plays[ended.Count - 1].Schedule;
                    Assert.True(test.World.Now > DateTimeOffset.Parse(schedule.Time).AddSeconds(schedule.DurationInSeconds));
                }
                // Eleven leads for eleven plays means that a play counts for exactly one team,
                // with no ties left out.
                if (message.TeamEvent?.MatchProceedingUpdate is { } leads)
                    Assert.Equal(11u, leads.Team1InTheLead + leads.Team2InTheLead);
                // Compared with the totals summed so far, so the final score must come after the
                // last play's result.
                if (message.TeamEvent?.MatchUpdate is { } final)
                    Assert.Equal((match.Id, home, away), (final.MatchId, final.Team1Score, final.Team2Score));
            }
        }
        Assert.Equal(plays.Select(play => play.Id), ended);

        // The match just played is expected first in the list, now with a settled score.
        var settled = Matches(test, client)[0];
        Assert.Equal((match.Id, home, away), (settled.Id, settled.Score.Team1Score, settled.Score.Team2Score));
    }

    [Fact]
    public async Task The_end_of_a_day_is_sent_in_the_order_the_client_needs()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        test.Advance(TimeSpan.FromMinutes(8));
        // Empties the queue just before the end of the day, so that what is received after the
        // next second belongs to the end itself.
        await client.ReceiveAll();

        test.Advance(TimeSpan.FromSeconds(1));

        // Names a message by its team event, else by its league event, else by the message's own
        // kind.
        var received = (await client.ReceiveAll())
            .Select(message => message.TeamEvent?.EventCase.ToString() ?? message.LeagueEvent?.EventCase.ToString() ?? $"{message.MsgCase}")
            .ToList();
        // Drops what comes before MatchUpdate, stops at the first kind that starts with "Player",
        // and merges repeats into their first occurrence. The kinds A, A, B, A would thus count as
        // A, B, so this checks in which order the kinds first appear.
        Assert.Equal(
            ["MatchUpdate", "MatchEnded", "RanksUpdated", "NewRewardUpdate", "DayPassedUpdate", "LeagueUpdate", "ScoreboardRegistered"],
            received.SkipWhile(kind => kind != "MatchUpdate").TakeWhile(kind => !kind.StartsWith("Player")).Distinct());
    }

    [Fact]
    public async Task The_pay_for_a_match_can_be_collected_once_and_only_by_its_player()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        // 8.1 minutes are 486 seconds, a few seconds past the end of the day, when the pay is in
        // the box.
        test.Advance(TimeSpan.FromMinutes(8.1));
        var box = await client.Ask(new() { GetUncollectedRewardRequest = new() }, answer => answer.GetUncollectedRewardsResponse);
        var reward = box.Rewards.Single();

        var collect = new FromClient { CollectRewardRequest = new() { RewardId = reward.Id } };
        using var another = await test.Connect().Login();
        // The stranger tries before the owner collects. Afterwards the failure could just as well
        // mean that the reward was gone.
        var byAnother = await another.Ask(collect, answer => answer.CollectRewardResponse);
        var first = await client.Ask(collect, answer => answer.CollectRewardResponse);
        var second = await client.Ask(collect, answer => answer.CollectRewardResponse);

        Assert.Equal(CollectRewardResponse.Types.Result.Failure, byAnother.Result);
        // The wallet updates must match the reward line by line, in the same order.
        Assert.Equal(
            reward.Match.Rewards.Select(line => (int)line.Resource.Amount),
            first.WalletUpdates.Updates.Select(update => update.DeltaAmount));
        Assert.Equal(CollectRewardResponse.Types.Result.Failure, second.Result);
    }

    [Fact]
    public async Task A_season_pays_human_members_for_league_cup_and_career()
    {
        // A match day is cut to one minute, so that the loop below can run through the whole
        // season calendar.
        using var test = new TestWorld(Path.Combine(AppContext.BaseDirectory, "content", "configuration"), day: TimeSpan.FromMinutes(1));
        using var client = await test.Connect().Login();
        for (var day = 0; day < Season.Calendar.Length; day++)
        {
            test.Advance(test.World.Options.MatchDay);
            await client.ReceiveAll();
        }
        // The season's rewards are asked for after a little extra time beyond the last day.
        test.Advance(TimeSpan.FromSeconds(2));

        async Task<List<Reward>> Box(Kind kind) => [.. (await client.Ask(
            new() { GetUncollectedRewardRequest = new() { FilterBy = kind } }, answer => answer.GetUncollectedRewardsResponse)).Rewards];
        var league = (await Box(Kind.League)).Single().League;
        // The club is expected to have played the season in division 10. The next line checks that
        // the division named in the reward is the one the club is in now.
        Assert.Equal((10u, client.Team), (league.Division.From, league.Team.Id));
        Assert.Equal(league.Division.To, (await client.Club()).Division);
        Assert.Equal("energy", league.Rewards[1].ProductId);
        var careers = await Box(Kind.Career);
        Assert.Contains(careers, reward => reward.Career.League == "main_league" && reward.Career.Position == league.Position);
        var cup = careers.Single(reward => reward.Career.League == "gridora_cup").Career;
        var rounds = await Box(Kind.Cup);
        // The number of cup rewards follows from the final place: none for 16, one for 8, three
        // for 4 or 3, and four for what remains, such as 2 or 1.
        Assert.Equal(cup.Position switch { 16 => 0, 8 => 1, 4 or 3 => 3, _ => 4 }, rounds.Count);
        var matches = await Box(Kind.Match);
        // A cup reward comes on top of the pay for the same match and does not replace it.
        Assert.All(rounds, round => Assert.Contains(matches, match => match.Match.Match.Id == round.Cup.MatchId));
    }

    [Fact]
    public async Task Watching_the_own_match_live_is_rewarded_once()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var match = NextMatch(test, client).Id;
        // Collected is also true while there is nothing to collect yet: the first check expects
        // the reward to be closed before the match is live. False therefore means that it can be
        // taken now.
        async Task<bool> IsOpen() => !(await client.Ask(new() { GetUncollectedLiveRewardRequest = new() { MatchId = match } },
            answer => answer.GetUncollectedLiveRewardResponse)).Collected;
        async Task<string> Collect() => (await client.Ask(
            new() { CollectLiveRewardRequest = new() { MatchId = match } }, answer => answer.CollectRewardResponse)).Result.ToString();

        Assert.False(await IsOpen());
        // After three minutes the match is live and the reward opens. Collecting it closes it
        // again, so the second attempt fails.
        test.Advance(TimeSpan.FromMinutes(3));
        Assert.True(await IsOpen());
        Assert.Equal("Success", await Collect());
        Assert.False(await IsOpen());
        Assert.Equal("Failure", await Collect());
    }

    [Theory]
    [InlineData("blocked", 0)]
    [InlineData("field_goal", 3)]
    [InlineData("td_n_2_points", 8)]
    public async Task The_next_play_can_be_made_to_end_as_wanted(string key, uint points)
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var match = NextMatch(test, client);
        await Follow(client, match.Id);

        // Has to be set before the time moves, because the first play to end takes the wanted
        // outcome.
        test.World.Do(() => { test.World.Switches.NextOutcome = key; });
        test.Advance(TimeSpan.FromMinutes(3));

        var result = await client.Next(message => message.ActionEvent?.ResultUpdate?.ActionDeltaScore);
        // Adds up both teams because the test does not know which one attacks. The side without
        // points adds 0, so "td_n_2_points" gives 8 either way.
        Assert.Equal((key, points), (result.ScoringKey, result.Team1Score + result.Team2Score));
        // The picture and the crest belong to whom the narration is about, also if the attack has failed.
        Assert.Equal(result.Passing?.PlayerScorer ?? result.Running?.PlayerScorer ?? result.FieldGoal.PlayerScorer, result.PlayerId);
        // The expected club is read from the player's record, not from the message.
        Assert.Equal(test.World.Do(() => test.World.Records.Get<Gridora.Server.Player>(result.PlayerId).ClubId), result.TeamId);
    }

    [Fact]
    public async Task A_match_goes_on_where_it_was_when_the_server_comes_back()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var match = NextMatch(test, client);
        test.Advance(TimeSpan.FromMinutes(5));
        var before = await Follow(client, match.Id);

        test.Restart(after: TimeSpan.FromSeconds(5));
        using var again = await test.Connect().Login(client.Token);
        var after = await Follow(again, match.Id);

        // Takes the finished plays from the front of the list up to the first without a result.
        var over = before.Actions.TakeWhile(play => play.ActionResult != null).ToList();
        // Guards the comparison below, which would hold trivially for two empty lists.
        Assert.NotEmpty(over);
        // Generated messages compare by content, so results and players of the finished plays must
        // be the same after the restart.
        Assert.Equal(over, after.Actions.Take(over.Count));
        // At least one play must still be scheduled, which shows that the restart did not end the
        // match.
        Assert.Contains(after.Actions, play => play.Schedule != null);
    }

    /// <summary>
    /// After one minute no play has begun, so the match must wait through twelve hours without a
    /// server. After five minutes some plays are over, so it must be finished and not played again.
    /// </summary>
    [Theory]
    [InlineData(1, "waits")]
    [InlineData(5, "is over")]
    public async Task A_match_that_nobody_began_waits_for_the_server_and_one_that_was_played_ends(int minutesSeen, string then)
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var match = NextMatch(test, client);
        test.Advance(TimeSpan.FromMinutes(minutesSeen));

        test.Restart(after: TimeSpan.FromHours(12));
        using var again = await test.Connect().Login(client.Token);
        // Gives the restarted world a moment to settle its matches before they are read.
        test.Advance(TimeSpan.FromSeconds(1));

        var found = Matches(test, again).Single(candidate => candidate.Id == match.Id);
        // A match with a Score is over. Single above also requires that the old match is still
        // visible.
        Assert.Equal(then, found.Score != null ? "is over" : "waits");
        // In both cases the next match must begin one to three minutes from now, not at a time
        // that passed while the server was away.
        Assert.InRange((DateTimeOffset.Parse(NextMatch(test, again).Schedule.Time) - test.World.Now).TotalSeconds, 60, 180);
    }

    [Fact]
    public async Task A_match_of_a_later_day_has_its_plays_and_keeps_their_yards_until_it_is_played()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        // Index 1 skips the next match and takes the one after it.
        var later = Matches(test, client).Where(match => match.Schedule != null).ElementAt(1);
        var fetched = test.World.Do(() => LeagueMessages.Status(test.World, later.Id)).Success.MatchStatus;
        var plays = (await Follow(client, later.Id)).Actions;
        // Reading the status directly and subscribing must give the same plays, even for a match
        // days ahead.
        Assert.Equal(fetched.Actions, plays);
        Assert.Equal((11, later.Schedule.Time), (plays.Count, plays[0].Schedule.Time));
        Assert.NotNull(test.World.Do(() => LeagueMessages.Status(test.World, "no such match")).Failure);

        // Such a large contribution is meant to decide the first play. The end of the test expects
        // this player to score with it, after the match has moved.
        test.World.Do(() => Gridora.Server.Matches.Contribute(test.World, test.World.Records.Get<Gridora.Server.Player>(client.Record.Id), later.Id, plays[0].Id, 5000));
        // The first day ends late, which moves the later match.
        test.Advance(TimeSpan.FromMinutes(7));
        test.Restart(after: TimeSpan.FromHours(1));
        using var again = await test.Connect().Login(client.Token);
        test.Advance(TimeSpan.FromSeconds(1));
        // The plays must move along with their match, so the first one has to lie one to three
        // minutes ahead.
        var moved = (await Follow(again, later.Id)).Actions[0];
        Assert.InRange((DateTimeOffset.Parse(moved.Schedule.Time) - test.World.Now).TotalSeconds, 60, 180);

        test.Advance(TimeSpan.FromMinutes(3));
        var result = await again.Next(message => message.ActionEvent?.ResultUpdate);
        // The play keeps the id it had before the restart, and with it the yards put into it.
        Assert.Equal((plays[0].Id, client.Record.Id, "td_n_2_points"), (result.ActionId, result.ActionDeltaScore.PlayerId, result.ActionDeltaScore.ScoringKey));
    }

    [Fact]
    public async Task A_newcomer_owns_plays_that_have_not_begun_and_gives_them_up_on_leaving()
    {
        using var test = new TestWorld();
        // Time passes before the login, so that the newcomer arrives while the match is being
        // played.
        test.Advance(TimeSpan.FromSeconds(200));
        using var client = await test.Connect().Login();
        var match = NextMatch(test, client);
        // Gives the numbers, counted from 1, of the plays in which the player is an owner on
        // either side.
        static IEnumerable<int> Owned(MatchStatus status, string id) => status.Actions.Index()
            .Where(play => play.Item.Team1.Players.Concat(play.Item.Team2.Players).Any(player => player.IsOwner && player.Id == id))
            .Select(play => play.Index + 1);

        // The third play is running.
        Assert.Equal([5, 7, 9, 11], Owned(await Follow(client, match.Id), client.Record.Id));

        test.World.Do(() => Clubs.Leave(test.World, test.World.Records.Get<Gridora.Server.Player>(client.Record.Id)));
        // Nobody asked for this: the server sends the status again by itself when the owners
        // change. Follow has already taken the answer to the subscription.
        var resent = await client.Next(message => message.SubscribeMatchResponse?.SubscribedMatch.MatchStatus);
        Assert.Empty(Owned(resent, client.Record.Id));
        // The places given up are filled again, so a side still has three owners.
        Assert.All(resent.Actions.SelectMany(play => new[] { play.Team1, play.Team2 }), side => Assert.Equal(3, side.Players.Count(player => player.IsOwner)));
    }

    /// <summary>
    /// Subscribes the client to the match, which also makes the server push its updates from then
    /// on, and returns the status as it is now.
    /// </summary>
    static async Task<MatchStatus> Follow(TestClient client, string match)
    {
        var request = new FromClient { SubscribeMatchRequest = new() { MatchId = match } };
        var followed = await client.Ask(request, answer => answer.SubscribeMatchResponse?.SubscribedMatch);
        Assert.Equal(match, followed.MatchId);
        return followed.MatchStatus;
    }

    /// <summary>
    /// Takes the first match that has a schedule and throws if there is none. A match already
    /// running can be found too, as the newcomer's test relies on.
    /// </summary>
    static Wire.Match NextMatch(TestWorld test, TestClient client) => Matches(test, client).First(match => match.Schedule != null);

    /// <summary>
    /// Lists the matches as the client's club sees them. The checks inside run for every caller:
    /// the leads add up to eleven, and a match has a final or a live score.
    /// </summary>
    static IList<Wire.Match> Matches(TestWorld test, TestClient client)
    {
        var matches = test.World.Do(() => LeagueMessages.VisibleMatches(test.World, client.Team)).Success.VisibleMatches.Matches;
        Assert.All(matches, match => Assert.Equal(11u, match.ProceedingInfo.Team1InTheLead + match.ProceedingInfo.Team2InTheLead));
        Assert.All(matches, match => Assert.True(match.Score != null || match.LiveScore != null));
        return matches;
    }
}
