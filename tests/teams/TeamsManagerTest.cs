/*
 * Checks how the TeamsManager reacts to team records from the server: when a team counts as joined
 * or changed, when search results are complete, and what its cache keeps or fetches again. The
 * constructor subscribes to the manager's events and notes each one in a list, which the tests
 * read through Events. FakeSeason supplies sessions, profiles and teams, while Found and Status
 * send the two replies that a team search needs.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Teams;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Varnu.Teams;
using Reply = Varnu.Teams.HttpMessage;

namespace Gridora.Tests.Teams;

public class TeamsManagerTest : UiTest
{
    readonly List<string> events = [];

    static TeamsManager Manager => Managers.Get<TeamsManager>()!;

    /// <summary>
    /// xUnit creates a new instance for each test, so the list starts empty. Its order is the order
    /// in which the events were raised, which the expected texts rely on.
    /// </summary>
    public TeamsManagerTest()
    {
        Manager.OnTeamChanged += _ => events.Add("changed");
        Manager.OnTeamDataUpdated += (_, updateCase) => events.Add(updateCase.ToString());
        Manager.OnPlayerTeamJoin += _ => events.Add("joined");
    }

    /// <summary>
    /// Reading has a side effect: it empties the list, so each comparison covers just what happened
    /// since the last one, and a second read in a row gives an empty text.
    /// </summary>
    string Events
    {
        get
        {
            var text = string.Join(' ', events);
            events.Clear();
            return text;
        }
    }

    /// <summary>
    /// Poses as the server's reply to a search for joinable teams; called without arguments it is a
    /// reply with no teams.
    /// </summary>
    static void Found(params IEnumerable<Team> teams) => FakeServer.SendHttp<JoinableTeamsHttpMessage>(new Reply
    {
        Type = Reply.Types.Type.GetJoinableTeam,
        Success = new() { TeamsResponse = new() { Values = { teams } } },
    });

    /// <summary>
    /// Sets just the team's id and leaves the status at its default, as the arrival of the reply is
    /// what matters here.
    /// </summary>
    static void Status(string teamId) =>
        FakeServer.Send<JoinRequestStatusMessage>(new() { JoinRequestStatusResponse = new() { TeamId = teamId } });

    [Fact]
    public void Joining_a_first_team_fetches_its_leagues_at_once()
    {
        // An empty id starts the session without a club, which makes the first joining no change
        // of team.
        FakeSeason.Session("");
        var asked = 0;
        Managers.Get<LeaguesManager>()!.OnGetLeaguesSent += () => asked++;
        FakeSeason.Joined(FakeSeason.Team(FakeSeason.Own));
        Assert.Equal("TeamJoin joined", Events);
        Assert.Equal(1, asked);

        FakeSeason.Joined(FakeSeason.Team(FakeSeason.Other));
        // Both the change and the joining request the leagues.
        Assert.Equal("changed TeamJoin joined", Events);
        // One request from the first joining and two from the second.
        Assert.Equal(3, asked);
    }

    [Fact]
    public void A_stale_team_response_is_ignored_but_the_players_profile_can_change_the_team()
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own));
        // The session still names the own team, so this profile is stale and changes nothing. The
        // same profile is accepted below, once a session names the other team.
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Other));
        Assert.Equal(FakeSeason.Own, Manager.JoinedTeam!.Id);
        Assert.DoesNotContain("changed", Events);

        FakeSeason.Session(FakeSeason.Other);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Other));
        Assert.Equal(FakeSeason.Other, Manager.JoinedTeam.Id);
        Assert.Contains("changed", Events);
    }

    [Fact]
    public void Search_results_are_shown_once_every_closed_team_has_a_join_request_status()
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own, team => team.IsOpen = false));
        List<string>? shown = null;
        Manager.OnCompleteJoinableTeamsDataReceived += teams => shown = [.. teams.Select(team => team.Id)];

        Found(
            FakeSeason.Team("open"),
            FakeSeason.Team("closed", team => team.IsOpen = false),
            FakeSeason.Team(FakeSeason.Own, team => team.IsOpen = false),
            FakeSeason.Team("too low", team => team.Division = 11));
        // Only "closed" is still waiting for its status. The player's own team is closed too, but
        // needs none.
        Assert.Null(shown);
        Status("closed");
        // The team of division 11 is left out; the others keep the order of the reply.
        Assert.Equal(["open", "closed", FakeSeason.Own], shown!);

        // With nothing to wait for, an empty reply completes at once and replaces the former
        // results.
        Found();
        Assert.Empty(shown!);
    }

    /// <summary>
    /// Null stands for a return value of false. An empty new record on top of a known one is
    /// reported as cached data, and two empty ones as nothing.
    /// </summary>
    [Theory]
    [InlineData("", "", null)]
    [InlineData("", "a", TeamsManager.TeamUpdateCase.NewData)]
    [InlineData("a", "", TeamsManager.TeamUpdateCase.CachedData)]
    public void A_record_without_an_id_is_no_update(string oldId, string newId, TeamsManager.TeamUpdateCase? expected) =>
        Assert.Equal(expected, TeamsManager.TryToGetTeamUpdateCase(new(new() { Id = oldId }), new(new() { Id = newId }), out var found) ? found : null);

    [Fact]
    public void Only_the_most_recently_used_other_teams_are_cached()
    {
        // Ids of 40 characters, 38 times 'c' and a two-digit number. All 99 fit into the cache.
        var teams = Enumerable.Range(0, 99).Select(i => new string('c', 38) + $"{i:00}").ToList();
        Found(teams.Select(id => FakeSeason.Team(id)));
        events.Clear();
        // A known team gives Update, a renamed one EditedTeamData and an unknown one NewData. The
        // first two become recently used, so the hundredth team pushes out teams[2].
        Found(FakeSeason.Team(teams[0]), FakeSeason.Team(teams[1], team => team.Name = "Otters"), FakeSeason.Team(FakeSeason.Other));
        Assert.Equal("Update EditedTeamData NewData", Events);
        Assert.NotNull(Manager.GetTeamData(teams[0]));
        Assert.Null(Manager.GetTeamData(teams[2]));
    }

    /// <summary>
    /// The age limit lies between 89 and 91. On either side the cached record is reported at once
    /// and the request returns false; only the fetch differs.
    /// </summary>
    [Theory]
    [InlineData(89, false)]
    [InlineData(91, true)]
    public void Cached_data_is_reported_immediately_and_fetched_again_when_stale(int age, bool fetches)
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own));
        Host.Step(age);
        events.Clear();
        var asked = false;
        Manager.OnGetPlayerTeamProfileSent += () => asked = true;
        Assert.False(Manager.RequestTeamData(FakeSeason.Own));
        Assert.Equal("CachedData", Events);
        Assert.Equal(fetches, asked);
    }

    [Fact]
    public void Only_real_members_count_towards_a_full_team()
    {
        // The lessons get ids of 37 characters, a digit and 36 times 'x', and do not count: 21
        // players and 5 lessons make 26 entries but no full team, while 22 players do. PlayersData
        // is emptied so that just these entries matter.
        TeamData With(int players, int lessons) => new(FakeSeason.Team(FakeSeason.Own, team =>
        {
            team.PlayersData.Clear();
            team.Players.Add(Enumerable.Range(0, players).Select(i => $"player {i}"));
            team.Players.Add(Enumerable.Range(0, lessons).Select(i => $"{i}" + new string('x', 36)));
        }));

        Assert.False(With(21, 5).IsFull);
        Assert.True(With(22, 0).IsFull);
    }
}
