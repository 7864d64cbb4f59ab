/*
 * Plays seasons in a TestWorld whose days last seconds or minutes, and checks fixtures, tables,
 * cups, rankings, rewards and clock changes. Advance moves the test clock, after which the state
 * is read inside World.Do or through the messages that clients would get. Many steps go five
 * seconds past a day's end, so that the turn of the day is over before the test looks. Played,
 * Divisions and Competitions at the end take the snapshots that are compared before and after.
 */
using Gridora.Server;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;
using NextMatch = Varnu.Tournaments.LeagueInfo.Types.NextMatch;
using Wire = Varnu.Tournaments;

namespace Gridora.Tests.Server;

public class SeasonTests
{
    static readonly TimeSpan matchDay = TimeSpan.FromMinutes(2);

    [Fact]
    public void In_a_league_everybody_meets_everybody_once()
    {
        using var test = new TestWorld(day: matchDay);
        var league = test.World.Do(() => Leagues.Of(test.World, 4));
        // Ten clubs need nine rounds to meet all the others. Each match becomes a pair with the
        // home club first.
        var rounds = Enumerable.Range(1, 9)
            .Select(round => Leagues.Fixtures(league, 1, round).Select(match => new[] { match.Home, match.Away }).ToList()).ToList();

        Assert.All(rounds, round => Assert.Equal(10, round.SelectMany(clubs => clubs).Distinct().Count()));
        // Ten clubs make 10 * 9 / 2 = 45 pairs. Sorting the two ids makes home and away the same
        // pair, so a repeated meeting would lower the count.
        Assert.Equal(45, rounds.SelectMany(round => round).Select(clubs => string.Join(' ', clubs.Order())).Distinct().Count());
        // Writes a club's rounds as letters, such as HHAHAAHAH, in which no three in a row may be
        // alike.
        Assert.All(league.Table, row =>
            Assert.DoesNotMatch("HHH|AAA", string.Concat(rounds.Select(round => round.Any(clubs => clubs[0] == row.ClubId) ? 'H' : 'A'))));
    }

    [Fact]
    public async Task A_season_ends_with_champions_and_new_divisions()
    {
        using var test = new TestWorld(day: matchDay);
        using var client = await test.Connect().Login();
        test.Advance(matchDay * 12);
        // With this lead the last day cannot change the first place.
        test.World.Do(() => { Leagues.Of(test.World, 10).Table.Single(row => row.ClubId == client.Team).Won = 50; });
        // Must be taken before the last day ends, because the step below moves clubs between the
        // divisions.
        var before = Divisions(test);
        await client.ReceiveAll();

        test.Advance(matchDay + TimeSpan.FromSeconds(5));

        var move = await client.Next(message => message.TeamEvent?.DivisionUpdate);
        Assert.Equal((10u, 9u), (move.Old, move.New));
        var after = Divisions(test);
        // The index is one less than the division, so this visits all nine borders between
        // neighbours. Three clubs cross each border in both directions, which keeps the divisions
        // at ten clubs.
        for (var upper = 0; upper < 9; upper++)
        {
            Assert.Equal(3, after[upper].Intersect(before[upper + 1]).Count());
            Assert.Equal(3, after[upper + 1].Intersect(before[upper]).Count());
        }

        // The player may still view the matches of all waiting rewards.
        test.World.Do(() =>
        {
            var rewarded = RewardBox.MatchesOf(test.World.Records.Get<Gridora.Server.Player>(client.Record.Id)).ToList();
            // Some of these matches have already dropped out of the club's own results, so it is
            // the waiting rewards that must keep them in the records.
            Assert.NotEmpty(rewarded.Except(test.World.Records.Get<Club>(client.Team).Results));
            Assert.DoesNotContain(rewarded, id => test.World.Records.Find<Match>(id) == null);
        });

        var league = Competitions(test, client.Team)["main_league"];
        Assert.Equal((9u, 7u), (league.Division, league.Season));
        Assert.All(Competitions(test, client.Team).Values, each => Assert.Equal(each.LeagueName, each.LeagueLogo.Logo));
        // The table belongs to the new season and starts from zero, although the ranks are shown
        // already.
        Assert.All(league.Ranks, row => Assert.Equal(0u, row.MatchesWon + row.MatchesLost + row.MatchesTie));
        var champions = Competitions(test, client.Team)["rankings_world"].LeagueInfo.WorldRanking.ReigningChampions;
        Assert.Equal(6u, champions.Max(champion => champion.Rank_));

        // Whoever played in the new season is paid for it, also if the server was killed before the logout.
        test.World.Do(test.World.Online.Clear);
        test.Advance(matchDay * Season.Calendar.Length);
        // One league reward for each of the two seasons that have ended.
        Assert.Equal(2, test.World.Do(() => test.World.Records.Get<Gridora.Server.Player>(client.Record.Id).Rewards.Count(reward => reward.League != null)));
    }

    [Fact]
    public void A_better_place_never_costs_a_club_the_next_cup()
    {
        using var test = new TestWorld(day: TimeSpan.FromSeconds(30));
        test.Advance(TimeSpan.FromSeconds(30 * Season.Calendar.Length + 5));

        test.World.Do(() =>
        {
            var entrants = test.World.Records.All<Cup>().SelectMany(cup => cup.Entrants).ToHashSet();
            // Five cups of 16 clubs. The set drops duplicates, so 80 also shows that no club is in
            // two cups.
            Assert.Equal(5 * 16, entrants.Count);
            foreach (var division in test.World.Records.All<ClubHistory>().GroupBy(history => history.Seasons[^1].Division))
            {
                // The last entry of Seasons tells in which division and place the club finished
                // the season just ended.
                var qualified = division.Where(history => entrants.Contains(history.Id)).Select(history => history.Seasons[^1].Place).Order();
                // Qualified places must run from 1 without a gap: 1, 2, 3, 5 would mean that the
                // fourth was passed over for the fifth.
                Assert.Equal(Enumerable.Range(1, qualified.Count()), qualified);
            }
        });
    }

    [Fact]
    public void Bots_gain_statistics_from_their_matches()
    {
        using var test = new TestWorld(day: matchDay);
        (long Yards, long Won) Totals() => test.World.Do(() =>
        {
            var bots = test.World.Records.All<Gridora.Server.Player>().Where(player => player.IsBot).ToList();
            // Widened before adding, so that the sum over all bots has room.
            return (bots.Sum(bot => (long)bot.Yards), bots.Sum(bot => (long)bot.GamesWon));
        });

        var before = Totals();
        test.Advance(matchDay + TimeSpan.FromSeconds(5));
        Assert.True(Totals() is var after && after.Yards > before.Yards && after.Won > before.Won);
    }

    /// <summary>
    /// Checks after each day of three seasons what must hold on any day. The upper bound at the end
    /// comes from ten divisions with 45 matches and five cups with 16 (8, 4 and 2, then the final
    /// and the match for third place), which is 530, and from five old matches for each of 100
    /// clubs.
    /// </summary>
    [Fact]
    public void After_many_seasons_everything_still_adds_up()
    {
        using var test = new TestWorld(day: TimeSpan.FromSeconds(40));
        var clubs = Divisions(test).SelectMany(division => division).ToHashSet();
        for (var day = 0; day < Season.Calendar.Length * 3; day++)
        {
            test.Advance(test.World.Options.MatchDay);
            test.World.Do(() =>
            {
                // Counts the league days before the present one, since cup days leave the table
                // alone. On a season's first day this is 0, as are the new tables.
                var rounds = Season.Calendar.Take(Seasons.Now(test.World).Day).Count(played => played.Competition == Competition.League);
                for (var division = 1u; division <= 10; division++)
                {
                    var table = Leagues.Of(test.World, division).Ranked().ToList();
                    Assert.Equal(10, table.Count);
                    Assert.All(table, row => Assert.Equal((uint)rounds, row.Won + row.Lost + row.Tied));
                    Assert.All(table, row => Assert.Equal(division, test.World.Records.Get<Club>(row.ClubId).Division));
                    // Each win is another club's loss and each point scored is taken by an
                    // opponent, so both sums must balance within a division.
                    Assert.Equal(table.Sum(row => row.Won), table.Sum(row => row.Lost));
                    Assert.Equal(table.Sum(row => row.Scored), table.Sum(row => row.Taken));
                    // Two points for a win and one for a tie. The sort is stable, so it changes
                    // nothing if Ranked has the points in order, however it breaks ties.
                    Assert.Equal(table, table.OrderByDescending(row => row.Won * 2 + row.Tied));
                }
                Assert.All(test.World.Records.All<Match>(), match => Assert.InRange(match.HomeLeads, 0, Match.PlayCount));
            });
            // Clubs change divisions but none may vanish, appear or be replaced.
            Assert.Equal(clubs, Divisions(test).SelectMany(division => division).ToHashSet());
        }

        // Not more than a season's matches and five old ones of each club.
        Assert.InRange(test.World.Do(() => test.World.Records.All<Match>().Count()), 0, 530 + 500);
    }

    /// <summary>Jumps in hours, as after system sleep or a clock correction.</summary>
    [Theory]
    [InlineData(12, 0)]
    [InlineData(-0.02, 0)]
    [InlineData(-1, 12)]
    [InlineData(9000, -9000)]
    public async Task However_the_clock_jumps_the_season_goes_on(double first, double second)
    {
        using var test = new TestWorld(day: matchDay);
        using var client = await test.Connect().Login();
        // Taking the reward starts the wait for the next one, which the jumps must not distort.
        await client.Ask(new() { FreeRewardRequest = new() }, answer => answer.FreeRewardResponse);
        test.Advance(matchDay * 0.7);

        foreach (var hours in new[] { first, second })
            test.Sleep(TimeSpan.FromHours(hours));
        await client.ReceiveAll();

        var today = await test.Connect().Login(client.Token);
        // After a jump back the wait may not grow beyond its full four hours, and after a jump
        // ahead it may not turn negative.
        Assert.InRange(today.Record.Profile.Fields["seconds_to_next_reward"].Int32Value, 0, 4 * 3600);
        Assert.InRange(today.Record.Profile.Fields["seconds_to_free_energy"].Int32Value, 0, 3600);
        test.Advance(matchDay + TimeSpan.FromMinutes(2));
        await today.Next(message => message.TeamEvent?.DayPassedUpdate);
        var next = test.World.Do(() => LeagueMessages.VisibleMatches(test.World, client.Team)).Success.VisibleMatches.Matches
            .First(match => match.Schedule != null);
        // A schedule still tied to the time before the jump would be off by hours here, while one
        // day is only two minutes.
        Assert.InRange(DateTimeOffset.Parse(next.Schedule.Time) - test.World.Options.Clock.GetUtcNow(), -matchDay, matchDay);
    }

    [Theory]
    [InlineData(0.7)]
    [InlineData(60)]
    public async Task A_running_match_goes_on_when_the_clock_is_set_back(double minutes)
    {
        using var test = new TestWorld(day: matchDay);
        using var client = await test.Connect().Login();
        test.Advance(matchDay * 0.5);
        var before = Played(test, client);

        // A negative span sets the clock back, by 42 seconds or by an hour. A match that waited
        // for the old time to come round again would stand still.
        test.Advance(TimeSpan.FromMinutes(-minutes));
        // The eleven plays share three quarters of the day: 120 * 3 / 4 / 11 is about 8.2 seconds
        // for each. With two seconds more one play ends, but not a second one.
        test.Advance(matchDay * 3 / 4 / 11 + TimeSpan.FromSeconds(2));

        Assert.Equal(before + 1, Played(test, client));
    }

    [Fact]
    public async Task A_day_of_another_length_goes_on_from_the_play_where_it_was()
    {
        using var test = new TestWorld(day: matchDay);
        using var client = await test.Connect().Login();
        test.Advance(matchDay * 0.5);
        var before = Played(test, client);

        // The restart also makes the day ten times as long, so a position worked out from the time
        // passed alone would fall back to an earlier play.
        test.Restart(after: TimeSpan.FromSeconds(1), newDay: matchDay * 10);
        using var again = await test.Connect().Login(client.Token);

        // Shows that the match was in its middle, where both lost and repeated plays can be seen.
        Assert.InRange(before, 2, 9);
        Assert.Equal(before, Played(test, client));
        // One play now takes about 82 seconds instead of 8.2.
        test.Advance(matchDay * 10 * 3 / 4 / 11 + TimeSpan.FromSeconds(2));
        Assert.Equal(before + 1, Played(test, client));
    }

    [Fact]
    public void The_table_follows_the_matches()
    {
        using var test = new TestWorld(day: matchDay);
        var club = test.World.Do(() => Leagues.Of(test.World, 3).Table[0].ClubId);

        test.Advance(matchDay * 2 + TimeSpan.FromSeconds(5));

        var league = Competitions(test, club)["main_league"];
        // Only matches already played have a score: five in each of the two rounds.
        var results = league.Days.SelectMany(day => day.Matches).Where(match => match.Score != null).ToList();
        Assert.Equal(10, results.Count);
        Assert.All(league.Ranks, row =>
        {
            var home = results.Where(match => match.Team1.Id == row.Team.Id).Select(match => match.Score);
            var away = results.Where(match => match.Team2.Id == row.Team.Id).Select(match => match.Score);
            // Turns each score to the club's own side, so that home and away matches can be
            // counted together.
            var scores = home.Select(score => (Own: score.Team1Score, Other: score.Team2Score))
                .Concat(away.Select(score => (Own: score.Team2Score, Other: score.Team1Score))).ToList();
            Assert.Equal((uint)scores.Count(score => score.Own > score.Other), row.MatchesWon);
            Assert.Equal((uint)scores.Count(score => score.Own < score.Other), row.MatchesLost);
            Assert.Equal((uint)scores.Sum(score => score.Own), row.PointsScored);
            Assert.Equal((uint)scores.Sum(score => score.Other), row.PointsTaken);
        });
        // Places run from 1 to 10, and clubs with equal results do not share one.
        Assert.Equal(Enumerable.Range(1, 10).Select(rank => (uint)rank), league.Ranks.Select(row => row.Rank_));
    }

    [Fact]
    public void A_cup_leads_from_sixteen_clubs_to_one()
    {
        using var test = new TestWorld(day: matchDay);
        // Indexes 8 and 9 are divisions 9 and 10, whose 20 clubs compete for the 16 places of one
        // cup.
        var clubs = Divisions(test)[8].Concat(Divisions(test)[9]).ToList();
        List<Wire.League> Cups() => [.. clubs.Select(club => Competitions(test, club)["gridora_cup"])];

        Assert.All(Cups(), cup => Assert.Equal(Info.StartOn, cup.LeagueInfo.InfoCase));
        Assert.Equal(16, Cups().Count(cup => cup.LeagueInfo.Qualified));

        test.Advance(matchDay * 6 + TimeSpan.FromSeconds(5));
        // Clubs are counted here, not matches: the four left play two semifinals.
        Assert.Equal(4, Cups().Count(cup => cup.LeagueInfo is { InfoCase: Info.NextMatch, NextMatch: NextMatch.Semifinal }));

        test.Advance(matchDay * 3);
        Assert.Equal(2, Cups().Count(cup => cup.LeagueInfo is { InfoCase: Info.NextMatch, NextMatch: NextMatch.Final }));
        // The losers of the semifinals stay in the cup for one more match.
        Assert.Equal(2, Cups().Count(cup => cup.LeagueInfo is { InfoCase: Info.NextMatch, NextMatch: NextMatch.FinalThirdPlace }));

        test.Advance(matchDay * 3);
        Assert.Single(Cups(), cup => cup.LeagueInfo.Winner);
        // A cup match must have a winner to go on with, so no tie may remain.
        Assert.All(Cups()[0].Days.SelectMany(day => day.Matches), match => Assert.NotEqual(match.Score.Team1Score, match.Score.Team2Score));
    }

    [Fact]
    public void Every_day_carries_the_date_of_its_matches()
    {
        using var test = new TestWorld(day: matchDay);
        var club = test.World.Do(() => Leagues.Of(test.World, 10).Table[0].ClubId);
        test.Advance(matchDay * 4 + TimeSpan.FromSeconds(5));

        var league = Competitions(test, club)["main_league"];

        // Played matches carry a score instead of a schedule, so the first day with a schedule is
        // the next to be played.
        var next = league.Days.First(day => day.Matches.Any(match => match.Schedule != null));
        Assert.Equal(4u, next.Number);
        // The date has to hold for the rest of the season and not just for the next day.
        Assert.All(league.Days.SkipWhile(day => day != next), day => Assert.All(day.Matches, match => Assert.Equal(day.Date, match.Schedule.Time)));
        Assert.Equal(league.Days[0].Date, league.StartDate);
    }

    [Fact]
    public void The_rankings_count_league_and_cup_matches_of_three_seasons()
    {
        using var test = new TestWorld(day: TimeSpan.FromSeconds(40));
        var club = test.World.Do(() => Leagues.Of(test.World, 4).Table[0].ClubId);
        List<Wire.Rank> World() => [.. Competitions(test, club)["rankings_world"].LeagueInfo.WorldRanking.WorldRanking];
        (long Won, long Points) Totals() => (World().Sum(row => row.MatchesWon), World().Sum(row => row.PointsScored));
        var seeded = Totals();
        // Before the first match the ranking already holds two seasons of ten divisions with 45
        // matches each. The 900 wins mean that none of those was tied.
        Assert.Equal(2 * 10 * 45, seeded.Won);

        test.Advance(test.World.Options.MatchDay * 3 + TimeSpan.FromSeconds(5));

        var played = test.World.Do(() => test.World.Records.Where<Match>(match => match.IsOver).Select(match => (match.HomeScore, match.AwayScore)).ToList());
        // Two league rounds of 50 matches and a first cup round of five times 8.
        Assert.Equal(50 + 50 + 40, played.Count);
        // A tied match adds no win but still adds the points of both sides.
        Assert.Equal((seeded.Won + played.Count(match => match.HomeScore != match.AwayScore), seeded.Points + played.Sum(match => match.HomeScore + match.AwayScore)), Totals());
        test.World.Do(() =>
        {
            // Looks at each finished match from both sides and keeps the side the club was on, to
            // add up its yards independently of the ranking.
            var own = from match in test.World.Records.Where<Match>(match => match.IsOver)
                      from isHome in new[] { true, false }
                      where match.Fixture.ClubId(isHome) == club
                      select match.Plays.Sum(play => play.Of(isHome).Yards);
            // The club has tallies from the seeded seasons too; the last one is for the season
            // being played.
            Assert.Equal(own.Sum(), test.World.Records.Get<Ranking>(Ranking.Only).Tallies.Last(tally => tally.ClubId == club).Yards);
        });
        var ranking = Competitions(test, club)["rankings_world"].LeagueInfo.WorldRanking;
        // Sorted by division first, whatever the wins. The division is parsed because as text "10"
        // would come before "2".
        Assert.Equal(World().OrderBy(row => int.Parse(row.Team.Division)).ThenByDescending(row => row.MatchesWon), World());
        // The club is in division 4, behind three divisions of ten, so its division fills rows 31
        // to 40 and its world rank is its division rank plus 30.
        Assert.Equal(World()[30..40].Select(row => row.Team.Id), ranking.DivisionRanking.Select(row => row.Team.Id));
        Assert.Equal(30 + ranking.TeamDivisionRank.Rank_, ranking.TeamWorldRank.Rank_);

        test.Advance(test.World.Options.MatchDay * 10);
        // The season has ended by now: the older seeded one has dropped out, and the new one has
        // no tallies yet.
        Assert.Equal([5, 6], test.World.Do(() => test.World.Records.Get<Ranking>(Ranking.Only).Tallies.Select(tally => tally.Season).Distinct().Order().ToList()));
    }

    [Fact]
    public void The_sheets_say_how_many_clubs_are_promoted_and_how_many_members_a_club_has()
    {
        using var sheets = new TestFolder();
        File.WriteAllText(Path.Combine(sheets.Path, "configuration.json"), """
            {"gameConfig": {
                "divisionsConfig": [{"division_tier": 5, "promotion_requirement": 2}],
                "generalConfig": [{"k": "teamMaxCapacity", "v": 18}]}}
            """);
        using var test = new TestWorld(sheets.Path, day: TimeSpan.FromSeconds(40));
        Assert.Equal(18, test.World.Do(() => test.World.Records.All<Club>().Max(club => club.Members.Count)));

        var before = Divisions(test);
        test.Advance(test.World.Options.MatchDay * (Season.Calendar.Length + 1));
        // Counts the newcomers of each division. Usually three come over each border, which gives
        // 6 in the middle and 3 at both ends. The sheet lets only two rise from division 5, and so
        // two fall from 4: division 4 gets 2 + 3 and division 5 gets 2 + 3.
        Assert.Equal([3, 6, 6, 5, 5, 6, 6, 6, 6, 3], Divisions(test).Zip(before, (now, then) => now.Except(then).Count()));
    }

    /// <summary>
    /// Counts the plays already decided in the present match of the client's club, which must have
    /// one.
    /// </summary>
    static int Played(TestWorld test, TestClient client) => test.World.Do(() =>
        test.World.Records.Get<Match>(test.World.Records.Get<Club>(client.Team).Match!).Plays.Count(play => play.Outcome != null));

    /// <summary>
    /// Index 0 is division 1. Sets forget the order of the table, so comparisons see only who is in
    /// a division.
    /// </summary>
    static List<HashSet<string>> Divisions(TestWorld test) => test.World.Do(() => Enumerable.Range(1, 10)
        .Select(division => Leagues.Of(test.World, (uint)division).Table.Select(row => row.ClubId).ToHashSet()).ToList());

    /// <summary>
    /// Asks as the given club for its league and cup; the world ranking comes along. The result is
    /// keyed by LeagueName, which must therefore be unique in the answer.
    /// </summary>
    static Dictionary<string, Wire.League> Competitions(TestWorld test, string club) =>
        test.World.Do(() => LeagueMessages.Competitions(test.World, club, [$"main_league_{club}", $"gridora_cup_{club}"]))
            .Success.Leagues.Leagues_.Values.ToDictionary(league => league.LeagueName);
}
