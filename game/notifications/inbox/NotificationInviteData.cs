/*
 * Tracks who invited the player to one team and whether the invitation can still be answered.
 * Interact and Decline close it for good, while expiry and team membership are worked out at each
 * read, so IsOpen can change without a call.
 */
using Gridora.Core;
using Gridora.Player;
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>An invitation to a team, from one or more of its members.</summary>
public sealed class NotificationInviteData(Notification notification) : NotificationBaseData(notification)
{
    /// <summary>
    /// Starts with the first inviter; the inbox adds others through AddSender when it merges
    /// invitations from the same team, and a repeated sender is ignored.
    /// </summary>
    readonly List<string> senderIds = [notification.InviteNotification.SenderId];

    public IReadOnlyList<string> SenderIds => senderIds;

    public string SenderTeamId { get; } = notification.InviteNotification.SenderTeamId;

    public DateTime ExpirationDate { get; } = DateTimeUtils.ConvertFromIso(notification.InviteNotification.ExpiresOn);

    public bool IsInteractable { get; private set; } = true;

    public bool IsDeclined { get; private set; }

    public bool IsExpired => ExpirationDate < DateTimeUtils.GetCurrentTime();

    /// <summary>Whether the player can still answer it.</summary>
    public bool IsOpen => IsInteractable && !IsDeclined && !IsExpired && SenderTeamId != PlayerData.UserInfo.TeamId;

    public void AddSender(string playerId)
    {
        if (!senderIds.Contains(playerId))
            senderIds.Add(playerId);
    }

    public void Decline() => IsDeclined = true;

    public void Interact() => IsInteractable = false;
}
