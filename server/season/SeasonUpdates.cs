/*
 * Pushes the outcome of a match day and the start of the next to clubs with a member online.
 * MatchDays.End calls SendResults once all matches are finished but before the day advances, so
 * tables are complete and divisions still those of the day played. It calls SendNewDay after
 * opening the next day, when the rankings include the results; rescheduling a day calls it as
 * well.
 */
using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>
/// Season updates pushed to clients. Clients never poll for a new day: these messages, in this order, advance their screens.
/// </summary>
static class SeasonUpdates
{
    /// <summary>Sends each club its own result first, then the other results and the table.</summary>
    public static void SendResults(World world, List<Match> matches)
    {
        foreach (var match in matches)
            Matches.SendToClubs(world, match, new()
            {
                MatchUpdate = new() { MatchId = match.Id, Team1Score = match.HomeScore, Team2Score = match.AwayScore },
            });

        foreach (var club in OnlineClubs(world))
        {
            foreach (var match in matches.Where(match => Concerns(world, match, club)))
                SendLeagueEvent(world, club, new()
                {
                    MatchEnded = new()
                    {
                        LeagueId = match.Fixture.CompetitionIdFor(club),
                        Day = (uint)match.Fixture.Round,
                        MatchId = match.Id,
                        MatchScore = match.ScoreToWire(),
                    },
                });
            // All matches of a day belong to one competition, so the first one decides for the
            // whole list, which must not be empty. Cup days change no league table.
            if (matches[0].Fixture.Competition != Competition.League.Name)
                continue;
            var table = LeagueMessages.Table(world, Leagues.Of(world, club));
            SendLeagueEvent(world, club, new() { RanksUpdated = new() { LeagueId = Competition.League.IdFor(club), RanksUpdated = { table } } });
        }
    }

    /// <summary>Makes clients reload their matches and the competitions that changed.</summary>
    public static void SendNewDay(World world, Competition[] changed)
    {
        // Computed once for all clubs; only the division part and the club's own rows differ
        // between messages.
        var ranking = Rankings.OfWorld(world);
        foreach (var club in OnlineClubs(world))
        {
            // Needs at least one changed competition, the first of which gives the league id. Day
            // is already the new index, counted from 0: after the season's first day it is 1.
            world.SendTeamEvent(club, new()
            {
                DayPassedUpdate = new() { TeamId = club.Id, LeagueId = changed[0].IdFor(club), Day = (uint)Seasons.Now(world).Day },
            });
            foreach (var competition in changed)
                world.SendTeamEvent(club, new() { LeagueUpdate = new() { Id = competition.IdFor(club), Name = competition.Name } });

            var division = Rankings.OfDivision(ranking, club.Division);
            SendLeagueEvent(world, club, new()
            {
                ScoreboardRegistered = new()
                {
                    TeamWorldRank = ranking.Find(row => row.Team.Id == club.Id),
                    TeamDivisionRank = division.Find(row => row.Team.Id == club.Id),
                    WorldRanking = { ranking },
                    DivisionRanking = { division },
                },
            });
        }
    }

    /// <summary>
    /// Call this before assigning the club's new division, as Seasons.Begin does, because Old is
    /// read from the club.
    /// </summary>
    public static void SendDivision(World world, Club club, uint division) =>
        world.SendTeamEvent(club, new() { DivisionUpdate = new() { New = division, Old = club.Division } });

    static void SendLeagueEvent(World world, Club club, LeagueEvent leagueEvent) => world.Send(club, new() { LeagueEvent = leagueEvent });

    /// <summary>
    /// A cup's fixtures carry the upper of its two divisions. For a club in division 4, cup matches
    /// are therefore compared with 3 and league matches with 4.
    /// </summary>
    static bool Concerns(World world, Match match, Club club) =>
        match.Fixture.Division == (match.Fixture.Competition == Competition.League.Name ? club.Division : Cups.Of(world, club).Division);

    /// <summary>
    /// A club with several members online appears once, and players without a club are dropped.
    /// </summary>
    static List<Club> OnlineClubs(World world) =>
        [.. world.Online.Keys.Select(id => world.Records.Get<Player>(id).ClubId).Distinct().OfType<string>()
            .Select(world.Records.Get<Club>)];
}
