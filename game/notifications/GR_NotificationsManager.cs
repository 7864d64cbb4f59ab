/*
 * Keeps the join requests found among the server's notifications and tells subscribers when they
 * may have changed. Once the session data has been processed, Request asks for the full list; its
 * reply empties and refills joinRequests, while a pushed notification is merged into what is held.
 * Both ways end in Add, which raises the event once per batch.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Varnu.NotificationHub;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Notifications;

/// <summary>Holds the join requests of the player's inbox.</summary>
public sealed class GR_NotificationsManager : BaseManager
{
    readonly List<NotificationJoinRequestData> joinRequests = [];

    /// <summary>Raised when the inbox has changed.</summary>
    public event Action? OnNotificationsUpdated;

    /// <summary>Those that are neither handled nor expired.</summary>
    public List<NotificationJoinRequestData> GetJoinRequestsOfType(Status status) =>
        joinRequests.FindAll(request => request.RequestStatus == status && request is { IsInteractable: true, IsExpired: false });

    /// <summary>Marks a player's request as answered.</summary>
    public void OnPrivateTeamInviteManagedByUser(string requesterId)
    {
        // Without an open request from this player nothing is marked, yet the event is still
        // raised.
        GetJoinRequestsOfType(Status.Requested).FindLast(request => request.RequesterId == requesterId)?.Interact();
        OnNotificationsUpdated?.Invoke();
    }

    protected override void OnStarted()
    {
        SubscribeUntilDisabled(() => PlayerData.OnCreateSessionDataProcessed += Request, () => PlayerData.OnCreateSessionDataProcessed -= Request);
        Network.SubscribeUntilDisabled<NotificationUpdateMessage>(this, message => Add([message.Notification]));
        Network.SubscribeUntilDisabled<GetNotificationsListMessage>(this, message =>
        {
            // Add only merges, so without this step requests that the server no longer lists would
            // stay.
            joinRequests.Clear();
            Add(message.NotificationResponse.Notifications);
        });
    }

    static void Request() => Network.GetMessage<GetNotificationsListMessage>()?.Send();

    void Add(IEnumerable<Notification> notifications)
    {
        foreach (var notification in notifications.Where(notification => notification.JoinRequest is not null))
        {
            // A known id is removed first, so a request sent again moves to the end and starts
            // with fresh flags.
            joinRequests.RemoveAll(known => known.Id == notification.NotificationId);
            joinRequests.Add(new(notification));
        }

        OnNotificationsUpdated?.Invoke();
    }
}
