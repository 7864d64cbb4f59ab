namespace Gridora.Login;

/// <summary>A player without any account elsewhere: the game server's own token is all that tells who it is.</summary>
public sealed class Guest(LoginDataPersistence persistence) : IdSourceNetwork
{
    public bool IsInitialized => persistence.IsInitialized;

    public bool IsLoggedIn => true;

    /// <summary>Without one the server makes a new guest.</summary>
    public string AuthenticationToken => persistence.GuestToken;

    public void LogIn(Action done) => done();

    public void LogOut() { }

    public void UpdateRefreshToken(string token) { }
}
