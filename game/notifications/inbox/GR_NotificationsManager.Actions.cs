using Gridora.Engine;
using Status = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Notifications;

// The player's claims and answers. A screen sends the request and then reports it here, without waiting for the reply.
public sealed partial class GR_NotificationsManager
{
    /// <summary>Raised with the notification id.</summary>
    public event Action<string>? OnNotificationClaim;

    /// <summary>Raised when the last gift has been collected.</summary>
    public event Action? AllNotificationsCollected;

    /// <summary>Raised with the team id.</summary>
    public event Action<string>? OnTeamInviteAcceptedByUser;

    /// <summary>Raised with the team id.</summary>
    public event Action<string>? OnTeamInviteDeclinedByUser;

    /// <summary>Raised with the request id.</summary>
    public event Action<string>? OnPrivateTeamInviteCanceledByUser;

    public event Action? OnJoinRequestManageComplete;

    public List<NotificationGiftData> GetGiftsToCollect() => GetUncollected<NotificationGiftData>();

    public List<NotificationFacebookRewardData> GetFacebookRewardToCollect() => GetUncollected<NotificationFacebookRewardData>();

    public bool GiftIsCollected(string giftId) => !GetGiftsToCollect().Exists(gift => gift.GiftId == giftId);

    public bool FacebookRewardIsCollected(string id) => !GetFacebookRewardToCollect().Exists(reward => reward.Id == id);

    public bool FriendsBundleIsCollected(string id) => !GetUncollected<NotificationFriendsReferralBundleData>().Exists(bundle => bundle.Id == id);

    /// <summary>Those that are neither handled nor expired.</summary>
    public List<NotificationJoinRequestData> GetJoinRequestsOfType(Status status) =>
        GetNotifications<NotificationJoinRequestData>().FindAll(request => request.RequestStatus == status && request is { IsInteractable: true, IsExpired: false });

    public void OnGiftingConsumption(string giftId)
    {
        InternalGetNotifications<NotificationGiftData>().FindLast(gift => gift.GiftId == giftId)?.Collect();
        if (GetGiftsToCollect().Count == 0)
            Guarded.Raise(AllNotificationsCollected);
        Guarded.Raise(OnNotificationsUpdated);
    }

    /// <summary>Marks a sign-in reward or a friends-track prize as claimed.</summary>
    public void OnConsumption(string id)
    {
        InternalGetNotifications<NotificationCollectableData>().FindLast(entry => entry.Id == id && entry is not NotificationGiftData)?.Collect();
        Raise(OnNotificationClaim, id);
    }

    /// <summary>Marks both the team's invitation and its approval of the player's own request as handled.</summary>
    public void OnTeamInviteAccepted(string teamId)
    {
        FindInvite(teamId)?.Interact();
        GetJoinRequestsOfType(Status.Accepted).FindLast(request => request.TeamId == teamId)?.Interact();
        Raise(OnTeamInviteAcceptedByUser, teamId);
    }

    public void OnTeamInviteDeclined(string teamId)
    {
        FindInvite(teamId)?.Decline();
        Raise(OnTeamInviteDeclinedByUser, teamId);
    }

    /// <summary>Dismisses the outcome of the player's own request, also an expired one.</summary>
    public void OnPrivateTeamInviteCanceled(string requestId)
    {
        GetNotifications<NotificationJoinRequestData>()
            .FindLast(request => request.RequestId == requestId && request.RequestStatus != Status.Requested)?.Interact();
        Raise(OnPrivateTeamInviteCanceledByUser, requestId);
    }

    /// <summary>Marks a player's request as answered.</summary>
    public void OnPrivateTeamInviteManagedByUser(string requesterId)
    {
        if (GetJoinRequestsOfType(Status.Requested).FindLast(request => request.RequesterId == requesterId) is not { } answered)
            return;
        answered.Interact();
        Guarded.Raise(OnJoinRequestManageComplete);
        Guarded.Raise(OnNotificationsUpdated);
    }

    List<T> GetUncollected<T>() where T : NotificationCollectableData => GetNotifications<T>().FindAll(entry => !entry.Collected);

    NotificationInviteData? FindInvite(string teamId) => InternalGetNotifications<NotificationInviteData>().FindLast(invite => invite.SenderTeamId == teamId);

    void Raise(Action<string>? subscribers, string id)
    {
        Guarded.Raise(subscribers, id);
        Guarded.Raise(OnNotificationsUpdated);
    }
}
