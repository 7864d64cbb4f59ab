namespace Gridora.Notifications.Local;

/// <summary>The system's notification settings. A desktop needs no permission and has no settings page for the game.</summary>
public sealed class NotificationsOptions
{
    public bool AreNotificationsEnabled(NotificationType type) => true;

    public NotificationType GetEnabledNotifications() => NotificationType.Badge | NotificationType.Sound | NotificationType.Alert;

    public bool MayRedirectToSettings() => false;

    /// <summary>Returns whether the settings were opened.</summary>
    public bool RedirectToSettings() => false;
}
