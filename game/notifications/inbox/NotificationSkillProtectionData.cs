using Gridora.Core;
using Varnu.NotificationHub;

namespace Gridora.Notifications;

/// <summary>For a while no opponent can take anything from the player.</summary>
public sealed class NotificationSkillProtectionData(Notification notification) : NotificationBaseData(notification)
{
    public DateTime ExpirationDate { get; } = DateTimeUtils.ConvertFromIso(notification.SkillProtection.ExpiresOn);

    public TimeSpan DurationTimeSpan { get; } = TimeSpan.FromSeconds(notification.SkillProtection.DurationSecs);

    public bool IsActive => ExpirationDate > DateTimeUtils.GetCurrentTime();
}
