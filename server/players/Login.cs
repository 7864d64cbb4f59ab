using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Varnu.Lobby;
using Reason = Varnu.Lobby.Disconnect.Types.Reason;

namespace Gridora.Server;

/// <summary>A login token. Only its hash is stored, so the database does not reveal it.</summary>
[StoredAs("GuestKey")]
sealed class GuestKey : Record
{
    public required string PlayerId { get; init; }
}

/// <summary>Opens a session for a known token, or creates a guest account if there is no token.</summary>
static class Login
{
    /// <summary>Older clients are told to update.</summary>
    const uint OldestClient = 1;

    public static void Open(Caller caller, CreateSessionRequest request)
    {
        var world = caller.World;
        if (caller.Connection.PlayerId != null)
            Refuse(caller, Reason.LoggedInAlready);
        else if (request.ClientVersion < OldestClient)
            Refuse(caller, Reason.IncompatibleClient);
        else if (request.Guest is { AuthToken: "" })
            WelcomeNewGuest(caller, request.Locale);
        // Keeps the same token: if a new one were lost in transit, the account would be lost too.
        else if (request.Guest is { AuthToken: var token } && FindByToken(world, token) is { } guest)
            Welcome(caller, guest, new() { Guest = new() { NewAuthToken = token } });
        else if (request.Account is { } login && Accounts.Open(world, login, request.Locale) is { } player)
            Welcome(caller, player, new() { Account = Accounts.Tokens(login) });
        else
            Refuse(caller, Reason.InvalidLoginCredentials);
    }

    public static Player? FindByToken(World world, string token) =>
        world.Records.Find<GuestKey>(Hash(token)) is { } key ? world.Records.Get<Player>(key.PlayerId) : null;

    public static void AddToken(World world, Player player, string token) =>
        world.Records.Add(new GuestKey { Id = Hash(token), PlayerId = player.Id });

    public static Player NewPlayer(World world, LocaleInfo? locale)
    {
        var player = world.Records.Add(new Player
        {
            Id = world.Random.NextId(),
            Name = $"Rookie {world.Random.Next(1000, 10000)}",
            Country = CountryOf(locale?.RegionCode),
        });
        world.Raise(new AccountCreated(player));
        return player;
    }

    public static string Hash(string token) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    static void WelcomeNewGuest(Caller caller, LocaleInfo? locale)
    {
        var token = Convert.ToHexString(RandomNumberGenerator.GetBytes(32));
        var player = NewPlayer(caller.World, locale);
        AddToken(caller.World, player, token);
        Welcome(caller, player, new() { Guest = new() { NewAuthToken = token } });
    }

    /// <param name="success">Holds the tokens for the next login.</param>
    static void Welcome(Caller caller, Player player, LoginSuccess success)
    {
        var world = caller.World;
        world.Raise(new LoggingIn(player));

        success.UserInfo = player.OwnRecord(world);
        success.AnalyticsSessionId = world.Random.NextId();
        var reply = new CreateSessionResponse
        {
            LoginSuccess = success,
            UnixEpoch = (int)world.Now.ToUnixTimeSeconds(),
            ScheduledMaintenance = world.Switches.Maintenance,
            ConfigurationInfo = { new ConfigurationInfo { Version = world.Content.Version } },
        };
        world.Raise(new BuildingLoginReply(player, reply));
        caller.Reply(new() { CreateSessionResponse = reply });
        Presence.Enter(caller, player);
        world.Raise(new LoggedIn(player));
    }

    static void Refuse(Caller caller, Reason reason) => caller.Reply(new() { Disconnect = new() { Reason = reason } });

    /// <summary>Clients send the device's language, not its country, so the language's default region is used.</summary>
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
