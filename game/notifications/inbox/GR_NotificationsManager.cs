/*
 * Turns server notifications into typed entries, keeps them in one list and tells subscribers of
 * changes. Once the session data has been processed, Request asks for the full list, from which
 * ReplaceNotificationsList rebuilds the inbox; a single pushed notification goes through
 * AddNotification. Both use TryToAddNewNotification, which merges invitations and replaces entries
 * with a known id. Only a pushed entry that was really added reaches OnNewNotificationReceived.
 * OnNotificationsUpdated comes after the list has changed, so its subscribers can read the new
 * state.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>The player's inbox. It is fetched at every login; in between, the server pushes single entries.</summary>
public sealed partial class GR_NotificationsManager : BaseManager
{
    public const string GuestNotificationTimePrefId = "GuestNotificationTimePrefId";

    readonly List<NotificationBaseData> notifications = [];

    /// <summary>Raised with the whole inbox, after the server has sent it.</summary>
    public event Action<IReadOnlyList<NotificationBaseData>>? NotificationsReceived;

    /// <summary>Raised for a pushed entry, unless it has replaced or joined one that was there.</summary>
    public event Action<NotificationBaseData>? NewNotificationReceived;

    /// <summary>Raised after every change: by the server, a claim or an answer.</summary>
    public event Action? OnNotificationsUpdated;

    /// <summary>
    /// Carries the lost amount as a positive number.
    /// </summary>
    public event Action<uint>? OnExperienceLost;

    public static bool IsFacebookLogin => Managers.Get<StartupFlowManager>()?.loginFlow?.CurrentIdSource == IdSource.Facebook;

    /// <summary>For a player who has not signed in with Facebook, the offer to do so comes first.</summary>
    public IReadOnlyList<NotificationBaseData> GetAllNotifications() => IsFacebookLogin ? notifications : [GetFacebookRewardDataForGuests(), .. notifications];

    /// <summary>
    /// The cast holds because GetAllNotifications puts the guest offer at index 0 whenever the
    /// player is not signed in with Facebook. Held rewards of that type are left out for such a
    /// player.
    /// </summary>
    public List<T> GetNotifications<T>() where T : NotificationBaseData =>
        !IsFacebookLogin && typeof(T) == typeof(NotificationFacebookRewardData) ? [(T)GetAllNotifications()[0]] : InternalGetNotifications<T>();

    public T? GetNotification<T>(string id) where T : NotificationBaseData => InternalGetNotifications<T>().Find(entry => entry.Id == id);

    /// <summary>The entry that offers the sign-in reward. It is never held or collected.</summary>
    public static NotificationFacebookRewardData GetFacebookRewardDataForGuests() =>
        new(new Notification { NotificationId = "guest_login", Datetime = PlayerPrefWrapper.GetSharedString(GuestNotificationTimePrefId) });

    /// <summary>
    /// Flags set on the old entries are lost here. No entry counts as newly received: MarkUnread,
    /// OnExperienceLost and the referral reward belong to pushed entries, and the unread state
    /// after a full list follows from the timestamps.
    /// </summary>
    public void ReplaceNotificationsList(IEnumerable<Notification> received)
    {
        notifications.Clear();
        foreach (var entry in received.Select(notification => notification.ConvertToClientNotification()).OfType<NotificationBaseData>())
            TryToAddNewNotification(entry);
        // Subscribers get the live list, which later changes will alter.
        Guarded.Raise(NotificationsReceived, notifications);
        Guarded.Raise(OnNotificationsUpdated);
    }

    public void AddNotification(Notification notification)
    {
        if (notification.ConvertToClientNotification() is not { } entry)
            return;
        // A pushed skill protection takes the place of the first one held, whatever its id, and is
        // not announced as new.
        var isReplacement = entry is NotificationSkillProtectionData && TryToReplace(held => held is NotificationSkillProtectionData, entry);
        if (!isReplacement && TryToAddNewNotification(entry))
            OnNewNotificationReceived(entry);
        Guarded.Raise(OnNotificationsUpdated);
    }

    protected override void OnStarted()
    {
        SaveStartingTimeStampForGuestNotification();
        Network.SubscribeUntilDisabled<GetNotificationsListMessage>(this, message => ReplaceNotificationsList(message.NotificationResponse.Notifications));
        Network.SubscribeUntilDisabled<NotificationUpdateMessage>(this, message => AddNotification(message.Notification));
        // The new time becomes the date of the guest offer, so the offer can count as unread again
        // after each new session.
        Network.SubscribeUntilDisabled<CreateSessionMessage>(this, (FromServer _) => SaveStartingTimeStampForGuestNotification());
        SubscribeUntilDisabled(() => PlayerData.OnCreateSessionDataProcessed += Request, () => PlayerData.OnCreateSessionDataProcessed -= Request);
        SubscribeUntilDisabled(() => GameState.OnGameStateStart += OnGameStateStart, () => GameState.OnGameStateStart -= OnGameStateStart);
        SubscribeUntilDisabled(() => GameState.OnGameStateEnd += OnGameStateEnd, () => GameState.OnGameStateEnd -= OnGameStateEnd);
        // The lookup happens once, so without the minigame at this moment its claims are not
        // followed.
        if (Managers.Get<MiniGameManager>()?.Get<GiftingMinigame>() is { } gifting)
            SubscribeUntilDisabled(() => gifting.OnGiftingConsumption += OnGiftingConsumption, () => gifting.OnGiftingConsumption -= OnGiftingConsumption);
    }

    static void Request() => Network.GetMessage<GetNotificationsListMessage>()?.Send();

    static void SaveStartingTimeStampForGuestNotification() => SaveDate(GuestNotificationTimePrefId, DateTimeUtils.GetCurrentTime());

    static void SaveDate(string key, DateTime date)
    {
        PlayerPrefWrapper.SaveSharedString(key, DateTimeUtils.ConvertToIso(date));
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>
    /// Leaves out invitations to the team the player is already in. The list is a fresh copy, but
    /// its entries are the held ones, so Collect or Interact on them changes the inbox.
    /// </summary>
    List<T> InternalGetNotifications<T>() where T : NotificationBaseData =>
        [.. notifications.OfType<T>().Where(entry => entry is not NotificationInviteData invite || invite.SenderTeamId != PlayerData.UserInfo.TeamId)];

    /// <summary>Returns false if the entry has replaced or joined a held one. A team has at most one invitation in the list.</summary>
    bool TryToAddNewNotification(NotificationBaseData entry)
    {
        if (entry is NotificationInviteData invite
            && notifications.OfType<NotificationInviteData>().FirstOrDefault(held => held.SenderTeamId == invite.SenderTeamId) is { } earlier)
        {
            // A closed invitation makes way, and the new one is then added as new. An open one
            // with another id only gains the sender, keeps its own id and expiry, and the new
            // entry is dropped. With the same id it is replaced in place below.
            if (!earlier.IsOpen)
                notifications.Remove(earlier);
            else if (earlier.Id != invite.Id)
            {
                earlier.AddSender(invite.SenderId);
                return false;
            }
        }

        if (TryToReplace(held => held.Id == entry.Id, entry))
            return false;
        notifications.Add(entry);
        return true;
    }

    /// <summary>
    /// Overwrites the first match where it stands, so the order of the inbox is kept.
    /// </summary>
    bool TryToReplace(Predicate<NotificationBaseData> matches, NotificationBaseData entry)
    {
        var index = notifications.FindIndex(matches);
        if (index >= 0)
            notifications[index] = entry;
        return index >= 0;
    }

    /// <summary>
    /// The unread flag is raised first, so subscribers to the events below already see it.
    /// </summary>
    void OnNewNotificationReceived(NotificationBaseData entry)
    {
        MarkUnread();
        // The match is case-sensitive and finds "xp" within "experience_1" too. A Delta of -5 is
        // raised as 5; negating as long keeps even the lowest int valid, as 2147483648 fits in a
        // uint.
        if (entry is NotificationStandardData { Delta: < 0 } loss && loss.ProductId.Contains("xp", StringComparison.Ordinal))
            Guarded.Raise(OnExperienceLost, (uint)-(long)loss.Delta);
        if (entry is NotificationFacebookReferralBonusData)
            GR_PlayerData.AddReferralReward();
        Guarded.Raise(NewNotificationReceived, entry);
    }
}
