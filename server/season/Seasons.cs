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
        if (world.Records.Find<Season>(Season.Only) != null)
            return;

        ClubSeeder.Seed(world);
        var season = world.Records.Add(new Season { Id = Season.Only, Number = FirstSeason });
        var clubs = world.Records.All<Club>().OrderBy(club => club.Division).ToList();
        for (var past = 1; past < FirstSeason; past++)
            season.Champions.Add(new(past, clubs[world.Random.Next(Leagues.Size)].Id, (uint)world.Random.Next(150, 260)));
        Begin(world, [.. clubs.Select((club, i) => new Placement(club, i % Leagues.Size + 1, club.Division))]);
        MatchDays.Open(world, season, world.Now);
    }

    /// <summary>The fixtures of a round. A cup belongs to the upper of its two divisions.</summary>
    public static IEnumerable<Fixture> Fixtures(World world, Competition competition, uint division, int round) =>
        competition == Competition.League ? Leagues.Fixtures(Leagues.Of(world, division), Now(world).Number, round)
        : Cups.Find(world, division) is { } cup ? Cups.Fixtures(world, cup, Now(world).Number, round)
        : [];

    /// <summary>The club's fixtures of this season, from the given day on.</summary>
    public static IEnumerable<Fixture> FixturesOf(World world, Club club, int fromDay) =>
        Season.Calendar.Skip(fromDay)
            .SelectMany(day => Fixtures(world, day.Competition, DivisionOf(world, club, day.Competition), day.Round))
            .Where(fixture => fixture.Involves(club.Id));

    /// <summary>The division whose number the competition's fixtures carry.</summary>
    public static uint DivisionOf(World world, Club club, Competition competition) =>
        competition == Competition.League ? club.Division : Cups.Of(world, club).Division;

    public static void End(World world, Season season)
    {
        var champion = Leagues.Of(world, 1).Ranked().First();
        season.Champions = [.. season.Champions.TakeLast(RememberedChampions - 1), new(season.Number, champion.ClubId, champion.Scored)];

        List<Placement> placements =
        [
            .. from league in world.Records.All<League>()
               from row in league.Ranked().Index()
               let place = row.Index + 1
               select new Placement(world.Records.Get<Club>(row.Item.ClubId), place, Leagues.NextDivision(world, league.Division, place)),
        ];
        world.Raise(new SeasonEnded(season, placements));

        season.Number++;
        season.Start = world.Now;
        season.Day = 0;
        Presence.Save(world);
        Begin(world, placements);
        // Deletes old matches, except those that the home page lists: a club's recent results, and those with a waiting reward.
        var shown = world.Records.All<Club>().SelectMany(club => club.Results)
            .Concat(world.Records.Where<Player>(player => player.Rewards.Count > 0).SelectMany(RewardBox.MatchesOf))
            .ToHashSet();
        foreach (var match in world.Records.All<Match>())
            if (!shown.Contains(match.Id))
                world.Records.Remove<Match>(match.Id);
    }

    /// <param name="placements">The clubs' places decide who plays in the cups. Those of a new world are invented.</param>
    static void Begin(World world, List<Placement> placements)
    {
        foreach (var (club, _, division) in placements.Where(placement => placement.NextDivision != placement.Club.Division))
        {
            SeasonUpdates.SendDivision(world, club, division);
            club.Division = division;
        }

        for (var division = 1u; division <= Leagues.Divisions; division++)
        {
            var id = division.ToString();
            world.Records.Remove<League>(id);
            var clubs = placements.FindAll(placement => placement.NextDivision == division);
            world.Records.Add(new League { Id = id, Division = division, Table = clubs.ConvertAll(club => new Standing { ClubId = club.Club.Id }) });
        }

        for (var upper = 1u; upper < Leagues.Divisions; upper += 2)
            Cups.Draw(world, upper, placements.FindAll(placement => placement.NextDivision == upper || placement.NextDivision == upper + 1));
    }
}
