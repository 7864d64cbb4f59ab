/*
 * Describes one join request and whether it still needs attention. The status is fixed at
 * construction, so a new status needs a new entry; only Interact changes this one, and it cannot
 * be undone. Expiry and team membership are checked at each read.
 */
using Gridora.Core;
using Gridora.Player;
using Varnu.NotificationHub;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Notifications;

/// <summary>Another player's request to join the team, or the answer to the player's own.</summary>
public sealed class NotificationJoinRequestData(Notification notification) : NotificationBaseData(notification)
{
    public string RequestId { get; } = notification.JoinRequest.RequestId;

    public Status RequestStatus { get; } = notification.JoinRequest.Status;

    public string RequesterId { get; } = notification.JoinRequest.RequesterId;

    public string TeamId { get; } = notification.JoinRequest.TeamId;

    public DateTime ExpirationDate { get; } = DateTimeUtils.ConvertFromIso(notification.JoinRequest.ExpiresOn);

    public TimeSpan DurationTimeSpan { get; } = TimeSpan.FromSeconds(notification.JoinRequest.DurationSecs);

    public bool IsInteractable { get; private set; } = true;

    public bool IsExpired => ExpirationDate < DateTimeUtils.GetCurrentTime();

    /// <summary>Whether it waits for a decision of the player's team.</summary>
    public bool IsActive => TeamId == PlayerData.UserInfo.TeamId && !IsExpired && RequestStatus == Status.Requested;

    /// <summary>
    /// Expiry hides only an open request. An expired Accepted answer stays visible until Interact
    /// is called, while an expired Requested one disappears by itself.
    /// </summary>
    public bool IsVisibleOnNotificationHub => IsInteractable && (IsActive || RequestStatus is Status.Accepted or Status.Refused or Status.PlayerRejected);

    public void Interact() => IsInteractable = false;
}
