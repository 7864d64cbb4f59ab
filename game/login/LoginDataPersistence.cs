using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Login;

/// <summary>
/// What the game remembers of the last login. The tokens open the player's account, so they lie among the
/// <see cref="Secrets"/>; the rest stands among the ordinary settings.
/// </summary>
public sealed class LoginDataPersistence
{
    const string IdSourceID = "id_source_id";
    const string TokenGuestID = "token_guest_id";
    const string AlternateTokenID = "alternate_token_id";
    const string ChoseLogoutID = "choseLogout_key";

    public LoginDataPersistence()
    {
        if (PlayerPrefWrapper.IsInitialized)
            Load();
        else
            PlayerPrefWrapper.OnSharedDataLoaded += Load;
    }

    /// <summary>Whether the record has been read. Until then it is empty.</summary>
    public bool IsInitialized { get; private set; }

    public IdSource LastUsedIdSource { get; private set; }

    public string GuestToken { get; private set; } = "";

    public string AlternateToken { get; private set; } = "";

    /// <summary>The player has logged out: the next start must not log in by itself.</summary>
    public bool LastChoiceWasToBeLoggedOut => PlayerPrefWrapper.GetSharedInt(ChoseLogoutID, 0) == 1;

    public void SaveWhetherUserChoseToBeLoggedOut(bool loggedOut)
    {
        PlayerPrefWrapper.SaveSharedInt(ChoseLogoutID, loggedOut ? 1 : 0);
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>Remembers who vouches for the player. Only a guest's token is kept: other services give theirs each time.</summary>
    public void SaveSessionData(IdSource source, string authenticationToken, string alternateToken = "")
    {
        if (source == IdSource.Guest)
            GuestToken = Keep(TokenGuestID, authenticationToken, GuestToken);
        if (alternateToken.Length > 0)
            UpdateAlternateToken(alternateToken);
        UpdateLastUsedIdSource(source);
    }

    public void UpdateAlternateToken(string token) => AlternateToken = Keep(AlternateTokenID, token, AlternateToken);

    public void ClearGuestToken() => GuestToken = Keep(TokenGuestID, "", GuestToken);

    /// <summary>A guest stays the same guest at the next login.</summary>
    public void OnLogOut() => UpdateAlternateToken("");

    /// <summary>The server has refused the credentials: they are of no use any more.</summary>
    public void OnIncorrectLogin(bool isGuest)
    {
        if (isGuest)
            ClearGuestToken();
        else
            UpdateAlternateToken("");
        UpdateLastUsedIdSource(IdSource.None);
    }

    /// <summary>Forgets everything, as if nobody had ever logged in here.</summary>
    public void Clear()
    {
        ClearGuestToken();
        UpdateAlternateToken("");
        UpdateLastUsedIdSource(IdSource.None);
    }

    /// <summary>Early versions kept tokens among the settings. Such a one is moved, and not lost on the way.</summary>
    static string Read(string name)
    {
        if (PlayerPrefWrapper.GetSharedString(name) is { Length: > 0 } old && Secrets.Set(name, old))
        {
            PlayerPrefWrapper.DeleteSharedKeyIfPresent(name);
            PlayerPrefWrapper.SaveSharedData();
        }

        return Secrets.Get(name) ?? "";
    }

    static string Keep(string name, string token, string known)
    {
        if (token == known)
            return token;
        if (!(token.Length > 0 ? Secrets.Set(name, token) : Secrets.Delete(name)))
            Log.Error("The login can't be stored: the next start will not know it");
        return token;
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
        LastUsedIdSource = Enum.IsDefined(source) ? source : IdSource.None;
        GuestToken = Read(TokenGuestID);
        AlternateToken = Read(AlternateTokenID);
        IsInitialized = true;
    }
}
