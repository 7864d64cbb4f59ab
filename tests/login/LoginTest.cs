using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Player;
using Gridora.Tests.Connection;
using Gridora.Tests.Core;
using Gridora.Tests.Player;
using Varnu.Lobby;

namespace Gridora.Tests.Login;

/// <summary>
/// Base class for tests of the login flow, with a server that never replies and fake sign-in providers that the test controls. The
/// flow's actions are recorded.
/// </summary>
public abstract class LoginTest : CoreTest
{
    protected sealed class Service(LoginTest test, IdSource source) : IdSourceNetwork
    {
        Action? waiting;

        public bool IsInitialized { get; set; } = true;

        public bool IsLoggedIn { get; set; }

        public string UserId => $"{source} user";

        /// <summary>The result of signing in. While it is null, the sign-in stays pending.</summary>
        public bool? Outcome { get; set; } = true;

        public string AuthenticationToken => $"{source} proof";

        public void LogIn(Action done)
        {
            test.Record($"sign in {source}");
            waiting = done;
            if (Outcome is { } outcome)
                Answer(outcome);
        }

        public void Answer(bool outcome)
        {
            IsLoggedIn = outcome;
            waiting!();
        }

        public void LogOut() => test.Record($"sign out {source}");

        public void UpdateRefreshToken(string token) { }
    }

    readonly RecordingServer server = new();
    readonly List<string> seen = [];

    protected LoginTest() => Begin();

    protected static GR_LoginFlow Flow => World.Find<GR_LoginFlow>()!;

    protected Service Facebook { get; private set; } = null!;

    protected Service Google { get; private set; } = null!;

    /// <summary>The sign-in dialogs of the Apple account, which only some platforms have.</summary>
    private protected ManualAppleBindings Apple { get; private set; } = null!;

    /// <summary>The callback that answers the current confirmation prompt.</summary>
    protected Action<bool>? Answer { get; private set; }

    /// <summary>Builds the scene. Call it again after a restart.</summary>
    protected void Begin()
    {
        GameAddresses.UseServer("127.0.0.1", server.Port, server.Port);
        Scenes.Define("login", scene =>
        {
            CoreObjects.AddTo(scene, [new ServerDatabase { GameAddresses.Server }]);
            ConnectionObjects.AddTo(scene);
            ConfigurationObjects.AddTo(scene);
            new PlayerFeature().AddTo(scene);
            scene.Child("Apple").Add<AppleSignInWrapper>(made => made.Bindings = Apple = new());
            new LoginFeature().AddTo(scene);
        });
        Scenes.LoadScene("login");
        Host.RunReal(() => Flow is { IsInitialized: true } && ConfigurationIsThere);
        Flow.LoginIdSources[IdSource.Facebook] = Facebook = new Service(this, IdSource.Facebook);
        Flow.LoginIdSources[IdSource.Google] = Google = new Service(this, IdSource.Google);
        var events = Managers.Get<GR_LoginFlowEventsManager>()!;
        events.ShowWaitForConnectionUI += () => Record("wait");
        events.DismissWaitForConnectionUI += () => Record("dismiss");
        events.ShowConnectionErrorUI += text => Record("error");
        events.OnLogout += () => Record("logged out");
        events.UpdateCallbackForConfirmIdentityChangePopup += answer => Ask("change account?", answer);
        events.UpdateCallbackForConfirmLogoutAndTryAgainPopup += answer => Ask("log out?", answer);
        Network.Tcp!.OnDisconnection += reason => Record($"hang up for {reason}");
        // Discards the events raised during start-up.
        Host.Steps(5);
        Take();
    }

    /// <summary>The events recorded since the last call.</summary>
    protected string Take()
    {
        var taken = string.Join(", ", seen);
        seen.Clear();
        return taken;
    }

    /// <summary>Delivers the session response that the server would send for the current credentials.</summary>
    protected void CreateSession(string newGuestKey = "key")
    {
        Host.RunReal(() => Network.Tcp!.IsConnected);
        var success = new LoginSuccess { UserInfo = FakeServer.Juno };
        if (Flow.CurrentIdSource == IdSource.Guest)
            success.Guest = new() { NewAuthToken = newGuestKey };
        else
            success.Account = new() { NewAlternateToken = "alternate", NewRefreshToken = Flow.CurrentIdSource == IdSource.Apple ? "refresh" : "" };
        FakeServer.Send<CreateSessionMessage>(new() { CreateSessionResponse = new() { LoginSuccess = success } });
    }

    protected void PlayAsGuest()
    {
        Flow.Login(IdSource.Guest);
        CreateSession();
        Take();
    }

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
        GC.SuppressFinalize(this);
    }

    static bool ConfigurationIsThere => Managers.Get<ConfigurationManager>() is { IsReady: true };

    void Record(string what) => seen.Add(what);

    void Ask(string question, Action<bool> answer)
    {
        Record(question);
        Answer = answer;
    }
}
