/*
 * Decides whether the inbox deserves the player's attention, from a stored last-read time, two
 * flags and the entries still open. A pushed entry goes through MarkUnread, and entering or
 * leaving NotificationsState lowers or raises the flag. ThereIsSomethingNew combines all of this.
 */
using Gridora.Core;

namespace Gridora.Notifications;

// Whether the inbox has something that the player has not seen or dealt with.
public sealed partial class GR_NotificationsManager
{
    public const string LastReadNotificationTimePrefId = "LastReadNotificationTimePrefId";

    bool somethingNeedsToBeRead;
    /// <summary>
    /// Remembers a push that came while the page was open, until the page closes.
    /// </summary>
    bool notificationReceivedWhenPageWasOpen;

    /// <param name="count">The number of entries that ask for an action.</param>
    public bool ThereIsSomethingNew(out int count)
    {
        count = 0;
        if (!TryGetMostRecentNotificationTimestamp(out var newest))
            return false;
        // The stamp has whole seconds.
        if (!TryGetLastReadNotificationTimestamp(out var read) || DateTimeUtils.Truncate(newest, TimeSpan.FromSeconds(1)) > read)
            somethingNeedsToBeRead = true;
        // This counts held entries only, so the sign-in offer for guests can make the inbox new
        // but never adds to the count.
        count = notifications.Count(entry => entry is NotificationInviteData { IsOpen: true } or NotificationJoinRequestData { IsVisibleOnNotificationHub: true }
            or NotificationGiftData { Collected: false } or NotificationFacebookRewardData { Collected: false });
        return somethingNeedsToBeRead || count > 0;
    }

    /// <summary>
    /// Has to be called once the player has read the inbox: opening the page only lowers the flag,
    /// and ThereIsSomethingNew raises it again while the stored time is older than the newest
    /// entry.
    /// </summary>
    public void UpdateLastReadNotificationTimestamp()
    {
        if (TryGetMostRecentNotificationTimestamp(out var newest))
            SaveDate(LastReadNotificationTimePrefId, newest);
    }

    /// <summary>
    /// On an empty inbox the date is the current time and the result is false.
    /// </summary>
    public bool TryGetMostRecentNotificationTimestamp(out DateTime date)
    {
        var all = GetAllNotifications();
        date = all.Count > 0 ? all.Max(entry => entry.DateTime) : DateTimeUtils.GetCurrentTime();
        return all.Count > 0;
    }

    /// <summary>
    /// The date means something only when the result is true.
    /// </summary>
    public static bool TryGetLastReadNotificationTimestamp(out DateTime date)
    {
        var stored = PlayerPrefWrapper.GetSharedString(LastReadNotificationTimePrefId);
        date = DateTimeUtils.ConvertFromIso(stored);
        return stored.Length > 0;
    }

    void MarkUnread()
    {
        if (GameState.Is<NotificationsState>())
            notificationReceivedWhenPageWasOpen = true;
        else
            somethingNeedsToBeRead = true;
    }

    void OnGameStateStart(BaseState state)
    {
        if (state is NotificationsState)
            somethingNeedsToBeRead = false;
    }

    void OnGameStateEnd(BaseState state)
    {
        if (state is NotificationsState && notificationReceivedWhenPageWasOpen)
            (somethingNeedsToBeRead, notificationReceivedWhenPageWasOpen) = (true, false);
    }
}
