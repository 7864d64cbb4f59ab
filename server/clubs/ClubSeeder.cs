namespace Gridora.Server;

/// <summary>Fills a new world with clubs of bots.</summary>
static class ClubSeeder
{
    enum Access
    {
        Open,
        Closed,
        MinLevel,
        Full,
    }

    /// <summary>One entry for each club of a division, so that a player who looks for a club finds every kind.</summary>
    static readonly Access[] accesses =
    [
        Access.Open, Access.Open, Access.Closed, Access.Open, Access.Full,
        Access.Open, Access.MinLevel, Access.Open, Access.Closed, Access.Open,
    ];

    static readonly string[] places =
    [
        "Harbor", "Summit", "Prairie", "Canyon", "Lakeside", "Ironbridge", "Redwood", "Northgate", "Copper Hill", "Stonebrook",
    ];

    static readonly string[] nicknames =
    [
        "Herons", "Badgers", "Comets", "Lanterns", "Drifters", "Otters", "Anvils", "Kestrels", "Mustangs", "Thunder",
    ];

    public static void Seed(World world)
    {
        for (var division = 1u; division <= Leagues.Divisions; division++)
            for (var i = 0; i < Leagues.Size; i++)
            {
                var number = (int)(division - 1) * Leagues.Size + i;
                var access = accesses[i];
                var club = world.Records.Add(new Club
                {
                    Id = world.Random.NextClubId(),
                    // Each place has one club per division, and every name is unique.
                    Name = $"{places[i]} {nicknames[(i + (int)division) % nicknames.Length]}",
                    Description = $"Playing for {places[i]} since the first season.",
                    Country = world.Random.Pick(Bots.Countries),
                    Crest = (uint)(1 + number % 20),
                    Division = division,
                    IsOpen = access != Access.Closed,
                    MinLevel = access == Access.MinLevel ? 10u : 0,
                });
                Bots.Populate(world, club, access == Access.Full ? Clubs.MaxMembers(world) : Bots.SquadSize);
            }
    }
}
