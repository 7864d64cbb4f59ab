using Varnu.Lobby;
using Realm = Varnu.Lobby.AccountLoginRealm;
using Result = Varnu.Lobby.LinkAccountResponse.Types.Result;

namespace Gridora.Server;

/// <summary>Who somebody is at another service. Its id is the hash of what proves it.</summary>
[StoredAs("Identity")]
sealed class Identity : Record
{
    public required string PlayerId { get; init; }
}

/// <summary>
/// Accounts that another service vouches for. The services are not ours to have: a stand-in gives each of its users a
/// secret, always the same one, and whoever shows it is that user.
/// </summary>
static class Accounts
{
    /// <summary>Anything shorter could be guessed.</summary>
    const int ShortestProof = 16;

    static readonly Realm[] Services = [Realm.Facebook, Realm.Google, Realm.Apple];

    /// <summary>The account of whoever logs in so; a new one the first time. None without a proof.</summary>
    public static Player? Open(World world, AccountLogin login, LocaleInfo? locale)
    {
        if (ProofOf(login) is not { } proof) return Login.KnownBy(world, login.AlternateToken);
        if (Find(world, login.Realm, proof) is { } player) return player;

        player = Login.NewPlayer(world, locale);
        Link(world, player, login.Realm, proof);
        return player;
    }

    public static void Link(Caller caller, LinkAccountRequest request)
    {
        var (world, player, login) = (caller.World, caller.Player, request.AccountLogin ?? new());
        var response = new LinkAccountResponse { Result = Result.InvalidCredentials };
        if (ProofOf(login) is { } proof)
        {
            var owner = Find(world, login.Realm, proof);
            response.Result =
                owner == player ? Result.SameAccountLinked
                : owner != null ? Result.AccountAlreadyLinked
                // This account is somebody else's there. The newcomer has to begin one.
                : player.Services.Contains(login.Realm) ? Result.NoAccountLinked
                : Result.AccountLinked;
            if (response.Result == Result.AccountLinked) Link(world, player, login.Realm, proof);
            if (response.Result != Result.NoAccountLinked) response.AccountLoginSuccess = Tokens(login);
        }
        caller.Reply(new() { LinkAccountResponse = response });
    }

    /// <summary>What opens the account the next time, also without asking the service again.</summary>
    public static AccountLoginSuccess Tokens(AccountLogin login) => new()
    {
        NewAlternateToken = ProofOf(login) is { } proof ? AlternateOf(login.Realm, proof) : login.AlternateToken,
        NewRefreshToken = login.Realm == Realm.Apple ? ProofOf(login) ?? "" : "",
    };

    static string? ProofOf(AccountLogin login)
    {
        var proof = login.AuthToken != "" ? login.AuthToken : login.RefreshToken;
        return proof.Length >= ShortestProof && Services.Contains(login.Realm) ? proof : null;
    }

    static Player? Find(World world, Realm realm, string proof) =>
        world.Records.Find<Identity>(IdOf(realm, proof)) is { } identity ? world.Records.Get<Player>(identity.PlayerId) : null;

    static void Link(World world, Player player, Realm realm, string proof)
    {
        player.Services.Add(realm);
        world.Records.Add(new Identity { Id = IdOf(realm, proof), PlayerId = player.Id });
        Login.GiveKey(world, player, AlternateOf(realm, proof));
    }

    static string IdOf(Realm realm, string proof) => Login.Hash($"{realm} {proof}");

    static string AlternateOf(Realm realm, string proof) => Login.Hash($"again {realm} {proof}");
}
