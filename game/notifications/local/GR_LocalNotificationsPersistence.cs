/*
 * Keeps the scheduling record in three shared preference keys: the player, the reminders as JSON,
 * and the time of the pass. GR_LocalNotifications loads the old record, appends the new reminders
 * and saves the result, starting afresh when a different player is logged in. Once the data has
 * been tracked, ClearData empties the record.
 */
using System.Globalization;
using Gridora.Core;

namespace Gridora.Notifications.Local;

/// <summary>Stores which reminders were scheduled, so that the next run can tell which of them have been shown.</summary>
public static class GR_LocalNotificationsPersistence
{
    const string UserIdKey = "ppk_lnp_uid";
    const string NotificationsKey = "ppk_lnp_n";
    const string ScheduleDateKey = "ppk_lnp_sts";

    public static string LoadUserId() => PlayerPrefWrapper.GetSharedString(UserIdKey);

    public static List<Notification> LoadNotifications() => DecodeFromJson(PlayerPrefWrapper.GetSharedString(NotificationsKey));

    /// <summary>The local time of the last pass; now if there was none.</summary>
    public static DateTime LoadScheduleDate()
    {
        // The upper bound keeps AddSeconds from overflowing. DateTime.MaxValue rounds up to
        // 253402300800, one second too far, so the comparison has to be strict.
        var isValid = long.TryParse(PlayerPrefWrapper.GetSharedString(ScheduleDateKey), CultureInfo.InvariantCulture, out var seconds)
            && seconds >= 0 && seconds < ToSeconds(DateTime.MaxValue);
        // Marking the epoch as Local changes no digits, so the clock time survives the round trip:
        // 08:00 on 2 January 1970 is stored as 115200 and read back as 08:00.
        return DateTime.SpecifyKind(DateTime.UnixEpoch, DateTimeKind.Local).AddSeconds(isValid ? seconds : ToSeconds(DateTimeUtils.GetCurrentTime()));
    }

    public static void Save(string userId, IEnumerable<Notification> notifications, DateTime date)
    {
        PlayerPrefWrapper.SaveSharedString(UserIdKey, userId);
        PlayerPrefWrapper.SaveSharedString(NotificationsKey, EncodeToJson(notifications));
        PlayerPrefWrapper.SaveSharedString(ScheduleDateKey, ToSeconds(date).ToString(CultureInfo.InvariantCulture));
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>
    /// The schedule date stays, so LoadScheduleDate still reports the last pass after a clear.
    /// </summary>
    public static void ClearData()
    {
        PlayerPrefWrapper.DeleteSharedKeyIfPresent(UserIdKey);
        PlayerPrefWrapper.DeleteSharedKeyIfPresent(NotificationsKey);
    }

    /// <summary>
    /// Stores three fields and drops the rest, so a loaded reminder can be identified but not
    /// scheduled again.
    /// </summary>
    public static string EncodeToJson(IEnumerable<Notification> notifications) => Json.Serialize(notifications
        .Select(notification => new Dictionary<string, object?>
        {
            ["secondsDelay"] = notification.SecondsDelay, ["messageId"] = notification.MessageId, ["notificationId"] = notification.NotificationId,
        })
        .ToList());

    /// <summary>
    /// Text that isn't a JSON list gives an empty list. An entry without an integer delay and a
    /// text messageId is skipped, while a missing notificationId becomes 0.
    /// </summary>
    public static List<Notification> DecodeFromJson(string json) =>
    [
        .. from entry in (Json.Deserialize(json) as List<object?> ?? []).OfType<Dictionary<string, object?>>()
           let delay = entry.GetValueOrDefault("secondsDelay") as int?
           let messageId = entry.GetValueOrDefault("messageId") as string
           where delay is not null && messageId is not null
           select new Notification { SecondsDelay = delay.Value, MessageId = messageId, NotificationId = entry.GetValueOrDefault("notificationId") as int? ?? 0 },
    ];

    /// <summary>Reads the local time as if it were UTC.</summary>
    static long ToSeconds(DateTime date) => (long)Math.Round((date - DateTime.UnixEpoch).TotalSeconds);
}
