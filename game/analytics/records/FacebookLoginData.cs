using Gridora.Login;

namespace Gridora.Analytics;

/// <summary>Follows a login with the social network, and the logout from it.</summary>
public sealed class FacebookLoginData
{
    bool loginFlowHasStarted;
    bool logoutRequested;
    string placement = "";
    string reason = "";

    static bool IsLoggedIn => GR_Facebook.Instance is { IsLoggedIn: true };

    public void OnLoginStarted(string page)
    {
        (placement, loginFlowHasStarted) = (page, true);
        Send("requested");
    }

    public void OnLoggedIn()
    {
        if (!loginFlowHasStarted || !IsLoggedIn)
            return;
        loginFlowHasStarted = false;
        Send("succeeded");
    }

    public void OnLoggingOut(string page, string why)
    {
        if (IsLoggedIn && !logoutRequested)
            (placement, reason, logoutRequested) = (page, why, true);
    }

    public void OnLoggedOut()
    {
        if (logoutRequested)
            Send("logged_out");
        CancelLogout();
    }

    /// <summary>A disconnection counts as the start of a logout until the session is back.</summary>
    public void CancelLogout() => (logoutRequested, reason) = (false, "");

    void Send(string action) => new OrbiskEvent("facebook_login") { ["placement"] = placement, ["action"] = action, ["reason"] = reason }.Queue();
}
