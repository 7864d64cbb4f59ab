/*
 * Confirming passes the decline to the TeamsManager, tells the notifications manager which team
 * was declined, and closes the popup. Without a stored team nothing is sent and the popup just
 * closes.
 */
using Gridora.Core;
using Gridora.Notifications;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Asks before declining the invitation that was stored with <see cref="GR_NavigationManager.SetTransferTeamData"/>.</summary>
public sealed class UIRejectInviteConfirmationPopup : UIConfirmationPopup
{
    protected override void OnConfirmButton()
    {
        if (Managers.Get<GR_NavigationManager>() is { } navigation && navigation.GetSelectedTransferTeamInfo() is { } team)
        {
            // A missing notification id is passed on as an empty string.
            Managers.Get<TeamsManager>()?.SendDeclineInvite(team.Id, navigation.GetSelectedTransferTeamNotificationId() ?? "");
            Managers.Get<GR_NotificationsManager>()?.OnTeamInviteDeclined(team.Id);
        }

        OnCloseButton();
    }
}
