using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Varnu.Lobby;
using Reason = Varnu.Lobby.Disconnect.Types.Reason;

namespace Gridora.Server;

/// <summary>A guest's key to the account. Kept as its hash, so that the file opens no account.</summary>
sealed class GuestKey : Record
{
    public required string PlayerId { get; init; }
}

/// <summary>Opens a session, for a guest known by a token or a new one without.</summary>
static class Login
{
    /// <summary>Older clients are told to update.</summary>
    const uint OldestClient = 1;

    public static void Open(Caller caller, CreateSessionRequest request)
    {
        if (caller.Connection.PlayerId != null) Refuse(caller, Reason.LoggedInAlready);
        else if (request.ClientVersion < OldestClient) Refuse(caller, Reason.IncompatibleClient);
        else if (request.Guest is not { AuthToken: var token }) Refuse(caller, Reason.InvalidLoginCredentials);
        else if (token == "") Welcome(caller, NewGuest(caller.World, request.Locale, out token), token);
        else if (KnownGuest(caller.World, token) is { } player) Welcome(caller, player, token);
        else Refuse(caller, Reason.InvalidLoginCredentials);
    }

    static Player? KnownGuest(World world, string token) =>
        world.Records.Find<GuestKey>(Hash(token)) is { } key ? world.Records.Get<Player>(key.PlayerId) : null;

    static void Welcome(Caller caller, Player player, string token)
    {
        var (world, connection) = caller;
        Energy.CatchUp(world, player);
        // Before the player hears of matches: what is over by now comes with the lists, not as news.
        Matches.CatchUp(world, player);

        caller.Reply(new()
        {
            CreateSessionResponse = new()
            {
                LoginSuccess = new()
                {
                    UserInfo = player.OwnRecord(world.Now),
                    AnalyticsSessionId = Guid.NewGuid().ToString(),
                    // The same key again: a new one could be lost on the way, and the account with it.
                    Guest = new() { NewAuthToken = token },
                },
                UnixEpoch = (int)world.Now.ToUnixTimeSeconds(),
                ScheduledMaintenance = world.Switches.Maintenance,
                ConfigurationInfo = { new ConfigurationInfo { Version = world.Content.Version } },
            },
        });
        Presence.Enter(caller, player);
    }

    static Player NewGuest(World world, LocaleInfo? locale, out string token)
    {
        token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        var player = world.Records.Add(new Player
        {
            Id = Guid.NewGuid().ToString(),
            Name = $"Rookie {world.Random.Next(1000, 10000)}",
            Country = CountryOf(locale?.RegionCode),
            Goods = new()
            {
                [Products.Energy] = Energy.Most(world),
                [Products.Gold] = 20,
                [Products.Helmets] = 2,
                [Products.Experience] = 0,
            },
            NextEnergy = world.Now + Energy.Pause(world),
            NextFreeGold = world.Now,
        });
        world.Records.Add(new GuestKey { Id = Hash(token), PlayerId = player.Id });
        Clubs.TakeIn(world, player);
        return player;
    }

    static void Refuse(Caller caller, Reason reason) => caller.Reply(new() { Disconnect = new() { Reason = reason } });

    static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    /// <summary>Clients name the device's language, not its country: each language stands for the country most speak it in.</summary>
    static string CountryOf(string? language)
    {
        try
        {
            return new RegionInfo(CultureInfo.CreateSpecificCulture(language ?? "").Name).TwoLetterISORegionName.ToLowerInvariant();
        }
        catch (ArgumentException)
        {
            return "us";
        }
    }
}
