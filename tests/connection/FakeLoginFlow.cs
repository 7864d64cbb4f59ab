/*
 * Stands in for the login flow in connection tests. A login request notes the current time in
 * Attempts, invokes the waiting UI callback and opens the TCP connection; the credentials go out
 * separately, when BuildSessionRequest is called. The handler subscribed in OnStarted stores the
 * guest token from the session reply and then announces the leagues. Logging out and aborting do
 * nothing.
 */
using Gridora.Core;
using Varnu.Lobby;

namespace Gridora.Tests.Connection;

/// <summary>A fake login flow: logs in as a guest by connecting, and reports the leagues as ready once there is a session.</summary>
public sealed class FakeLoginFlow : BaseManager, ILoginFlow, ILoginFlowEvents, ILeagues
{
    string token = "";

    public List<DateTime> Attempts { get; } = [];

    public bool IsInitialized => true;

    public IdSource LastUsedIdSource { get; set; } = IdSource.Guest;

    public bool LastChoiceWasToBeLoggedOut => false;

    public IdSource CurrentIdSource => IdSource.Guest;

    public Action? ShowWaitForConnectionUI { get; set; }

    public Action? DismissWaitForConnectionUI { get; set; }

    public Action? ResolveFlow { get; set; }

    public Action<string>? ShowConnectionErrorUI { get; set; }

    public float ConnectionErrorUIDuration => 1;

    public Action? OnLeaguesReady { get; set; }

    public bool IsSignedIn(IdSource source) => false;

    public void Login(IdSource source) => LoginWithLastUsedCredentials();

    public void LoginWithLastUsedCredentials()
    {
        // Noted before connecting, so an attempt counts even when the connection fails.
        Attempts.Add(DateTimeUtils.GetCurrentTime());
        ShowWaitForConnectionUI?.Invoke();
        Gridora.Connection.Network.Tcp!.Connect();
    }

    public void Abort() { }

    public void LogOut() { }

    public void LogOutWithoutSaving() { }

    public void LogOutOf(IdSource source) { }

    public void OnIncorrectLogin() { }

    public void CheckFinalFeedbackPopup() { }

    /// <summary>
    /// Carries the token from the latest session reply, so it differs between the first login and a
    /// reconnection.
    /// </summary>
    public CreateSessionRequest BuildSessionRequest() => new() { ClientVersion = 100, Guest = new() { AuthToken = token } };

    protected override void OnStarted() => Managers.Get<IServerConnection>()!.OnSessionCreated += response =>
    {
        token = response.LoginSuccess.Guest.NewAuthToken;
        OnLeaguesReady?.Invoke();
    };
}
