namespace Gridora.Chat;

/// <summary>A notice that the sender joined, left or was kicked. The content is a text id.</summary>
public abstract class ChatDataNotification(string? content, string id, string date, string sender, ChatNotificationEvent eventType)
    : ChatData(content, id, date, sender)
{
    public ChatNotificationEvent EventType { get; set; } = eventType;

    /// <summary>The number of the inline sprite in the text.</summary>
    public string SpriteId { get; set; } = eventType == ChatNotificationEvent.Join ? "0" : "1";
}

public sealed class ChatDataReceivedNotification(string? content, string id, string date, string sender, ChatNotificationEvent eventType)
    : ChatDataNotification(content, id, date, sender, eventType);

public sealed class ChatDataSentNotification(string? content, string id, string date, string sender, ChatNotificationEvent eventType)
    : ChatDataNotification(content, id, date, sender, eventType);
