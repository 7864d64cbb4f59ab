using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Login;

/// <summary>
/// Stores the data of the last login. The tokens grant access to the player's account, so they are kept in <see cref="Secrets"/>;
/// the rest is in the ordinary preferences. Each server has its own keys, so a token reaches only the server that issued it.
/// </summary>
public sealed class LoginDataPersistence
{
    readonly string serverSuffix = GameAddresses.ServerSuffix;

    public LoginDataPersistence()
    {
        if (PlayerPrefWrapper.IsInitialized)
            Load();
        else
            PlayerPrefWrapper.OnSharedDataLoaded += Load;
    }

    string IdSourceID => "id_source_id" + serverSuffix;

    string TokenGuestID => "token_guest_id" + serverSuffix;

    string TokenFBID => "token_fb_id" + serverSuffix;

    string AlternateTokenID => "alternate_token_id" + serverSuffix;

    string ChoseLogoutID => "choseLogout_key" + serverSuffix;

    /// <summary>Whether the stored data has been loaded. Until then all values are empty.</summary>
    public bool IsInitialized { get; private set; }

    public IdSource LastUsedIdSource { get; private set; }

    public string GuestToken { get; private set; } = "";

    public string AlternateToken { get; private set; } = "";

    /// <summary>Whether the player has logged out, in which case the next start must not log in automatically.</summary>
    public bool LastChoiceWasToBeLoggedOut => PlayerPrefWrapper.GetSharedInt(ChoseLogoutID, 0) == 1;

    public void SaveWhetherUserChoseToBeLoggedOut(bool loggedOut)
    {
        PlayerPrefWrapper.SaveSharedInt(ChoseLogoutID, loggedOut ? 1 : 0);
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>
    /// Saves the identity provider. Only a guest's authentication token is stored; other providers supply theirs at each login.
    /// </summary>
    public void SaveSessionData(IdSource source, string authenticationToken, string alternateToken = "")
    {
        if (source == IdSource.Guest)
            GuestToken = StoreToken(TokenGuestID, authenticationToken, GuestToken);
        if (alternateToken.Length > 0)
            UpdateAlternateToken(alternateToken);
        UpdateLastUsedIdSource(source);
    }

    public void UpdateAlternateToken(string token) => AlternateToken = StoreToken(AlternateTokenID, token, AlternateToken);

    /// <summary>Remembers whose account a sign-in opens: the guest token's, or that of a provider's identity.</summary>
    public void SaveOwner(IdSource source, string identityId, string playerId)
    {
        PlayerPrefWrapper.SaveSharedString(OwnerID(source), $"{playerId} {identityId}");
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>False if the owner is unknown.</summary>
    public bool IsOwner(IdSource source, string identityId, string playerId) =>
        PlayerPrefWrapper.GetSharedString(OwnerID(source)) == $"{playerId} {identityId}";

    /// <summary>Deletes the guest token if it opens this player's account.</summary>
    public void ClearGuestTokenOf(string playerId)
    {
        if (IsOwner(IdSource.Guest, "", playerId))
            ClearGuestToken();
    }

    /// <summary>Keeps the guest token, so that the next guest login resumes the same account.</summary>
    public void OnLogOut() => UpdateAlternateToken("");

    /// <summary>Discards the credentials that the server has rejected.</summary>
    public void OnIncorrectLogin(bool isGuest)
    {
        if (isGuest)
            ClearGuestToken();
        else
        {
            DeleteFacebookToken();
            UpdateAlternateToken("");
        }
        UpdateLastUsedIdSource(IdSource.None);
    }

    /// <summary>Deletes the login record of a deleted player. A guest token that opens another account stays.</summary>
    public void OnHostChanged(string playerId)
    {
        ClearGuestTokenOf(playerId);
        UpdateAlternateToken("");
        UpdateLastUsedIdSource(IdSource.None);
        DeleteFacebookToken();
    }

    /// <summary>
    /// Reads a token. Early versions kept tokens in the preferences; such a token is deleted there only after it has been
    /// migrated.
    /// </summary>
    static string Read(string name)
    {
        if (PlayerPrefWrapper.GetSharedString(name) is { Length: > 0 } old && Secrets.Set(name, old))
        {
            PlayerPrefWrapper.DeleteSharedKeyIfPresent(name);
            PlayerPrefWrapper.SaveSharedData();
        }

        return Secrets.Get(name) ?? "";
    }

    static string StoreToken(string name, string token, string known)
    {
        if (token == known)
            return token;
        if (!(token.Length > 0 ? Secrets.Set(name, token) : Secrets.Delete(name)))
            Log.Error("Failed to store the login token; it will be missing at the next start");
        return token;
    }

    void ClearGuestToken()
    {
        GuestToken = StoreToken(TokenGuestID, "", GuestToken);
        // Otherwise the next guest would belong to this one until its own owner has been written.
        PlayerPrefWrapper.DeleteSharedKeyIfPresent(OwnerID(IdSource.Guest));
        PlayerPrefWrapper.SaveSharedData();
    }

    string OwnerID(IdSource source) => $"{source}_owner".ToLowerInvariant() + serverSuffix;

    /// <summary>Only early versions wrote this key.</summary>
    void DeleteFacebookToken()
    {
        PlayerPrefWrapper.DeleteSharedKeyIfPresent(TokenFBID);
        PlayerPrefWrapper.SaveSharedData();
    }

    void UpdateLastUsedIdSource(IdSource source)
    {
        if (source == LastUsedIdSource)
            return;
        LastUsedIdSource = source;
        PlayerPrefWrapper.SaveSharedInt(IdSourceID, (int)source);
        PlayerPrefWrapper.SaveSharedData();
    }

    void Load()
    {
        PlayerPrefWrapper.OnSharedDataLoaded -= Load;
        var source = (IdSource)PlayerPrefWrapper.GetSharedInt(IdSourceID, 0);
        // Without its token, an automatic login would silently create a new guest.
        LastUsedIdSource = Enum.IsDefined(source) && !Secrets.IsUnreadable ? source : IdSource.None;
        GuestToken = Read(TokenGuestID);
        AlternateToken = Read(AlternateTokenID);
        IsInitialized = true;
    }
}
