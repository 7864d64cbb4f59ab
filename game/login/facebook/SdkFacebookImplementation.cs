/*
 * Forwards login, purchase, invitation and permission calls to the SDK and caches the Graph
 * replies about the user. Until Init has completed, the token and user id read as empty and
 * permission checks fail. After an initialization that finds a session, and after a successful
 * login, GetLoggedInUserData sends three requests, and a routine run by the manager waits for two
 * of the replies before the manager is told. LogOut stops that routine, so a completion that is
 * still pending is not reported.
 */
using System.Collections;
using Gridora.Engine;
using Gridora.Platform;

namespace Gridora.Login;

/// <summary>Adapts the social network's SDK, and keeps what the Graph API has said about the logged-in user.</summary>
public sealed class SdkFacebookImplementation(IFacebookSdk sdk, FacebookManager flowDelegate)
{
    const string PermissionsPath = "/me/permissions";

    Dictionary<string, string> permissionsStatus = [];
    Routine? loginData;

    public bool IsInitialized { get; private set; }

    public bool IsLoggedIn => sdk.IsLoggedIn;

    public string AccessToken => IsInitialized && IsLoggedIn ? sdk.AccessToken : "";

    public string UserId => IsInitialized && IsLoggedIn ? sdk.UserId : "";

    public string TokenForBusiness { get; private set; } = "";

    public UserDetails UserDetails { get; private set; } = UserDetails.NullObject;

    public void Init()
    {
        if (IsInitialized)
            return;
        sdk.Init(() =>
        {
            // Set before the manager is told, so that the token and user id can already be read in
            // OnInitializationEnded.
            IsInitialized = true;
            if (IsLoggedIn)
                GetLoggedInUserData(flowDelegate.OnInitializationEnded);
            else
                flowDelegate.OnInitializationEnded();
        });
    }

    public void ActivateApp() => sdk.ActivateApp();

    public void LogIn(IReadOnlyList<string> permissions) => sdk.LogInWithReadPermissions(permissions, reply =>
    {
        // An error text or a cancellation fails the login, and so does a clean reply if the SDK
        // holds no session. A null Error does not match the pattern and also counts as a failure.
        if (reply is { Error.Length: 0, Cancelled: false } && IsLoggedIn)
        {
            GetLoggedInUserData(() => flowDelegate.OnLoginResult(true, ""));
            return;
        }

        LogOut();
        flowDelegate.OnLoginResult(false, "LoginCallback - " + reply.Error);
    });

    public void LogOut()
    {
        flowDelegate.Stop(loginData);
        UserDetails = UserDetails.NullObject;
        sdk.LogOut();
    }

    public void LogPurchase(float amount, string currency)
    {
        if (IsInitialized)
            sdk.LogPurchase(amount, currency);
    }

    public void InviteFriends(string title, string text, Action<bool, string, List<string>?>? callback) =>
        sdk.ShowAppRequestDialog(new(title, text, "app_non_users", FacebookAppRequestResponse.APPREQUEST_DATA_INVITE), reply =>
        {
            if (reply is { Cancelled: false, Error.Length: 0 })
                callback?.Invoke(true, reply.RequestId, reply.To ?? []);
            else
                callback?.Invoke(false, "", null);
        });

    public void AskForPendingApprequests(Action<FacebookAppRequestResponse> callback) => sdk.Get(
        "/me/apprequests?fields=action_type,object,application,created_time,data,from,id,message,to",
        reply => callback(GraphParsers.AppRequests(reply)));

    /// <summary>
    /// A permission absent from the last reply is refused, as is one that was declined or expired;
    /// other statuses pass. If the reply lists "email" as "declined", the lookup succeeds but the
    /// result is false.
    /// </summary>
    public bool CheckPermission(string permission) =>
        IsInitialized && permissionsStatus.TryGetValue(permission, out var status) && status is not ("declined" or "expired");

    public void RefreshPermissionsStatus() => sdk.Get(PermissionsPath, reply => permissionsStatus = GraphParsers.Permissions(reply));

    void GetLoggedInUserData(Action completed)
    {
        // Locals, not fields: each call waits on its own pair of flags, so replies to an earlier
        // call can't complete a later one.
        var (hasUser, hasPermissions) = (false, false);
        sdk.Get("/me?fields=id,name,email", reply => (UserDetails, hasUser) = (GraphParsers.Me(reply), true));
        sdk.Get(PermissionsPath, reply => (permissionsStatus, hasPermissions) = (GraphParsers.Permissions(reply), true));
        // Not waited for, so completed can run while TokenForBusiness still has its previous
        // value.
        sdk.Get("me?fields=token_for_business", reply => TokenForBusiness = GraphParsers.TokenForBusiness(reply));
        loginData = flowDelegate.StartRoutine(WaitForReplies());

        IEnumerator WaitForReplies()
        {
            // Yields before the first check, so completed runs after an end of frame at the
            // earliest, even if both replies are already there.
            do
                yield return Wait.EndOfFrame;
            while (!hasUser || !hasPermissions);
            completed();
        }
    }
}
