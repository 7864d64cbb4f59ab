/*
 * Adapts the Apple sign-in wrapper to the provider interface, sending TimeoutStateMessage with
 * false before the sign-in and with true when it ends.
 */
using Gridora.Connection;

namespace Gridora.Login;

public sealed class Apple(AppleSignInWrapper wrapper) : IdSourceNetwork
{
    public bool IsInitialized => wrapper.IsInitialized;

    public bool IsLoggedIn => wrapper.IsLoggedIn;

    public string UserId => wrapper.UserId;

    public string AuthenticationToken => wrapper.AuthorizationCodeString;

    public void LogIn(Action done)
    {
        Network.GetMessage<TimeoutStateMessage>()?.Send(false);
        // The result is ignored, because the caller checks IsLoggedIn in done.
        wrapper.SignIn(_ =>
        {
            Network.GetMessage<TimeoutStateMessage>()?.Send(true);
            done();
        });
    }

    public void LogOut() => wrapper.SignOut();

    public void UpdateRefreshToken(string token)
    {
        // An empty token leaves the credentials unchanged.
        if (token.Length > 0)
            wrapper.UpdateCredentials(token);
    }
}
