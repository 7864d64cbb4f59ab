/*
 * Orders priorities from -2 to 2; Default is 0.
 */
namespace Gridora.Notifications.Local;

public enum NotificationPriorityAndroid
{
    Min = -2,
    Low,
    Default,
    High,
    Max,
}
