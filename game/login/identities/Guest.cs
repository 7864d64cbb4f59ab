namespace Gridora.Login;

/// <summary>The guest provider: the player has no external account and is identified only by the game server's token.</summary>
public sealed class Guest(LoginDataPersistence persistence) : IdSourceNetwork
{
    public bool IsInitialized => persistence.IsInitialized;

    public bool IsLoggedIn => true;

    public string UserId => "";

    /// <summary>If this is empty, the server creates a new guest.</summary>
    public string AuthenticationToken => persistence.GuestToken;

    public void LogIn(Action done) => done();

    public void LogOut() { }

    public void UpdateRefreshToken(string token) { }
}
