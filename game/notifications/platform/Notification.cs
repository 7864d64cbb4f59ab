namespace Gridora.Notifications.Local;

/// <summary>A reminder, as configured and as handed to the system. Copies made with <c>with</c> share their user data.</summary>
public sealed record Notification
{
    public int SecondsDelay { get; set; }
    public int NotificationId { get; init; }
    public string MessageId { get; init; } = "";
    public string Text { get; init; } = "";
    public string SoundFileName { get; init; } = "";
    public Dictionary<string, object?>? UserData { get; init; }

    /// <summary>JSON that the game gets back when it is opened from this reminder.</summary>
    public string Payload { get; set; } = "";

    public string IosCategory { get; init; } = "";
    public uint IosRepeatInterval { get; init; }
    public string IosThreadIdentifier { get; init; } = "";
    public string IosAttachmentId { get; init; } = "";
    public string AndroidGroupName { get; init; } = "";
    public string AndroidChannelId { get; init; } = "";
    public string AndroidTitle { get; init; } = "";
    public string AndroidSummaryText { get; init; } = "";
    public bool AndroidIsStackable { get; init; }
    public NotificationPriorityAndroid AndroidPriority { get; init; }

    /// <summary>Whether the scheduler moves it out of the general quiet hours.</summary>
    public bool ApplySafeTimespan { get; init; }
}
