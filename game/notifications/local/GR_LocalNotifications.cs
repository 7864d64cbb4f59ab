using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Notifications.Local;

/// <summary>Schedules the reminders when the game is minimised or closed, and cancels them when the player returns.</summary>
public sealed class GR_LocalNotifications : BaseManager
{
    const string NotificationIdKey = "notificationId";

    /// <summary>Every pass adds to the record, and a window is minimised often.</summary>
    const int MaxRecorded = 200;

    readonly List<Func<IEnumerable<Notification>>> schedulingDelegates = [];
    SafeTimeSpan safeTimeSpan = new();
    bool isMinimised;

    public readonly record struct TrackingData(string LastTriggererUserId, List<Notification> LastTriggeredNotifications, DateTime LastScheduleDate);

    public static GR_LocalNotifications? Instance => Managers.Get<GR_LocalNotifications>();

    /// <summary>Adds a source of reminders besides <see cref="GameReminders"/>.</summary>
    public void RegisterSchedulingDelegate(Func<IEnumerable<Notification>> source)
    {
        if (!schedulingDelegates.Contains(source))
            schedulingDelegates.Add(source);
    }

    public void UnregisterSchedulingDelegate(Func<IEnumerable<Notification>> source) => schedulingDelegates.Remove(source);

    /// <summary>Replaces the general quiet hours until the configuration is read again.</summary>
    public void SetSafeTimeSpan(SafeTimeSpan span) => safeTimeSpan = span;

    /// <summary>A desktop needs no permission, so this completes at once.</summary>
    public void RequestPermissions(Action? onCompleted) => onCompleted?.Invoke();

    /// <summary>What has been scheduled since the last <see cref="OnDataTracked"/>, including reminders that were cancelled.</summary>
    public TrackingData GetTrackingData() => new(
        GR_LocalNotificationsPersistence.LoadUserId(), GR_LocalNotificationsPersistence.LoadNotifications(), GR_LocalNotificationsPersistence.LoadScheduleDate());

    public void OnDataTracked() => GR_LocalNotificationsPersistence.ClearData();

    /// <summary>Does nothing until the configuration has been read.</summary>
    public void ScheduleLocalNotifications()
    {
        if (!NotificationsSetupReader.Ready)
            return;
        var userId = PlayerData.UserInfo.UserId;
        var record = userId.Length > 0 && userId != GR_LocalNotificationsPersistence.LoadUserId() ? [] : GR_LocalNotificationsPersistence.LoadNotifications();
        var now = DateTimeUtils.GetCurrentTime();
        var quietHours = new SafeTimeSpanCalculator(safeTimeSpan);
        List<Notification> scheduled = [];
        foreach (var notification in new GameReminders(now, quietHours).GetNotificationsSchedule().Concat(schedulingDelegates.SelectMany(source => source())))
        {
            if (notification.ApplySafeTimespan)
            {
                if (notification.Text.Length == 0 || notification.SecondsDelay < 0)
                    continue;
                notification.SecondsDelay = (int)Math.Ceiling((quietHours.CalculateSafeTime(now.AddSeconds(notification.SecondsDelay)) - now).TotalSeconds);
            }

            notification.Payload = BuildPayloadString(notification);
            scheduled.Add(notification);
        }

        SystemNotifications.CancelAll();
        SystemNotifications.Schedule(scheduled);
        GR_LocalNotificationsPersistence.Save(userId, record.Concat(scheduled).TakeLast(MaxRecorded), now);
    }

    protected override void OnStarted()
    {
        SystemNotifications.CancelAll();
        if (NotificationsSetupReader.Ready)
            UpdateSafeTimeSpan();
        SubscribeUntilDisabled(
            () => NotificationsSetupReader.OnSetupCompleted += UpdateSafeTimeSpan, () => NotificationsSetupReader.OnSetupCompleted -= UpdateSafeTimeSpan);
        var texts = Managers.Get<LocalizationManager>();
        SubscribeUntilDisabled(() => texts?.OnLanguageDataLoaded += OnLanguageChanged, () => texts?.OnLanguageDataLoaded -= OnLanguageChanged);
    }

    protected override void OnPaused(bool paused)
    {
        isMinimised = paused;
        if (paused)
            ScheduleLocalNotifications();
        else
            SystemNotifications.CancelAll();
    }

    /// <summary>A minimised game has scheduled them, and a second pass would hide which of them have been shown.</summary>
    protected override void OnQuit()
    {
        if (!isMinimised)
            ScheduleLocalNotifications();
    }

    static void OnLanguageChanged(string language) => ConfigurationManager.Handler<NotificationsListReader>().ParseDefinitions();

    /// <summary>The id goes into the shared user data, so all copies of a definition report the id of the first.</summary>
    static string BuildPayloadString(Notification notification)
    {
        var data = notification.UserData is { Count: > 0 } shared ? shared : [];
        data.TryAdd(NotificationIdKey, notification.NotificationId.ToString(CultureInfo.InvariantCulture));
        return Json.Serialize(data);
    }

    void UpdateSafeTimeSpan() => SetSafeTimeSpan(ConfigurationManager.Handler<NotificationsSafeTimeSpanReader>().SafeTimeSpan);
}
