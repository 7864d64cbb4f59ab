namespace Gridora.Server;

/// <summary>
/// Invents the seasons before a new world's first one. They are worked out backwards, so that every promotion and relegation
/// leads to the divisions as they are now.
/// </summary>
static class PastSeasons
{
    /// <summary>The most seasons that a bot has already played for its club.</summary>
    const int MaxBotSeasons = 3;

    public static void Seed(World world)
    {
        if (world.Records.All<ClubHistory>().Count > 0)
            return;

        var season = Seasons.Now(world);
        var clubs = world.Records.All<Club>();
        var results = clubs.ToDictionary(club => club, _ => new List<ClubSeason>());
        var divisions = clubs.GroupBy(club => club.Division).OrderBy(group => group.Key).Select(group => group.ToList()).ToList();
        // A world saved before clubs had histories may hold champions of seasons that were really played.
        for (var i = season.Champions.FindLastIndex(champion => champion.Season < Seasons.FirstSeason); i >= 0; i--)
        {
            divisions = TablesLeadingTo(world, divisions);
            season.Champions[i] = season.Champions[i] with { ClubId = divisions[0][0].Id };
            var finalists = divisions.Chunk(2).SelectMany(pair => Shuffled(world, pair.SelectMany(table => table.Take(Leagues.Size / 2))).Take(4).Index()).ToList();
            var cupPlaces = finalists.ToDictionary(finalist => finalist.Item, finalist => (int?)finalist.Index + 1);
            foreach (var (division, table) in divisions.Index())
                foreach (var (place, club) in table.Index())
                    results[club].Insert(0, new(season.Champions[i].Season, (uint)division + 1, place + 1, cupPlaces.GetValueOrDefault(club)));
        }

        foreach (var club in clubs)
        {
            results[club].ForEach(result => SeasonRecords.Record(world, club, result));
            foreach (var bot in club.Members.Select(world.Records.Get<Player>).Where(member => member.IsBot))
                foreach (var result in results[club].TakeLast(world.Random.Next(1, MaxBotSeasons + 1)))
                {
                    AddStatistics(world, bot, result);
                    SeasonRecords.Record(world, bot, club, result.Season, result);
                }
        }
    }

    /// <summary>Final tables, best club first, after which the clubs would be in the given divisions.</summary>
    static List<List<Club>> TablesLeadingTo(World world, List<List<Club>> divisions)
    {
        var tables = divisions.ConvertAll(division => Shuffled(world, division));
        for (var upper = 0; upper < tables.Count - 1; upper++)
            for (var i = 0; i < Leagues.PromotedFrom(world, (uint)upper + 2); i++)
                (tables[upper][^(i + 1)], tables[upper + 1][i]) = (tables[upper + 1][i], tables[upper][^(i + 1)]);
        return tables;
    }

    static void AddStatistics(World world, Player bot, ClubSeason result)
    {
        var (touchdowns, goals) = ((ulong)world.Random.Next(6), (ulong)world.Random.Next(4));
        bot.Touchdowns += touchdowns;
        bot.Points += 7 * touchdowns + 3 * goals;
        bot.Yards += (ulong)world.Random.Next(400, 1500) + 150 * touchdowns;
        bot.GamesWon += (ulong)(Leagues.Size - result.Place);
        bot.GamesLost += (ulong)(result.Place - 1);
    }

    static List<Club> Shuffled(World world, IEnumerable<Club> clubs) => [.. clubs.OrderBy(_ => world.Random.Next(int.MaxValue))];
}
