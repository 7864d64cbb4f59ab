/*
 * Adapts the Facebook manager to the provider interface, sending TimeoutStateMessage with false
 * before the sign-in and with true before done runs.
 */
using Gridora.Connection;

namespace Gridora.Login;

public sealed class Facebook(GR_Facebook manager) : IdSourceNetwork
{
    public bool IsInitialized => manager.IsInitialized;

    public bool IsLoggedIn => manager.IsLoggedIn;

    public string UserId => manager.UserId;

    public string AuthenticationToken => manager.Token;

    public void LogIn(Action done)
    {
        Network.GetMessage<TimeoutStateMessage>()?.Send(false);
        // The result is ignored, because done takes none.
        manager.LogIn(_ =>
        {
            Network.GetMessage<TimeoutStateMessage>()?.Send(true);
            done();
        });
    }

    public void LogOut() => manager.LogOut();

    public void UpdateRefreshToken(string token) { }
}
