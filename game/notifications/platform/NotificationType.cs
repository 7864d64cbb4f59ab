/*
 * One bit per type, so a value can combine several.
 */
namespace Gridora.Notifications.Local;

[Flags]
public enum NotificationType
{
    None = 0,
    Badge = 1,
    Sound = 2,
    Alert = 4,
}
