namespace Gridora.Notifications.Local;

/// <summary>The quiet hours, by the local clock. Reminders moved out of them follow one another at the given distance.</summary>
public sealed record SafeTimeSpan(
    int BeginHour = 22, int EndHour = 7, int MinutesToWaitWhenPushIsDelayed = 30, int MaxAdditionalRandomSecondsForDelayedNotifications = 1800);
