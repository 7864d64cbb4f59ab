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
    readonly List<string> told = [];

    static TeamsManager Manager => Managers.Get<TeamsManager>()!;

    public TeamsManagerTest()
    {
        Manager.OnTeamChanged += _ => told.Add("changed");
        Manager.OnTeamDataUpdated += (_, updateCase) => told.Add(updateCase.ToString());
        Manager.OnPlayerTeamJoin += _ => told.Add("joined");
    }

    string Told
    {
        get
        {
            var text = string.Join(' ', told);
            told.Clear();
            return text;
        }
    }

    static void Found(params IEnumerable<Team> teams) => FakeServer.SendHttp<JoinableTeamsHttpMessage>(new Reply
    {
        Type = Reply.Types.Type.GetJoinableTeam,
        Success = new() { TeamsResponse = new() { Values = { teams } } },
    });

    static void Status(string teamId) => FakeServer.Send<JoinRequestStatusMessage>(new() { JoinRequestStatusResponse = new() { TeamId = teamId } });

    [Fact]
    public void Joining_a_first_team_fetches_its_leagues_at_once()
    {
        FakeSeason.Session("");
        var asked = 0;
        Managers.Get<LeaguesManager>()!.OnGetLeaguesSent += () => asked++;
        FakeSeason.Joined(FakeSeason.Team(FakeSeason.Own));
        Assert.Equal("TeamJoin joined", Told);
        Assert.Equal(1, asked);

        FakeSeason.Joined(FakeSeason.Team(FakeSeason.Other));
        Assert.Equal("changed TeamJoin joined", Told);
        Assert.Equal(2, asked);
    }

    [Fact]
    public void A_late_answer_does_not_bring_the_old_team_back_but_the_players_record_does_move_him()
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own));
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Other));
        Assert.Equal(FakeSeason.Own, Manager.JoinedTeam!.Id);
        Assert.DoesNotContain("changed", Told);

        FakeSeason.Session(FakeSeason.Other);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Other));
        Assert.Equal(FakeSeason.Other, Manager.JoinedTeam.Id);
        Assert.Contains("changed", Told);
    }

    [Fact]
    public void Found_teams_are_shown_once_every_closed_one_has_told_whether_the_player_asked_to_join()
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own, team => team.IsOpen = false));
        List<string>? shown = null;
        Manager.OnCompleteJoinableTeamsDataReceived += teams => shown = [.. teams.Select(team => team.Id)];

        Found(FakeSeason.Team("open"), FakeSeason.Team("closed", team => team.IsOpen = false), FakeSeason.Team(FakeSeason.Own, team => team.IsOpen = false), FakeSeason.Team("too low", team => team.Division = 11));
        Assert.Null(shown);
        Status("closed");
        Assert.Equal(["open", "closed", FakeSeason.Own], shown!);

        Found();
        Assert.Empty(shown!);
    }

    [Fact]
    public void Of_other_teams_the_last_ones_are_remembered()
    {
        var teams = Enumerable.Range(0, 99).Select(i => new string('c', 38) + $"{i:00}").ToList();
        Found(teams.Select(id => FakeSeason.Team(id)));
        told.Clear();
        Found(FakeSeason.Team(teams[0]), FakeSeason.Team(teams[1], team => team.Name = "Otters"), FakeSeason.Team(FakeSeason.Other));
        Assert.Equal("Update EditedTeamData NewData", Told);
        Assert.NotNull(Manager.GetTeamData(teams[0]));
        Assert.Null(Manager.GetTeamData(teams[2]));
    }

    [Theory]
    [InlineData(89, false)]
    [InlineData(91, true)]
    public void What_is_known_is_told_at_once_and_fetched_again_when_it_is_old(int age, bool fetches)
    {
        FakeSeason.Session(FakeSeason.Own);
        FakeSeason.Profile(FakeSeason.Team(FakeSeason.Own));
        Host.Step(age);
        told.Clear();
        var asked = false;
        Manager.OnGetPlayerTeamProfileSent += () => asked = true;
        Assert.False(Manager.RequestTeamData(FakeSeason.Own));
        Assert.Equal("CachedData", Told);
        Assert.Equal(fetches, asked);
    }

    [Fact]
    public void A_team_is_full_by_its_real_members()
    {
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
