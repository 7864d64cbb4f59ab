/*
 * Forwards the provider interface to the Google service, whose LogIn sends the timeout messages
 * itself.
 */
namespace Gridora.Login;

public sealed class Google(GR_GoogleSignIn service) : IdSourceNetwork
{
    public bool IsInitialized => service.IsInitialized;

    public bool IsLoggedIn => service.IsLoggedIn;

    public string UserId => service.UserId;

    /// <summary>
    /// The game server gets the auth code, not the ID token.
    /// </summary>
    public string AuthenticationToken => service.ServerAuthCode;

    public void LogIn(Action done) => service.LogIn(done);

    public void LogOut() => service.LogOut();

    public void UpdateRefreshToken(string token) { }
}
