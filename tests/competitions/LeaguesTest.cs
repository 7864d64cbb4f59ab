/*
 * Tests the league manager's reactions to server data: when leagues count as ready, when they are
 * requested again, and how events change the stored tables. The constructor signs in a player with
 * a team and records two signals that the tests share, the time of each league request and the
 * number of ready events. Tests deliver data through FakeSeason and FakeServer, then step the host
 * by fixed amounts to land just before and just after a deadline.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Teams;
using Varnu.Tournaments;
using DayType = Varnu.Tournaments.Day.Types.Type;
using Side = Varnu.Tournaments.Team;

namespace Gridora.Tests.Competitions;

public class LeaguesTest : UiTest
{
    /// <summary>
    /// Times at which leagues were requested; tests clear it after their setup so that only later
    /// requests count.
    /// </summary>
    readonly List<float> asked = [];
    int ready;

    /// <summary>
    /// The handlers are attached before the profile arrives, so requests it sets off are recorded
    /// too, which is why some tests clear the list.
    /// </summary>
    public LeaguesTest()
    {
        FakeSeason.Session(FakeSeason.Own);
        Manager.OnGetLeaguesSent += () => asked.Add(Time.Now);
        Managers.Get<ILeagues>()!.OnLeaguesReady += () => ready++;
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own));
    }

    static LeaguesManager Manager => Managers.Get<LeaguesManager>()!;

    [Fact]
    public void Leagues_are_ready_once_matches_arrive_or_after_three_seconds()
    {
        FakeSeason.Leagues(FakeSeason.LeagueOf(), FakeSeason.LeagueOf(FakeSeason.Cup));
        Assert.Equal(0, ready);
        // The leagues alone are not enough; the arrival of matches completes them. With matches
        // present, the next delivery is ready at once.
        FakeServer.Matches(FakeSeason.Match("m", 60));
        Assert.Equal(1, ready);

        FakeSeason.Leagues(FakeSeason.LeagueOf());
        Assert.Equal(2, ready);

        Managers.Get<MatchesManager>()!.ClearLocalMatches();
        FakeSeason.Leagues(FakeSeason.LeagueOf());
        // 29 steps make 2.9 seconds, just short of the limit, and two more make 3.1.
        Host.Steps(29, 0.1f);
        Assert.Equal(2, ready);
        Host.Steps(2, 0.1f);
        Assert.Equal(3, ready);
    }

    [Fact]
    public void A_player_without_a_team_is_not_ready()
    {
        // Replaces the constructor's session with one that has no team, so the joined team must
        // become null.
        FakeSeason.Session("");
        Host.Steps(2);
        Assert.Equal((0, null), (ready, Managers.Get<TeamsManager>()!.JoinedTeam));
    }

    [Fact]
    public void A_missing_league_is_requested_again_with_backoff()
    {
        FakeServer.Matches(FakeSeason.Match("m", 60));
        asked.Clear();
        var since = new List<float>();
        // Each round delivers the main league without the cup and waits for the request that
        // follows, so the gap between the two times is the delay.
        for (var i = 0; i < 6; i++)
        {
            since.Add(Time.Now);
            FakeSeason.Leagues(FakeSeason.LeagueOf());
            Host.RunUntil(() => asked.Count > i, 20);
        }

        // The gaps are rounded to 0.05 seconds to absorb frame length. The delay grows to 16 and
        // then starts again at 0.75 instead of growing further.
        Assert.Equal([0.75f, 2, 4, 8, 16, 0.75f], asked.Zip(since, (to, from) => MathF.Round((to - from) * 20) / 20));
        FakeSeason.Leagues(FakeSeason.LeagueOf(FakeSeason.Cup));
        // Once the cup has arrived, 20 seconds, longer than the greatest delay, must pass without
        // another request.
        Host.Steps(100, 0.2f);
        Assert.Equal(6, asked.Count);
    }

    [Fact]
    public void League_events_update_the_match_day_and_the_standings()
    {
        Rank Row(string team, uint rank, uint won) => new() { Team = new() { Id = team }, Rank_ = rank, MatchesWon = won };
        FakeSeason.Leagues(FakeSeason.LeagueOf(FakeSeason.League, league =>
        {
            league.Days.Add(new Day { Number = 1, Type = DayType.League, Matches = { FakeSeason.Match("m", -70) } });
            league.Ranks.Add([Row(FakeSeason.Other, 1, 2), Row(FakeSeason.Own, 2, 1)]);
        }));
        // The same object is held across the events, so they must update it in place rather than
        // replace it.
        var league = (MainLeagueData)Manager.GetLeague(FakeSeason.League)!;
        UIWrapper.OpenPage<UILeaguesPage>();
        Host.Steps(2);
        Assert.Equal("#2", ShownRank());

        FakeSeason.Send<LeagueMatchEndedEventMessage>(new LeagueEvent
        {
            MatchEnded = new() { LeagueId = FakeSeason.League, MatchId = "m", MatchScore = new() { Team1Score = 21, Team2Score = 14 } },
        });
        var result = Assert.IsType<MatchScoreData>(league.GetLeagueMatchData("m"));
        // The second team's score is written first: 21 for Team1 and 14 for Team2 read "14 - 21".
        Assert.Equal("14 - 21", result.Score.ToString());

        FakeSeason.Send<LeagueRanksUpdatedEventMessage>(new LeagueEvent
        {
            RanksUpdated = new() { LeagueId = FakeSeason.League, RanksUpdated = { Row(FakeSeason.Own, 1, 2), Row("stranger", 9, 0) } },
        });
        Assert.Equal("#1", ShownRank());
        // The update also names a team that is not in the table; it must not be added.
        Assert.Equal(2, league.Ranks.Count);

        static string ShownRank() => World.Find<UILeagueItem>()!.firstDescription.leagueInfoBody.Text;
    }

    [Fact]
    public void A_changed_league_is_fetched_again_after_a_delay()
    {
        FakeSeason.Leagues(FakeSeason.LeagueOf(), FakeSeason.LeagueOf(FakeSeason.Cup));
        asked.Clear();
        var announced = "";
        Managers.Get<LeaguesManager>()!.OnLeagueUpdateRequested += id => announced += id;
        FakeSeason.Send<TeamLeagueUpdateMessage>(new TeamEvent { LeagueUpdate = new() { Id = FakeSeason.League } });
        // 4.9 seconds bring no request, 5.1 bring exactly one. Ids are appended to the string, so
        // a second announcement would show up as well.
        Host.Steps(49, 0.1f);
        Assert.Empty(asked);
        Host.Steps(2, 0.1f);
        Assert.Equal((1, FakeSeason.League), (asked.Count, announced));
    }

    /// <summary>
    /// Each case gives a label, the cup's info, an end offset (1 is still to come, -1 is past) and
    /// the expected text id. Without Qualified the next match is ignored; after the end, a team
    /// that did not win gets its last played round.
    /// </summary>
    public static readonly TheoryData<string, LeagueInfo, int, string?> Cups = new()
    {
        { "out", new LeagueInfo { NextMatch = LeagueInfo.Types.NextMatch.Final }, 1, "menu_notqualified" },
        { "begins", new LeagueInfo { Qualified = true, StartOn = "2026-03-14T18:00:00Z" }, 1, "2026-03-14T18:00:00Z" },
        { "goes on", new LeagueInfo { Qualified = true, NextMatch = LeagueInfo.Types.NextMatch.RoundOf16 }, 1, "bowl_roundof16" },
        { "over, last played", new LeagueInfo { Qualified = true, NextMatch = LeagueInfo.Types.NextMatch.Final }, -1, "bowl_semifinal" },
        { "lost", new LeagueInfo { Qualified = true, Winner = false }, -1, "bowl_semifinal" },
        { "won", new LeagueInfo { Qualified = true, Winner = true }, -1, "menu_winner" },
    };

    [Theory]
    [MemberData(nameof(Cups))]
    public void A_cups_description_reflects_the_teams_progress(string name, LeagueInfo info, int endsIn, string? text)
    {
        FakeSeason.Leagues(FakeSeason.LeagueOf(FakeSeason.Cup, cup =>
        {
            cup.LeagueInfo = info;
            cup.EndDate = FakeSeason.At(endsIn);
            // The team plays only in the semi-final; Team1 of the final is replaced by a stranger.
            // The last played round is therefore the semi-final, although the final is the later
            // day.
            cup.Days.Add(new Day { Number = 1, Type = DayType.Semifinal, Matches = { FakeSeason.Match("own", -100) } });
            var others = FakeSeason.Match("others", -100);
            others.Team1 = new Side { Id = "x" };
            cup.Days.Add(new Day { Number = 2, Type = DayType.Final, Matches = { others } });
        }));
        // The name is put on both sides only so that a failure tells which case it was.
        Assert.Equal((name, text), (name, ((BowlLeagueData)Manager.GetLeague(FakeSeason.Cup)!).DescriptionBodyId));
    }

    [Fact]
    public void The_win_percentage_has_three_decimals()
    {
        string Share(uint won, uint lost, uint tie) => new TeamRankData(new() { MatchesWon = won, MatchesLost = lost, MatchesTie = tie }).WinPercentageString;
        // The share is cut, not rounded: 2 of 3 gives .666. The leading zero is dropped but the 1
        // of 1.000 stays, and a team without matches gets .000 instead of a division by zero.
        Assert.Equal([".666", ".500", "1.000", ".000"], [Share(2, 1, 0), Share(1, 1, 1), Share(3, 0, 0), Share(0, 0, 0)]);
    }
}
