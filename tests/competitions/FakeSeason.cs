/*
 * Makes teams, leagues and matches with defaults that fit together, and passes them to FakeServer
 * inside the reply or event that would carry them. A built match belongs to the team Own and to
 * the league that a built team lists. The optional set action runs last in a builder, so it can
 * replace any default. Session logs the player in with a team id, and Profile then supplies the
 * team itself. At turns seconds from the game's current time into the text that the messages
 * carry.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Tests.Player;
using Varnu.Teams;
using Varnu.Tournaments;
using Match = Varnu.Tournaments.Match;
using Reply = Varnu.Tournaments.HttpMessage;
using Req = Varnu.Teams.Success.Types.Req;
using Side = Varnu.Tournaments.Team;
using Team = Varnu.Teams.Team;

namespace Gridora.Tests.Competitions;

/// <summary>Builds teams, leagues and matches, and delivers them to the game as server messages.</summary>
static class FakeSeason
{
    public const string League = "main_league_own";
    public const string Cup = "gridora_cup_own";

    /// <summary>The same length as real ids.</summary>
    public static readonly string Own = new('a', 40);

    /// <summary>
    /// The default opponent; it has the length of Own but must differ from it, or both sides would
    /// be the player's team.
    /// </summary>
    public static readonly string Other = new('b', 40);

    /// <summary>Logs in a player who is a member of that team.</summary>
    public static void Session(string teamId)
    {
        var player = FakeServer.Juno;
        // The session carries the player's team as a profile field, so the field is set before the
        // session is sent.
        player.Profile.Fields["team_id"] = FakeServer.Text(teamId);
        FakeServer.Session(player);
    }

    public static Team Team(string id, Action<Team>? set = null)
    {
        var team = new Team
        {
            Id = id,
            Name = "Saltmarsh Herons",
            Division = 3,
            IsOpen = true,
            Leagues = { ["main_league"] = League, ["gridora_cup"] = Cup },
            PlayersData = { [FakeServer.Juno.Id] = new() { Id = FakeServer.Juno.Id } },
        };
        set?.Invoke(team);
        return team;
    }

    public static void Profile(Team team) => Answer<GetPlayerTeamProfileMessage>(Req.GetTeamProfile, team);

    /// <summary>
    /// Sends the same team data as Profile; the request named in the reply and the receiving
    /// message type tell the game that the player has joined.
    /// </summary>
    public static void Joined(Team team) => Answer<UserJoinTeamMessage>(Req.JoinTeam, team);

    /// <summary>
    /// T is the game's message class that receives the update; the argument's type selects between
    /// team and league events.
    /// </summary>
    public static void Send<T>(TeamEvent update) where T : BaseTcpMessage => FakeServer.Send<T>(new() { TeamEvent = update });

    public static void Send<T>(LeagueEvent update) where T : BaseTcpMessage => FakeServer.Send<T>(new() { LeagueEvent = update });

    /// <summary>
    /// The leagues are keyed by id, so two with the same id throw.
    /// </summary>
    public static void Leagues(params IEnumerable<League> leagues) => FakeServer.SendHttp<GetLeaguesHttpMessage>(
        new Reply { Success = new() { Leagues = new() { Leagues_ = { leagues.ToDictionary(league => league.Id) } } } });

    /// <summary>
    /// The name is the id up to its last underscore: "main_league_own" gives "main_league". An id
    /// without an underscore throws.
    /// </summary>
    public static League LeagueOf(string id = League, Action<League>? set = null)
    {
        var league = new League { Id = id, LeagueName = id[..id.LastIndexOf('_')], LeagueInfo = new() { Qualified = true }, EndDate = At(3600) };
        set?.Invoke(league);
        return league;
    }

    /// <summary>A match in which the player's team is the home team, and so is shown on the right.</summary>
    public static Match Match(string id, double startsIn, Action<Match>? set = null)
    {
        // With a length of 60 seconds, startsIn decides the state: 20 is still to come, -10 is
        // live with 50 seconds left, and -100 ended 40 seconds ago.
        var match = new Match
        {
            Id = id,
            Team1 = new Side { Id = Own, Name = "Saltmarsh Herons" },
            Team2 = new Side { Id = Other, Name = "Quarry Anvils" },
            League = new() { Id = League, Name = "main_league", SingleRoundRobin = new() { Day = 3, Last = 9 } },
            Schedule = new() { Time = At(startsIn), DurationInSeconds = 60 },
        };
        set?.Invoke(match);
        return match;
    }

    /// <summary>A finished match.</summary>
    public static Match Result(string id) => Match(id, -100, match => match.Score = new() { Team1Score = 21, Team2Score = 14 });

    /// <summary>The time that many seconds from now, in the protocol's format.</summary>
    public static string At(double seconds) => DateTimeUtils.ConvertToIso(DateTimeUtils.GetCurrentTime().AddSeconds(seconds));

    static void Answer<T>(Req request, Team team) where T : BaseTcpMessage =>
        FakeServer.Send<T>(new() { TeamResponse = new() { Success = new() { Req = request, Team = team } } });
}
