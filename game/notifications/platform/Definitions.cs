/*
 * Holds the configuration records that NotificationsSetup keeps and partly hands to
 * SystemNotifications, with the flags that they use. Records compare by value, but their ActionIds
 * lists compare by reference, so two definitions with equal but separate lists are unequal.
 */
namespace Gridora.Notifications.Local;

public sealed record ChannelDefinition(
    string Id, string Name, string Description, string LockScreenVisibility, string Importance, bool VibrationIsEnabled, bool SupportsBadges, string SoundFileName);

public sealed record GroupDefinition(
    string GroupName, string SummaryText, int Priority, bool IsStackable, IReadOnlyList<string> ActionIds, string SmallIconResourceName, string LargeIconResourceName);

/// <summary>A button on a notification.</summary>
public sealed record ActionDefinition(string Id, string Title, ActionOption IosOptions, string AndroidName);

public sealed record CategoryDefinition(string Id, IReadOnlyList<string> ActionIds, CategoryOption Options);

/// <summary>
/// Each value is one bit, so options combine with |: Destructive | Foreground is 6.
/// </summary>
[Flags]
public enum ActionOption
{
    None = 0,
    AuthenticationRequired = 1,
    Destructive = 2,
    Foreground = 4,
}

[Flags]
public enum CategoryOption
{
    None = 0,
    CustomDismissAction = 1,
    AllowInCarPlay = 2,
    HiddenPreviewsShowTitle = 4,
    HiddenPreviewsShowSubtitle = 8,
}

[Flags]
public enum NotificationType
{
    None = 0,
    Badge = 1,
    Sound = 2,
    Alert = 4,
}
