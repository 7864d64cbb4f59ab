/*
 * Checks how the managers for matches, subscriptions, spectating and leagues react to faked server
 * messages and to a clock that moves only when a test steps it. The constructor opens a session
 * for the player's team and writes starts, ends and score changes into one list, so that tests can
 * compare their order too. Score, End and Answer send the messages. They take team 1 first, while
 * scores are shown with team 2 first, so 21 and 14 read "14 - 21".
 */
using System.Globalization;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.Teams;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Tests.Competitions;

public class MatchesTest : UiTest
{
    /// <summary>
    /// Xunit creates a new instance for each test case, so the list starts empty every time.
    /// </summary>
    readonly List<string> events = [];

    public MatchesTest()
    {
        FakeSeason.Session(FakeSeason.Own);
        Manager.OnMatchStarted += id => events.Add($"{id} starts");
        Manager.OnMatchEnded += id => events.Add($"{id} ends");
        Manager.OnMatchActionUpdated += match => events.Add($"{match.Id} {match.LiveScore}");
    }

    static MatchesManager Manager => Managers.Get<MatchesManager>()!;

    static MatchSubscriptionManager Subscription => Managers.Get<MatchSubscriptionManager>()!;

    static void End(string match) =>
        FakeSeason.Send<MatchEndMessage>(new TeamEvent { MatchUpdate = new() { MatchId = match, Team1Score = 21, Team2Score = 14 } });

    static void Score(uint home, uint guests) => FakeSeason.Send<MatchActionUpdateMessage>(
        new TeamEvent { MatchActionUpdate = new() { MatchId = "now", Team1DeltaScore = home, Team2DeltaScore = guests } });

    static void Answer(string match) => FakeServer.Send<SubscribeMatchMessage>(new()
    {
        SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = match, MatchStatus = new() { Score = new() { Team1Score = 7 } } } },
    });

    /// <summary>
    /// A running match is subscribed to again, but once it has ended it is requested through the
    /// spectator manager. A later spectate request takes precedence over an earlier subscription.
    /// An id that is not among the matches leads to no request, and RestoreSession returns false.
    /// </summary>
    [Theory]
    [InlineData("running", "subscribe now", true)]
    [InlineData("finished", "spectate now", true)]
    [InlineData("spectated", "spectate later", true)]
    [InlineData("gone", "", false)]
    public void A_reconnection_requests_the_followed_match_again(string state, string expected, bool isRestored)
    {
        FakeServer.Matches(FakeSeason.Match("later", 100), FakeSeason.Match("now", -1));
        var spectator = Managers.Get<MatchSpectatorManager>()!;
        Subscription.SubscribeToMatch(state == "gone" ? "unknown" : "now");
        if (state == "finished")
            End("now");
        if (state == "spectated")
            spectator.RequestMatchStatus(Manager.GetMatch("later"));
        // The handlers are attached after the set-up, so the text holds only what RestoreSession
        // itself sends.
        var requests = "";
        Subscription.OnSubscribeMatchMessageSent += () => requests += $"subscribe {Subscription.SubscribedMatchId}";
        spectator.OnSpectateRequestSent += () => requests += $"spectate {spectator.SpectatedMatchId}";

        Assert.Equal(isRestored, Managers.Get<ISessionRestorer>()!.RestoreSession());
        Assert.Equal(expected, requests);
    }

    [Fact]
    public void The_clock_starts_a_match_and_the_server_ends_it()
    {
        FakeServer.Matches(FakeSeason.Match("later", 100), FakeSeason.Match("now", 10));
        Host.Step(9);
        Assert.Empty(events);
        Host.Step(2);
        Host.Steps(3);
        Score(3, 7);
        // A change of 0 and 0 must raise no event: the expected list has a single score entry.
        Score(0, 0);
        // The long steps add up to 9 + 2 + 61 + 30 = 102 s, which takes the clock past the start
        // of "later" at 100 s.
        Host.Step(61);
        End("now");
        // A repeated end message must not report the end twice.
        End("now");
        Host.Step(30);
        Host.Steps(3);
        Assert.Equal(["now starts", "now 7 - 3", "now ends", "later starts"], events);
        Assert.Equal("14 - 21", Manager.GetEndedMatchScore("now")!.Score.ToString());
    }

    [Fact]
    public void A_result_that_arrives_before_the_local_start_time_ends_the_match()
    {
        FakeServer.Matches(FakeSeason.Match("now", 10));
        End("now");
        // The match has already ended here, so neither this score nor the start time passing at 10
        // s may raise an event or alter the final score.
        Score(3, 7);
        Host.Step(11);
        Host.Steps(3);
        Assert.Equal(["now ends"], events);
        Assert.Equal("14 - 21", Manager.GetEndedMatchScore("now")!.Score.ToString());
    }

    [Fact]
    public void Setting_the_clock_back_fetches_the_matches_again()
    {
        FakeServer.Matches(FakeSeason.Match("now", 10));
        Host.Step(80);
        Host.Steps(3);
        var asked = 0;
        // Counting begins only now, so requests from the first 80 s do not matter. Setting the
        // clock back must then cause exactly one request over the three steps, not one for each.
        Manager.OnVisibleMatchesRequested += () => asked++;
        Host.Platform.WallClock -= TimeSpan.FromHours(1);
        Host.Steps(3);
        Assert.Equal(1, asked);
        FakeServer.Matches(FakeSeason.Match("now", 10));
        Host.Step(11);
        Assert.Equal(["now starts"], events);
    }

    [Fact]
    public void Finished_matches_sort_first_and_the_rest_by_start_time()
    {
        var played = FakeSeason.Match("b", 0);
        played.Score = new();
        FakeServer.Matches(
            played, FakeSeason.Match("a", -100), FakeSeason.Match("c", 12), FakeSeason.Match("d", 11),
            FakeSeason.Match("M9", 20), FakeSeason.Match("M10", 20));
        // "a" and "b" lead with starts at -100 and 0, then "d" at 11 comes before "c" at 12. Equal
        // starts are ordered by id as text, so "M10" precedes "M9", although they were sent the
        // other way round.
        Assert.Equal(["a", "b", "d", "c", "M10", "M9"], Manager.GetMatches(sortedByDate: true).Select(match => match.Id));
    }

    [Fact]
    public void Matches_are_fetched_within_seconds_after_a_match_day_ends()
    {
        var asked = 0;
        Manager.OnVisibleMatchesRequested += () => asked++;
        FakeSeason.Send<DayPassedUpdateMessage>(new TeamEvent { DayPassedUpdate = new() });
        // Nothing may be requested in the first 3.9 s. The next 2.2 s bring the total to 6.1 s, by
        // which time exactly one request must have gone out.
        Host.Steps(39, 0.1f);
        Assert.Equal(0, asked);
        Host.Steps(22, 0.1f);
        Assert.Equal(1, asked);
    }

    [Fact]
    public void Joining_another_team_clears_the_matches_and_fetches_new_ones()
    {
        var asked = 0;
        Manager.OnMatchesRequested += () => asked++;
        FakeServer.Matches(FakeSeason.Match("now", 10));
        // News of another user joining a team must leave the list alone. Only the second message,
        // which carries the player's own id, empties it and asks for new matches.
        Join("somebody else");
        Assert.Equal((0, 1), (asked, Manager.GetMatches().Count));
        Join(FakeServer.Juno.Id);
        Assert.Equal((1, 0), (asked, Manager.GetMatches().Count));

        static void Join(string player) =>
            FakeSeason.Send<JoinTeamEventMessage>(new TeamEvent { JoinUpdate = new() { UserId = player, TeamId = FakeSeason.Other } });
    }

    /// <summary>Cultures with a non-Gregorian calendar, or with a dot as the time separator.</summary>
    [Theory]
    [InlineData("th-TH")]
    [InlineData("ar-SA")]
    [InlineData("fa-IR")]
    [InlineData("fi-FI")]
    public void Match_start_times_do_not_depend_on_the_culture(string culture)
    {
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(culture);
        FakeServer.Matches(FakeSeason.Match("now", 10));
        var start = Manager.GetMatches<MatchScheduleData>()[0].Schedule.StartDateTime;
        // A year read in the wrong calendar shows up at once: the Thai calendar is 543 years
        // ahead, while the tolerance is one second.
        Assert.Equal(10, (start - DateTimeUtils.GetCurrentTime()).TotalSeconds, 1.0);
    }

    [Fact]
    public void A_match_subscription_ends_when_the_player_returns_to_the_home_page()
    {
        FakeServer.Matches(FakeSeason.Match("now", -10));
        var left = 0;
        Subscription.OnUnsubscribedMatchSuccess += () => left++;
        GameState.Set<ActionsState>();
        Subscription.SubscribeToMatch("now");
        Answer("now");
        Assert.Equal("0 - 7", Manager.GetSubscribedMatchScore().ToString());
        // An empty id stands for the match that is being followed, so callers need not know which
        // one that is.
        Assert.Equal("now", Manager.GetMatch("")!.Id);

        // Returning home must end the subscription exactly once, empty its id and reset the score
        // from "0 - 7" to "0 - 0".
        UIWrapper.OpenPage<UIMainPage>();
        GameState.Set<LeagueState>();
        Assert.Equal((1, ""), (left, Subscription.SubscribedMatchId));
        Assert.Equal("0 - 0", Manager.GetSubscribedMatchScore().ToString());
    }

    /// <summary>
    /// The share is the guests' part of the plays: 7 / (4 + 7) in the first case, and 11 / 11 = 1
    /// in the second.
    /// </summary>
    [Theory]
    [InlineData(4, 7, 7 / 11f)]
    [InlineData(0, 11, 1)]
    public void The_lead_bar_follows_the_plays(uint home, uint guests, float share)
    {
        FakeServer.Matches(FakeSeason.Match("now", -10));
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(5);
        FakeSeason.Send<GetMatchProceedingUpdate>(new TeamEvent
        {
            MatchProceedingUpdate = new() { MatchId = "now", Team1InTheLead = home, Team2InTheLead = guests },
        });
        Host.Step(0.1f);
        // The bar has to glide. After 0.1 s it must have left 6/11 and not yet reached its goal,
        // with a margin of 0.01 at both ends, so a bar that stands still or jumps fails. One
        // second later it must have arrived.
        Assert.InRange(Shown(), 6 / 11f + 0.01f, share - 0.01f);
        Host.Steps(10, 0.1f);
        Assert.Equal(share, Shown(), 0.001f);

        static float Shown() => ((Gridora.Ui.Look.ShareBar)((UIMainPage)UIWrapper.CurrentPage!).osa.VisibleRow(0)!.Root.Get<UIMatchItem>()!.live.share!.Sprite!.Picture).Share;
    }

    [Fact]
    public void A_cached_league_knows_its_teams_and_the_round_of_its_matches()
    {
        FakeSeason.Leagues(FakeSeason.LeagueOf(FakeSeason.Cup, cup =>
        {
            cup.Ranks.Add(new Varnu.Tournaments.Rank { Team = new() { Id = FakeSeason.Other } });
            cup.Days.Add(new Varnu.Tournaments.Day { Number = 1, Type = DayType.Final, Matches = { FakeSeason.Match("final", 100) } });
        }));
        var leagues = Managers.Get<LeaguesManager>()!;
        // A match that is on none of the league's days counts as an ordinary league day.
        Assert.Equal([DayType.Final, DayType.League], new[] { "final", "other" }.Select(id => leagues.FindMatchLeagueDayType(FakeSeason.Cup, id)));
        Assert.Equal([true, false], new[] { FakeSeason.Other, "other" }.Select(leagues.GetLeague(FakeSeason.Cup)!.HasSubscribedTeam));
    }

    [Fact]
    public void An_empty_id_changes_nothing_and_a_refusal_ends_the_subscription()
    {
        FakeServer.Matches(FakeSeason.Match("now", -1));
        var spectator = Managers.Get<MatchSpectatorManager>()!;
        Subscription.SubscribeToMatch("now");
        var seen = "";
        Subscription.OnSubscribeMatchMessageSent += () => seen += "sent";
        spectator.OnSpectateRequestSent += () => seen += "sent";
        Subscription.OnSubscribedMatchFailure += () => seen += "refused";
        // Neither an empty id nor the lookup of an unknown match may send a request or replace the
        // match being followed.
        Subscription.SubscribeToMatch("");
        spectator.RequestMatchStatus(Manager.GetMatch("unknown"));
        Assert.Equal(("", "now"), (seen, Subscription.SubscribedMatchId));
        // The refusal names the followed match, so the subscription is dropped and its id becomes
        // empty.
        FakeServer.Send<SubscribeMatchFailureMessage>(new() { SubscribeMatchResponse = new() { Failure = new() { MatchId = "now" } } });
        Assert.Equal(("refused", ""), (seen, Subscription.SubscribedMatchId));
    }

    [Fact]
    public void A_schedule_formats_its_end_and_its_spans()
    {
        var schedule = new MatchSchedule(FakeSeason.Match("next", 90).Schedule);
        Assert.Equal(("12:02", "00:01:00"), (schedule.GetEndTime(), schedule.GetDurationTimeSpan()));
        // The remaining time runs to the end of the match, not to its start: 90 s until the start
        // plus 60 s of play make 2:30. Second 29 is accepted as well, because part of a second may
        // have gone by.
        Assert.Matches(@"^00:02:(29|30):\d{3}$", schedule.GetRemainingTimeSpan());
    }

    [Fact]
    public void A_followed_match_of_other_teams_is_found_on_yesterdays_league_day()
    {
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own));
        // The day is dated 86,400 s back although its match began 10 s ago, so a search through
        // today's league day alone would miss it.
        FakeSeason.Leagues(FakeSeason.LeagueOf(set: league =>
            league.Days.Add(new Varnu.Tournaments.Day { Number = 1, Date = FakeSeason.At(-86_400), Matches = { FakeSeason.Match("late", -10) } })));
        Subscription.SubscribeToMatch("late");
        Assert.Equal("late", Manager.GetMatch("")?.Id);
    }
}
