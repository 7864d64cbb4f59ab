using Varnu.Lobby;
using Realm = Varnu.Lobby.AccountLoginRealm;
using Result = Varnu.Lobby.LinkAccountResponse.Types.Result;

namespace Gridora.Server;

/// <summary>Links an external account to a player. Its id is the hash of the credential.</summary>
[StoredAs("Identity")]
sealed class Identity : Record
{
    public required string PlayerId { get; init; }
}

/// <summary>
/// Login with external accounts. The providers are simulated: each user gets a fixed secret,
/// and presenting it authenticates that user.
/// </summary>
static class Accounts
{
    /// <summary>Anything shorter could be guessed.</summary>
    const int MinCredentialLength = 16;

    static readonly Realm[] services = [Realm.Facebook, Realm.Google, Realm.Apple];

    /// <summary>
    /// Finds the account for these credentials, or creates it on first use. Null if they are invalid, or if the account that the client
    /// opened last has been deleted: an automatic login must not replace it.
    /// </summary>
    public static Player? Open(World world, AccountLogin login, LocaleInfo? locale)
    {
        var last = Login.FindByToken(world, login.AlternateToken);
        if (CredentialOf(login) is not { } credential)
            return last;
        if (Find(world, login.Realm, credential) is { } player)
            return player;
        if (last == null && login.AlternateToken != "")
            return null;

        player = Login.NewPlayer(world, locale);
        Link(world, player, login.Realm, credential);
        return player;
    }

    public static void Link(Caller caller, LinkAccountRequest request)
    {
        var (world, player, login) = (caller.World, caller.Player, request.AccountLogin ?? new());
        var response = new LinkAccountResponse { Result = Result.InvalidCredentials };
        if (CredentialOf(login) is { } credential)
        {
            var owner = Find(world, login.Realm, credential);
            response.Result =
                owner == player ? Result.SameAccountLinked
                : owner != null ? Result.AccountAlreadyLinked
                // The player is already linked to another user of this provider, so the new user needs a new account.
                : player.Services.Contains(login.Realm) ? Result.NoAccountLinked
                : Result.AccountLinked;
            if (response.Result == Result.AccountLinked)
                Link(world, player, login.Realm, credential);
            if (response.Result != Result.NoAccountLinked)
                response.AccountLoginSuccess = Tokens(login);
        }
        caller.Reply(new() { LinkAccountResponse = response });
    }

    /// <summary>Tokens for the next login, which then needs no call to the provider.</summary>
    public static AccountLoginSuccess Tokens(AccountLogin login) => new()
    {
        NewAlternateToken = CredentialOf(login) is { } credential ? AlternateOf(login.Realm, credential) : login.AlternateToken,
        NewRefreshToken = login.Realm == Realm.Apple ? CredentialOf(login) ?? "" : "",
    };

    static string? CredentialOf(AccountLogin login)
    {
        var credential = login.AuthToken != "" ? login.AuthToken : login.RefreshToken;
        return credential.Length >= MinCredentialLength && services.Contains(login.Realm) ? credential : null;
    }

    public static Player? Find(World world, Realm realm, string credential) =>
        world.Records.Find<Identity>(IdOf(realm, credential)) is { } identity ? world.Records.Get<Player>(identity.PlayerId) : null;

    static void Link(World world, Player player, Realm realm, string credential)
    {
        player.Services.Add(realm);
        world.Records.Add(new Identity { Id = IdOf(realm, credential), PlayerId = player.Id });
        Login.AddToken(world, player, AlternateOf(realm, credential));
        if (realm == Realm.Facebook)
            InboxBonuses.OfferSignInBonus(world, player);
    }

    static string IdOf(Realm realm, string credential) => Login.Hash($"{realm} {credential}");

    static string AlternateOf(Realm realm, string credential) => Login.Hash($"again {realm} {credential}");
}
