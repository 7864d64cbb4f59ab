namespace Gridora.Server;

/// <summary>Creates bots and lets them act. A bot is a <see cref="Player"/> without a connection, bound by the same rules.</summary>
static class Bots
{
    public const int SquadSize = 11;

    public static readonly string[] Countries = ["us", "de", "fr", "es", "it", "gb", "jp", "br", "ca", "mx", "nl", "se", "tr", "pl"];

    static readonly string[] firstNames =
    [
        "Ada", "Ben", "Carla", "Dmitri", "Elif", "Felix", "Greta", "Hassan", "Ines", "Jonas", "Keiko", "Luca", "Maya", "Noah", "Olga",
        "Pablo", "Quinn", "Rosa", "Sami", "Tara", "Umar", "Vera", "Wim", "Xenia", "Yuri", "Zoe",
    ];

    /// <summary>Fills an empty club with new bots and makes the first its captain. Higher divisions get higher levels.</summary>
    public static void Populate(World world, Club club, int count = SquadSize)
    {
        // The captain comes first, then the members of the academy.
        for (var i = 0; i < count; i++)
            club.Members.Add(Create(world, club, isRookie: i is > 0 and <= ClubMessages.AcademySize).Id);
        club.Captains.Add(club.Members[0]);
    }

    /// <summary>Sends a request as the bot, in the current transaction. Replies are discarded.</summary>
    /// <returns>False if the bot is asleep and did nothing.</returns>
    public static bool TrySend(World world, Player bot, FromClient request)
    {
        var caller = Caller.ForBot(world, bot);
        if (!BotHours.IsAwake(bot, world.Now))
            return false;
        world.Registry.Dispatch(caller, request);
        return true;
    }

    /// <summary>Queues a request. If the bot is asleep at that time, it sends it on waking.</summary>
    public static void SendAt(World world, Player bot, DateTimeOffset time, FromClient request) =>
        Jobs.Schedule(world, BotHours.NextAwake(bot, time), new QueuedRequest(bot.Id, request));

    /// <summary>
    /// The first names of the members and of those who have applied. Bots are addressed by theirs, so it should be the only one in the club.
    /// </summary>
    public static HashSet<string> FirstNamesIn(World world, Club club)
    {
        var applicants = world.Records.Where<Application>(application => application.ClubId == club.Id && (application.IsPending || application.IsAccepted));
        return [.. club.Members.Concat(applicants.Select(application => application.PlayerId)).Select(id => FirstName(world.Records.Get<Player>(id)))];
    }

    /// <summary>Renames the bots that share a first name. Until the world was opened by this version, new clubs could have such.</summary>
    public static void RenameNamesakes(World world)
    {
        if (world.Records.Find<NamesakesRenamed>(NamesakesRenamed.Only) != null)
            return;
        world.Records.Add(new NamesakesRenamed { Id = NamesakesRenamed.Only });
        foreach (var club in world.Records.All<Club>())
        {
            var names = new HashSet<string>();
            foreach (var bot in club.Members.Select(world.Records.Get<Player>).Where(member => member.IsBot && !names.Add(FirstName(member))))
            {
                bot.Name = NewName(world, club);
                world.Raise(new PlayerRenamed(bot));
            }
        }
    }

    public static string FirstName(Player player) => player.Name.Split(' ')[0];

    /// <summary>A bot without a club whose level qualifies it for this one.</summary>
    public static Player CreateFreeAgent(World world, Club club)
    {
        var bot = Create(world, club);
        bot.ClubId = null;
        bot.Level = Math.Max(bot.Level, club.MinLevel);
        return bot;
    }

    static Player Create(World world, Club club, bool isRookie = false) => world.Records.Add(new Player
    {
        Id = world.Random.NextId(),
        Name = NewName(world, club),
        Country = world.Random.Next(2) == 0 ? club.Country : world.Random.Pick(Countries),
        IsBot = true,
        ClubId = club.Id,
        JoinedClub = world.Now,
        Level = isRookie
            ? (uint)world.Random.Next(1, (int)ClubMessages.LastAcademyLevel + 1)
            : ClubMessages.LastAcademyLevel + (uint)world.Random.Next(1, 4 + 3 * (int)(Leagues.Divisions - club.Division)),
    });

    static string NewName(World world, Club club) =>
        $"{world.Random.Pick([.. firstNames.Except(FirstNamesIn(world, club))])} {(char)('A' + world.Random.Next(26))}.";

    [StoredAs("NamesakesRenamed")]
    sealed class NamesakesRenamed : Record
    {
        public const string Only = "bots";
    }

    [StoredAs("BotRequest")]
    sealed record QueuedRequest(string BotId, FromClient Request) : IJob
    {
        public void Run(World world)
        {
            // The job runs late if the server was down, and the bot may be asleep by then.
            if (world.Records.Find<Player>(BotId) is { } bot && !TrySend(world, bot, Request))
                SendAt(world, bot, world.Now, Request);
        }
    }
}
