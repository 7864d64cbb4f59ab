using System.Globalization;
using Gridora.Core;
using Gridora.Teams;

namespace Gridora.Notifications;

/// <summary>Invitations, requests to join the player's team, and the answers to the player's own requests.</summary>
public sealed class UIInvitesTab : UIInboxTab
{
    /// <summary>Newest first.</summary>
    public static List<NotificationBaseData> GetNotifications() =>
    [
        .. (Inbox?.GetNotifications<NotificationBaseData>() ?? [])
            .Where(entry => entry is NotificationInviteData { IsOpen: true } or NotificationJoinRequestData { IsVisibleOnNotificationHub: true })
            .OrderByDescending(entry => entry.DateTime),
    ];

    protected override string? GetBadgeText() => GetNotifications().Count is > 0 and var count ? count.ToString(CultureInfo.CurrentCulture) : null;

    protected override void OnSelect() => Sections.Show(this, GetNotifications(), "menu_notifications_invitesempty");

    protected override void OnEnableInternal()
    {
        base.OnEnableInternal();
        Managers.Get<TeamsManager>()?.OnTeamChanged += OnTeamChanged;
    }

    protected override void OnDisableInternal()
    {
        base.OnDisableInternal();
        Managers.Get<TeamsManager>()?.OnTeamChanged -= OnTeamChanged;
    }

    /// <summary>Rebuilds when a listed entry is gone. A new one waits, so that no button moves under the pointer.</summary>
    protected override void OnNotificationsUpdated()
    {
        base.OnNotificationsUpdated();
        if (isSelected && Sections.listAdapter.Data is { } listed && (listed.Count == 0 || listed.Except(GetNotifications()).Any()))
            OnSelect();
    }

    void OnTeamChanged(TeamData team) => OnNotificationsUpdated();
}
