using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Login;

/// <summary>The game's use of the social network: one pending login, invitations, and asking for further permissions.</summary>
public sealed class GR_Facebook : FacebookManager
{
    const string PermissionAccepted = "facebook_friends_permission_popup_ok";

    Action<bool>? loginAction;

    public static GR_Facebook? Instance => Managers.Get<GR_Facebook>();

    /// <summary>The callback replaces that of an earlier login, which is then never called.</summary>
    public void LogIn(Action<bool>? callback)
    {
        loginAction = callback ?? loginAction;
        LoginWithPermissions(Permissions);
    }

    public void InviteFriends()
    {
        Network.GetMessage<TimeoutStateMessage>()?.Send(false);
        InviteFriends(Localize("facebook_invite_title"), Localize("facebook_invite_msg"), OnFriendsInvited);
    }

    /// <summary>The callback runs after the login for the permission, whatever its result, but not if the player declines.</summary>
    public void RequestPermission(Action callback, string permission)
    {
        Utils.NativeAlertView.OpenAlertView(
            Localize("facebook_friends_permission_popup_title"),
            Localize("facebook_friends_permission_popup_text"),
            Localize("facebook_friends_permission_popup_cancel"),
            [Localize(PermissionAccepted)]);
        NativeDispatcher.RegisterEvent(NativeAlertViewUtils.ButtonClicked, button =>
        {
            NativeDispatcher.RemoveEvent(NativeAlertViewUtils.ButtonClicked);
            if (button != Localize(PermissionAccepted))
                return;
            loginAction = _ => callback();
            LoginWithPermissions([permission]);
        });
    }

    /// <summary>Reports the invitations that the player has received to the game server, which rewards their senders.</summary>
    public void AskForPendingAppRequests() =>
        AskForPendingApprequests(requests => Network.GetMessage<FacebookReferralMessage>()?.Send(requests.Invites));

    protected internal override void OnLoginResult(bool success, string message)
    {
        var waiting = loginAction;
        loginAction = null;
        waiting?.Invoke(success);
        if (success)
            GR_Analytics.Instance?.OnUserLoggedInWithFacebook();
    }

    protected override void OnStarted()
    {
        InitFacebook();
        Managers.Get<GR_PlayersManager>()?.FriendsIdsReceived += _ => AskForPendingAppRequests();
    }

    static string Localize([Names(NamesAttribute.Text)] string textId) => Managers.Get<ITexts>()?.GetLocalizedText(textId) ?? textId;

    static void OnFriendsInvited(bool success, string requestId, List<string>? invitedIds)
    {
        Network.GetMessage<TimeoutStateMessage>()?.Send(true);
        GR_Analytics.Instance?.OnFacebookInviteFriends(invitedIds?.Count(id => !string.IsNullOrEmpty(id)) ?? 0);
    }
}
