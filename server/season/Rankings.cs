using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>What the clubs achieved in the league and cup matches of the seasons that count for the rankings.</summary>
[StoredAs("Ranking")]
sealed class Ranking : Record
{
    public const string Only = "ranking";

    public List<SeasonTally> Tallies { get; set; } = [];
}

sealed class SeasonTally
{
    public required string ClubId { get; init; }
    public int Season { get; init; }
    public uint Won { get; set; }
    public uint Points { get; set; }
    public uint Yards { get; set; }
}

/// <summary>Ranks the clubs by division, then by their wins, points and yards in the running season and the two before it.</summary>
static class Rankings
{
    const int CountedSeasons = 3;

    /// <summary>Gives the invented seasons before a world's first one figures that agree with their final tables.</summary>
    public static void Seed(World world)
    {
        if (world.Records.Find<Ranking>(Ranking.Only) != null)
            return;

        var season = Seasons.Now(world);
        var tallies =
            from history in world.Records.All<ClubHistory>()
            from result in history.Seasons
            where result.Season > season.Number - CountedSeasons
            let won = (uint)(Leagues.Size - result.Place)
            let points = season.Champions.Find(champion => (champion.Season, champion.ClubId) == (result.Season, history.Id))?.Points ?? 80 + 9 * won
            select new SeasonTally { ClubId = history.Id, Season = result.Season, Won = won, Points = points, Yards = points * (90 - result.Division) };
        world.Records.Add(new Ranking { Id = Ranking.Only, Tallies = [.. tallies] });
    }

    public static void Count(World world, Match match)
    {
        var (tallies, season) = (Of(world).Tallies, Seasons.Now(world).Number);
        foreach (var home in new[] { true, false })
        {
            var club = match.Fixture.ClubId(home);
            var tally = tallies.Find(known => known.ClubId == club && known.Season == season);
            if (tally == null)
                tallies.Add(tally = new() { ClubId = club, Season = season });
            var (scored, taken) = home ? (match.HomeScore, match.AwayScore) : (match.AwayScore, match.HomeScore);
            if (scored > taken)
                tally.Won++;
            tally.Points += scored;
            tally.Yards += (uint)match.Plays.Sum(play => play.Of(home).Yards);
        }
    }

    public static void DropOldestSeason(World world, Season ended) => Of(world).Tallies.RemoveAll(tally => tally.Season <= ended.Number + 1 - CountedSeasons);

    /// <summary>A new club takes over another's place, but not its results.</summary>
    public static void Reset(World world, Club club) => Of(world).Tallies.RemoveAll(tally => tally.ClubId == club.Id);

    public static List<Rank> OfWorld(World world)
    {
        var tallies = Of(world).Tallies.ToLookup(tally => tally.ClubId);
        var rows = world.Records.All<Club>().Select(club => (club.Division, Row: new Rank
        {
            Team = new() { Id = club.Id, Name = club.Name, Country = club.Country, Division = club.Division.ToString() },
            MatchesWon = (uint)tallies[club.Id].Sum(tally => tally.Won),
            PointsScored = (uint)tallies[club.Id].Sum(tally => tally.Points),
            YardScored = (uint)tallies[club.Id].Sum(tally => tally.Yards),
        }));
        return Numbered(rows.OrderBy(club => club.Division)
            .ThenByDescending(club => (club.Row.MatchesWon, club.Row.PointsScored, club.Row.YardScored))
            .ThenBy(club => club.Row.Team.Id, StringComparer.Ordinal)
            .Select(club => club.Row));
    }

    /// <summary>The part of the world ranking that belongs to a division, numbered from 1.</summary>
    public static List<Rank> OfDivision(List<Rank> worldRanking, uint division) =>
        Numbered(worldRanking.Where(row => row.Team.Division == division.ToString()).Select(row => row.Clone()));

    static Ranking Of(World world) => world.Records.Get<Ranking>(Ranking.Only);

    static List<Rank> Numbered(IEnumerable<Rank> ordered)
    {
        var rows = ordered.ToList();
        foreach (var (i, row) in rows.Index())
            row.Rank_ = (uint)i + 1;
        return rows;
    }
}
