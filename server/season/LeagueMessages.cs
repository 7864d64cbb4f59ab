/*
 * Answers requests for a club's competitions, its visible matches and the status of one match,
 * building each reply anew from the world's records. An unknown club or match yields a Failure
 * reply. LeagueOf and CupOf both start from Describe, which lays out the days and their fixtures,
 * then add what differs: a table and place for the league, a progress state for the cup.
 * SeasonUpdates pushes the rows of Table too.
 */
using Varnu.Tournaments;
using DayType = Varnu.Tournaments.Day.Types.Type;
using NextMatch = Varnu.Tournaments.LeagueInfo.Types.NextMatch;
using Wire = Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>Converts competitions to protocol messages. Each club gets its own view, with its own ids.</summary>
static class LeagueMessages
{
    const string WorldRankingName = "rankings_world";

    /// <summary>The requested competitions, plus the world ranking, which the client expects without requesting it.</summary>
    public static HttpMessage Competitions(World world, string clubId, IEnumerable<string> ids)
    {
        if (world.Records.Find<Club>(clubId) is not { } club)
            return new() { Failure = new() };

        var leagues = new Wire.Leagues { Leagues_ = { [WorldRankingName] = RankingsOf(world, club) } };
        // The request is compared with this club's own ids, so an id that belongs to no
        // competition of the club is silently left out. Whatever is not the league is built by
        // CupOf.
        foreach (var competition in Competition.All)
            if (ids.Contains(competition.IdFor(club)))
                leagues.Leagues_[competition.IdFor(club)] = competition == Competition.League ? LeagueOf(world, club) : CupOf(world, club);
        return new() { Success = new() { Leagues = leagues } };
    }

    /// <summary>A club's last results, its match of the day and the next ones.</summary>
    public static HttpMessage VisibleMatches(World world, string clubId)
    {
        const int coming = 4;
        if (world.Records.Find<Club>(clubId) is not { } club)
            return new() { Failure = new() };

        // Runs before the results and fixtures below are read, so that the reply reflects what it
        // brings up to date.
        Matches.CatchUp(world, club.Id);
        var results = club.Results.Select(world.Records.Find<Match>).OfType<Match>().Select(match => match.Fixture);
        // Today's fixture comes first, as Day is the current calendar index. Days on which the
        // club does not play use up none of the four places, and the list stops at the season's
        // end.
        var next = Seasons.FixturesOf(world, club, Seasons.Now(world).Day).Take(coming);
        var matches = results.Concat(next).Select(fixture => fixture.ToWire(world, club));
        return new() { Success = new() { VisibleMatches = new() { Matches = { matches } } } };
    }

    public static HttpMessage Status(World world, string matchId)
    {
        if (Matches.Read(world, matchId) is not { } match)
            return new() { Failure = new() };
        return new() { Success = new() { MatchStatus = match.StatusToWire() } };
    }

    public static IEnumerable<Rank> Table(World world, League league) => league.Ranked().Select((row, i) => Row(world, row, (uint)i + 1));

    static Wire.League LeagueOf(World world, Club club)
    {
        var league = Describe(world, club, Competition.League, Leagues.Rounds);
        league.Division = club.Division;
        league.LeagueLogo = new() { Logo = Competition.League.Name };
        league.Ranks.Add(Table(world, Leagues.Of(world, club)));
        league.LeagueInfo = new() { CurrentRanking = (uint)Leagues.PlaceOf(world, club), Qualified = true };
        return league;
    }

    static Wire.League CupOf(World world, Club club)
    {
        var cup = Describe(world, club, Competition.Cup, Cups.Rounds);
        cup.Division = Cups.Of(world, club).Division;
        cup.LeagueLogo = new() { Logo = Competition.Cup.Name };
        cup.LeagueInfo = new() { Qualified = Cups.Of(world, club).Entrants.Contains(club.Id) };

        // Days are in playing order, so the last match naming the club is the furthest it has got.
        // A team may be null while a pairing is open. A club outside the cup gets a default tuple,
        // whose Match is null.
        var own = cup.Days.SelectMany(day => day.Matches.Select(match => (day.Type, Match: match)))
            .LastOrDefault(game => game.Match.Team1?.Id == club.Id || game.Match.Team2?.Id == club.Id);
        // One of three fields is set: the start until round 1 kicks off, the stage of a match
        // still without a score, or else whether the club won the cup. A club knocked out early
        // ends on a scored match that is no final, so Winner is false.
        if (MatchDays.KickOff(world, Competition.Cup.Name, 1) is var start && start > world.Now)
            cup.LeagueInfo.StartOn = start.ToWire();
        else if (own.Match is { Score: null })
            cup.LeagueInfo.NextMatch = Enum.Parse<NextMatch>(own.Type.ToString());
        else
            cup.LeagueInfo.Winner = own.Type == DayType.Final && own.Match != null && HasWon(own.Match, club);
        return cup;
    }

    /// <summary>
    /// Needs a score and a known Team1. At 14:21 the comparison is false; for team 2 the id test is
    /// false as well, so the two agree and the club has won.
    /// </summary>
    static bool HasWon(Wire.Match match, Club club) =>
        match.Score.Team1Score > match.Score.Team2Score == (match.Team1.Id == club.Id);

    static Wire.League RankingsOf(World world, Club club)
    {
        var ranking = Rankings.OfWorld(world);
        // The division rows are clones, so numbering them from 1 leaves the ranks in the world
        // list untouched.
        var division = Rankings.OfDivision(ranking, club.Division);
        return new()
        {
            Id = WorldRankingName,
            LeagueName = WorldRankingName,
            LeagueLogo = new() { Logo = WorldRankingName },
            Season = (uint)Seasons.Now(world).Number,
            LeagueInfo = new()
            {
                Qualified = true,
                WorldRanking = new()
                {
                    TeamWorldRank = ranking.Find(row => row.Team.Id == club.Id),
                    TeamDivisionRank = division.Find(row => row.Team.Id == club.Id),
                    WorldRanking = { ranking },
                    DivisionRanking = { division },
                    ReigningChampions = { Seasons.Now(world).Champions.Select(champion => ChampionRow(world, champion)) },
                },
            },
        };
    }

    static Wire.League Describe(World world, Club club, Competition competition, int rounds)
    {
        // Grouping by type as well as round gives a final its own day when its round has other
        // matches. It sorts last there, because false comes before true; CupOf relies on this
        // order.
        var days = Enumerable.Range(1, rounds)
            .SelectMany(round => Seasons.Fixtures(world, competition, Seasons.DivisionOf(world, club, competition), round))
            .GroupBy(fixture => (fixture.Round, fixture.Type)).OrderBy(day => day.Key.Round).ThenBy(day => day.Key.Type == DayType.Final)
            .ToList();
        var league = new Wire.League
        {
            Id = competition.IdFor(club),
            LeagueName = competition.Name,
            Season = (uint)Seasons.Now(world).Number,
            StartDate = MatchDays.KickOff(world, competition.Name, 1).ToWire(),
            EndDate = MatchDays.End(world, competition.Name, rounds).ToWire(),
        };
        // Number counts these groups, not rounds: if only round 4 splits in two, its days are 4
        // and 5, both dated with the kick-off of round 4.
        foreach (var (i, day) in days.Index())
        {
            var start = MatchDays.KickOff(world, competition.Name, day.Key.Round).ToWire();
            league.Days.Add(new Day
            {
                Number = (uint)i + 1,
                Date = start,
                VisibleFrom = start,
                Type = day.Key.Type,
                Matches = { day.Select(fixture => fixture.ToWire(world, club)) },
            });
        }
        return league;
    }

    static Rank Row(World world, Standing row, uint rank)
    {
        var club = world.Records.Get<Club>(row.ClubId);
        return new()
        {
            Rank_ = rank,
            Team = new() { Id = club.Id, Name = club.Name, Country = club.Country, Division = club.Division.ToString() },
            MatchesWon = row.Won,
            MatchesLost = row.Lost,
            MatchesTie = row.Tied,
            PointsScored = row.Scored,
            PointsTaken = row.Taken,
            WinStreak = row.Streak,
            YardScored = row.Yards,
        };
    }

    /// <summary>
    /// The rank field carries the season that was won, not a place: the champion of season 5 gets
    /// 5.
    /// </summary>
    static Rank ChampionRow(World world, Champion champion)
    {
        var club = world.Records.Get<Club>(champion.ClubId);
        return new()
        {
            Rank_ = (uint)champion.Season,
            Team = new() { Id = club.Id, Name = club.Name, Country = club.Country },
            PointsScored = champion.Points,
        };
    }
}
