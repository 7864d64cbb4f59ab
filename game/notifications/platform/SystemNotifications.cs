/*
 * Keeps two separate paths, one for reminders going out and one for taps coming in. Schedule
 * filters the notifications, turns each into a Reminder and passes them to Reminders. Open queues
 * a payload, and NotificationsService empties that queue in its update, which brings the tap to
 * the main thread. A reset of the statics clears the queue and the definitions.
 */
using System.Collections.Concurrent;
using System.Globalization;
using Gridora.Engine;

namespace Gridora.Notifications.Local;

/// <summary>The desktop's notification service, built on <see cref="Reminders"/>.</summary>
public static class SystemNotifications
{
    /// <summary>
    /// Concurrent, because Open may add from any thread while the game's update takes entries out.
    /// </summary>
    static readonly ConcurrentQueue<(LaunchOrigin Origin, string Payload)> opened = [];

    static SystemNotifications() => Statics.OnReset(() =>
    {
        opened.Clear();
        Setup([], [], []);
    });

    public static IReadOnlyList<ChannelDefinition> Channels { get; private set; } = [];

    public static IReadOnlyList<GroupDefinition> Groups { get; private set; } = [];

    public static IReadOnlyList<ActionDefinition> Actions { get; private set; } = [];

    public static void Setup(IReadOnlyList<ChannelDefinition> channels, IReadOnlyList<GroupDefinition> groups, IReadOnlyList<ActionDefinition> actions) =>
        (Channels, Groups, Actions) = (channels, groups, actions);

    /// <summary>Drops reminders without a text or with a negative delay.</summary>
    public static void Schedule(IEnumerable<Notification> notifications) =>
        Reminders.Schedule(notifications.Where(notification => notification is { Text.Length: > 0, SecondsDelay: >= 0 }).Select(ToReminder));

    public static void CancelAll() => Reminders.CancelAll();

    /// <summary>
    /// An id that Reminders does not find gives false, since null fails the pattern.
    /// </summary>
    public static bool WasShown(Notification notification) => Reminders.Find(notification.NotificationId) is { IsShown: true };

    /// <summary>Acts as if the player had tapped a reminder that was scheduled earlier.</summary>
    public static void OpenReminder(int id)
    {
        if (Reminders.Find(id) is { } reminder)
            Open(LaunchOrigin.Local, reminder.Payload);
        else
            Log.Warning($"There is no reminder {id}");
    }

    /// <summary>Reports a tapped notification. May be called on any thread, also before the game has started.</summary>
    public static void Open(LaunchOrigin origin, string payload) => opened.Enqueue((origin, payload));

    internal static bool TryTakeOpened(out (LaunchOrigin Origin, string Payload) notification) => opened.TryDequeue(out notification);

    static Reminder ToReminder(Notification notification)
    {
        // Select is lazy, so the delay counts from the moment Reminders reads the entry: 3600 read
        // at 12:00 UTC is due at 13:00 UTC. Only the log uses local time.
        var due = WallClock.UtcNow.AddSeconds(notification.SecondsDelay);
        Log.Info(string.Create(CultureInfo.InvariantCulture,
            $"Reminder {notification.NotificationId} ({notification.MessageId}) is due {due.ToLocalTime():yyyy-MM-dd HH:mm:ss}: {notification.Text}"));
        return new(notification.NotificationId, due, notification.AndroidTitle, notification.Text, notification.Payload);
    }
}
