/*
 * Carries one configured notification channel from NotificationsSetup to SystemNotifications,
 * which keeps it as given.
 */
namespace Gridora.Notifications.Local;

public sealed record ChannelDefinition(
    string Id, string Name, string Description, string LockScreenVisibility, string Importance, bool VibrationIsEnabled, bool SupportsBadges, string SoundFileName);
