namespace Gridora.Server;

/// <summary>Begins and ends seasons: divisions, cups and champions.</summary>
static class Seasons
{
    /// <summary>The first season that is played; the earlier ones are invented.</summary>
    public const int FirstSeason = 6;

    const int RememberedChampions = 10;

    public static Season Now(World world) => world.Records.Get<Season>(Season.Only);

    /// <summary>Seeds the world, unless it already exists.</summary>
    public static void Open(World world)
    {
        if (world.Records.Find<Season>(Season.Only) != null) return;

        ClubSeeder.Seed(world);
        var season = world.Records.Add(new Season { Id = Season.Only, Number = FirstSeason });
        var clubs = world.Records.All<Club>().OrderBy(club => club.Division).Select(club => club.Id)
            .Chunk(Leagues.Size).Select(division => division.ToList()).ToList();
        for (var past = 1; past < FirstSeason; past++)
            season.Champions.Add(new(past, clubs[0][world.Random.Next(Leagues.Size)], (uint)world.Random.Next(150, 260)));
        Begin(world, clubs);
        MatchDays.Open(world, season, world.Now);
    }

    /// <summary>The fixtures of a round. A cup belongs to the upper of its two divisions.</summary>
    public static IEnumerable<Fixture> Fixtures(World world, Competition competition, uint division, int round) =>
        competition == Competition.League ? Leagues.Fixtures(Leagues.Of(world, division), Now(world).Number, round)
        : Cups.Find(world, division) is { } cup ? Cups.Fixtures(world, cup, Now(world).Number, round)
        : [];

    public static void End(World world, Season season)
    {
        var places = Enumerable.Range(1, (int)Leagues.Divisions)
            .Select(division => Leagues.Of(world, (uint)division).Ranked().ToList()).ToList();
        season.Champions = [.. season.Champions.TakeLast(RememberedChampions - 1), new(season.Number, places[0][0].ClubId, places[0][0].Scored)];

        // The top clubs of a division swap with the bottom clubs of the one above.
        var next = places.Select(division => division.Select(row => row.ClubId).ToList()).ToList();
        for (var upper = 0; upper < next.Count - 1; upper++)
            for (var i = 0; i < Leagues.Movers; i++)
                (next[upper][^(i + 1)], next[upper + 1][i]) = (places[upper + 1][i].ClubId, places[upper][^(i + 1)].ClubId);

        var placements = next.SelectMany((clubs, i) => clubs.Select(world.Records.Get<Club>)
            .Select(club => new Placement(club, Leagues.PlaceOf(world, club), (uint)i + 1)));
        world.Raise(new SeasonEnded(season, [.. placements]));

        season.Number++;
        season.Start = world.Now;
        season.Day = 0;
        Begin(world, next);
        // Deletes old matches, except those in a club's recent results.
        var shown = world.Records.All<Club>().SelectMany(club => club.Results).ToHashSet();
        foreach (var match in world.Records.All<Match>())
            if (!shown.Contains(match.Id)) world.Records.Remove<Match>(match.Id);
    }

    static void Begin(World world, List<List<string>> divisions)
    {
        foreach (var (i, clubs) in divisions.Index())
        {
            var division = (uint)i + 1;
            foreach (var club in clubs.Select(world.Records.Get<Club>).Where(club => club.Division != division))
            {
                SeasonUpdates.SendDivision(world, club, division);
                club.Division = division;
            }

            var id = division.ToString();
            world.Records.Remove<League>(id);
            var table = clubs.Select(club => new Standing { ClubId = club }).ToList();
            world.Records.Add(new League { Id = id, Division = division, Table = table });
            if (i % 2 == 1) Cups.Draw(world, division - 1, divisions[i - 1], clubs);
        }
    }
}
