/*
 * Stands between the game and SdkFacebookImplementation, and leaves the handling of login results
 * to a subclass. OnCreated makes the implementation, so it must run before calls that reach the
 * SDK. InitFacebook starts the SDK and a timeout; OnInitializationEnded, which the timeout also
 * calls, stops the timer and activates the app if that is still due. After that, OnPaused reports
 * a new activation on each return to the game.
 */
using Gridora.Core;
using Gridora.Platform;

namespace Gridora.Login;

/// <summary>Initializes the social network's SDK, reports app activations to it, and guards the calls that need a login.</summary>
public abstract class FacebookManager : BaseManager, TimeOutListener
{
    public const string USER_FRIENDS_PERMISSION = "user_friends";
    const float INITIALIZATION_TIMEOUT_SECONDS = 5;

    readonly TimeOut initTimeOut = new("fb_init");
    SdkFacebookImplementation implementation = null!;
    /// <summary>
    /// True from a resume until the next pause. OnPaused uses it to ignore repeated notices.
    /// </summary>
    bool sessionGuard;
    bool initIsInProgress;
    /// <summary>
    /// True while an activation is still owed: at the start, after a pause, or when the last
    /// attempt found the SDK uninitialized.
    /// </summary>
    bool hasToActivateApp = true;

    /// <summary>Set it before the component is created.</summary>
    public IFacebookSdk Sdk { get; set; } = new SimulatedFacebookSdk();

    /// <summary>The read permissions that a plain login asks for.</summary>
    public List<string> Permissions { get; set; } = [];

    public bool IsInitialized => implementation.IsInitialized;

    public bool IsLoggedIn => implementation.IsLoggedIn;

    public string Token => implementation.AccessToken;

    public string UserId => implementation.UserId;

    public string TokenForBusiness => implementation.TokenForBusiness;

    public UserDetails UserDetails => implementation.UserDetails;

    public void InitFacebook()
    {
        if (initIsInProgress)
            return;
        // The flag and the timer are set before Init, because an Init that ended at once would
        // otherwise leave both active.
        initIsInProgress = true;
        initTimeOut.StartTimeOut();
        implementation.Init();
    }

    public void LogOut()
    {
        if (IsInitialized)
            implementation.LogOut();
    }

    public void RefreshPermissionsStatus() => implementation.RefreshPermissionsStatus();

    public bool CheckPermission(string permission) => implementation.CheckPermission(permission);

    /// <param name="callback">Receives the success flag, the request id and the invited ids.</param>
    public void InviteFriends(string title, string text, Action<bool, string, List<string>?>? callback)
    {
        if (callback is not null && !IsLoggedIn)
            callback(false, "", null);
        else
            implementation.InviteFriends(title, text, callback);
    }

    public void AskForPendingApprequests(Action<FacebookAppRequestResponse> callback)
    {
        if (IsLoggedIn)
            implementation.AskForPendingApprequests(callback);
        else
            callback(FacebookAppRequestResponse.NullObject);
    }

    public void LogPurchase(float amount, string currency)
    {
        // Purchases in development builds are not reported, so tests do not add to the sales
        // figures.
        if (!Utils.General.IsDevelopmentBuild && !Utils.General.HasAnyDevelopmentDefine)
            implementation.LogPurchase(amount, currency);
    }

    public void OnTimeOut(string timeoutId) => OnInitializationEnded();

    internal void OnInitializationEnded()
    {
        initTimeOut.StopTimeOut();
        // The flag lets only the first end of an initialization activate the app, whether it comes
        // from the SDK or the timeout. If a resume has already activated it, hasToActivateApp is
        // false and nothing is reported twice.
        if (initIsInProgress && hasToActivateApp)
            ActivateApp();
        initIsInProgress = false;
    }

    protected internal abstract void OnLoginResult(bool success, string message);

    protected void LoginWithPermissions(IReadOnlyList<string> permissions)
    {
        // A login before initialization fails through OnLoginResult, like a refused one, so a
        // waiting caller still gets its answer.
        if (IsInitialized)
            implementation.LogIn(permissions);
        else
            OnLoginResult(false, "!implementation.IsInitialized");
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        implementation = new(Sdk, this);
        initTimeOut.SetComponent(this);
        initTimeOut.SetTimeOutListener(this);
        initTimeOut.SetTimeOutSeconds(INITIALIZATION_TIMEOUT_SECONDS);
    }

    protected override void OnPaused(bool paused)
    {
        // Traced from the start, where the guard is false: a pause is ignored, a resume sets the
        // guard and activates, a second resume is ignored, and the next pause clears the guard and
        // makes an activation due.
        if (sessionGuard != paused)
            return;
        sessionGuard = !paused;
        if (paused)
            hasToActivateApp = true;
        else
            ActivateApp();
    }

    void ActivateApp()
    {
        hasToActivateApp = !IsInitialized;
        if (IsInitialized)
            implementation.ActivateApp();
    }
}
