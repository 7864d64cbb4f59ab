/*
 * Tries a silent sign-in first and falls back to the interactive one, keeping the continuation in
 * loginCallback. The client's two events are moved to the main thread and end in Report, which
 * hands the result to that continuation. The final result is saved as a flag, and at the next
 * launch a flag of 1 starts LogIn again once the shared preferences are loaded.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Platform;

namespace Gridora.Login;

/// <summary>Signs in to a Google account, silently if possible, and again at each launch if the last attempt succeeded.</summary>
public sealed class GR_GoogleSignIn : BaseManager
{
    public const SignInOptions Options = SignInOptions.DefaultSignIn | SignInOptions.RequestIdToken | SignInOptions.RequestServerAuthCode;

    Action<bool>? loginCallback;

    public static GR_GoogleSignIn? Instance => Managers.Get<GR_GoogleSignIn>();

    /// <summary>Set it before the component is created.</summary>
    public IGoogleSignInClient Client { get; set; } = new SimulatedGoogleSignInClient();

    public bool IsInitialized { get; private set; }

    public bool IsLoggedIn => Client.IsConnected;

    public string UserId => Client.UserId;

    /// <summary>The code of the last successful sign-in, which the game server exchanges for the account.</summary>
    public string ServerAuthCode { get; private set; } = "";

    public string IdToken { get; private set; } = "";

    /// <summary>
    /// The suffix gives each server its own flag.
    /// </summary>
    static string ShouldLoginStartupId => "ggl_should_login_startup" + GameAddresses.ServerSuffix;

    /// <summary>The callback replaces that of a sign-in that is still waiting, which is then never called.</summary>
    public void LogIn(Action? callback = null)
    {
        Network.GetMessage<TimeoutStateMessage>()?.Send(false);
        loginCallback = success =>
        {
            if (success)
                Complete(true);
            else
            {
                // Stored before SignIn, so that the second result goes to Complete instead of
                // starting another attempt.
                loginCallback = Complete;
                Client.SignIn();
            }
        };
        Client.SignInSilently();

        // Runs the callback on failure too and passes no result, so the caller has to check
        // IsLoggedIn.
        void Complete(bool success)
        {
            SaveShouldLoginAtStartup(success);
            Network.GetMessage<TimeoutStateMessage>()?.Send(true);
            callback?.Invoke();
        }
    }

    public void LogOut()
    {
        // Cleared even if nobody is logged in, so that the next launch doesn't sign in by itself.
        SaveShouldLoginAtStartup(false);
        if (IsLoggedIn)
            Client.SignOut();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Stores the tokens before reporting, because the callback may read ServerAuthCode at
        // once.
        Client.ConnectionSucceeded += (idToken, serverAuthCode) => MainThreadDispatcher.Invoke(() =>
        {
            (IdToken, ServerAuthCode) = (idToken ?? "", serverAuthCode ?? "");
            Report(true);
        });
        Client.ConnectionFailed += () => MainThreadDispatcher.Invoke(() => Report(false));
        // Comes after the subscriptions, so that an event raised during initialization is not
        // missed.
        Client.Initialize(Options);
        IsInitialized = true;
    }

    protected override void OnStarted()
    {
        if (PlayerPrefWrapper.IsInitialized)
            TryLoginAtStartup();
        else
            PlayerPrefWrapper.OnSharedDataLoaded += TryLoginAtStartup;
    }

    static void SaveShouldLoginAtStartup(bool shouldLogin)
    {
        PlayerPrefWrapper.SaveSharedInt(ShouldLoginStartupId, shouldLogin ? 1 : 0);
        PlayerPrefWrapper.SaveSharedData();
    }

    void TryLoginAtStartup()
    {
        // Makes this run only once. If OnStarted called it directly, there is no subscription and
        // the removal does nothing.
        PlayerPrefWrapper.OnSharedDataLoaded -= TryLoginAtStartup;
        if (PlayerPrefWrapper.GetSharedInt(ShouldLoginStartupId, 0) == 1)
            LogIn();
    }

    void Report(bool success)
    {
        // Cleared before the call, because a failed silent attempt stores Complete in the field,
        // and clearing it afterwards would lose that. A result that nobody waits for is dropped.
        var waiting = loginCallback;
        loginCallback = null;
        waiting?.Invoke(success);
    }
}
