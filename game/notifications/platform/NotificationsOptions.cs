namespace Gridora.Notifications.Local;

/// <summary>The system's notification settings. A desktop needs no permission and has no settings page for the game.</summary>
public sealed class NotificationsOptions
{
    public bool AreNotificationsEnabled(NotificationType type) => SystemNotifications.AreEnabled;

    public NotificationType GetEnabledNotifications() =>
        SystemNotifications.AreEnabled ? NotificationType.Badge | NotificationType.Sound | NotificationType.Alert : NotificationType.None;

    public bool MayRedirectToSettings() => false;

    /// <summary>Returns whether the settings were opened.</summary>
    public bool RedirectToSettings() => false;
}
