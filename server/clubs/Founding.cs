namespace Gridora.Server;

/// <summary>Fills a new world with clubs and their people.</summary>
static class Founding
{
    const int FirstMembers = 11;

    enum Door
    {
        Open,
        Closed,
        ForTheSkilled,
        Full,
    }

    /// <summary>So that whoever looks for a club finds every kind.</summary>
    static readonly Door[] Doors =
        [Door.Open, Door.Open, Door.Closed, Door.Open, Door.Full, Door.Open, Door.ForTheSkilled, Door.Open, Door.Closed, Door.Open];

    static readonly string[] Places =
    [
        "Harbor", "Summit", "Prairie", "Canyon", "Lakeside", "Ironbridge", "Redwood", "Northgate", "Copper Hill", "Stonebrook",
    ];

    static readonly string[] Nicknames =
    [
        "Herons", "Badgers", "Comets", "Lanterns", "Drifters", "Otters", "Anvils", "Kestrels", "Mustangs", "Thunder",
    ];

    static readonly string[] FirstNames =
    [
        "Ada", "Ben", "Carla", "Dmitri", "Elif", "Felix", "Greta", "Hassan", "Ines", "Jonas", "Keiko", "Luca", "Maya", "Noah", "Olga",
        "Pablo", "Quinn", "Rosa", "Sami", "Tara", "Umar", "Vera", "Wim", "Xenia", "Yuri", "Zoe",
    ];

    static readonly string[] Countries = ["us", "de", "fr", "es", "it", "gb", "jp", "br", "ca", "mx", "nl", "se", "tr", "pl"];

    /// <summary>Ten clubs for each division. Players are better the higher they play.</summary>
    public static void Open(World world)
    {
        for (var division = 1u; division <= Leagues.Divisions; division++)
            for (var i = 0; i < Leagues.Size; i++)
            {
                var number = (int)(division - 1) * Leagues.Size + i;
                var door = Doors[i];
                var club = world.Records.Add(new Club
                {
                    Id = NewClubId(),
                    // Each place has one club a division, and no name comes twice.
                    Name = $"{Places[i]} {Nicknames[(i + (int)division) % Nicknames.Length]}",
                    Description = $"Playing for {Places[i]} since the first season.",
                    Country = Pick(world, Countries),
                    Crest = (uint)(1 + number % 20),
                    Division = division,
                    IsOpen = door != Door.Closed,
                    MinLevel = door == Door.ForTheSkilled ? 10u : 0,
                });
                Man(world, club, door == Door.Full ? Club.MostMembers : FirstMembers);
            }
    }

    /// <summary>Gives a club without anybody new people.</summary>
    public static void Man(World world, Club club, int people = FirstMembers)
    {
        for (var member = 0; member < people; member++) club.Members.Add(NewBot(world, club).Id);
        club.Captains.Add(club.Members[0]);
    }

    /// <summary>Exactly 40 characters: with fewer the client drops the id, with more it takes the club for an invented one.</summary>
    static string NewClubId() => $"{Guid.NewGuid():N}{Guid.NewGuid():N}"[..40];

    static Player NewBot(World world, Club club) => world.Records.Add(new Player
    {
        Id = Guid.NewGuid().ToString(),
        Name = $"{Pick(world, FirstNames)} {(char)('A' + world.Random.Next(26))}.",
        Country = world.Random.Next(2) == 0 ? club.Country : Pick(world, Countries),
        IsBot = true,
        ClubId = club.Id,
        JoinedClub = world.Now,
        Level = (uint)world.Random.Next(1, 4 + 3 * (int)(Leagues.Divisions - club.Division)),
    });

    static string Pick(World world, string[] of) => of[world.Random.Next(of.Length)];
}
