using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>A line of the team chat. The subclass selects the row that shows it; a "sent" line is by or about the local player.</summary>
public abstract class ChatData(string? content, string id, string date, string sender) : ListItemData
{
    /// <summary>Empty for a line that was written here and has not been echoed by the server.</summary>
    public string MessageId { get; set; } = id;

    /// <summary>In local time.</summary>
    public DateTime TimeStamp { get; } = DateTimeUtils.ConvertFromIso(date);

    /// <summary>The author, or the player that a notice is about. Empty for tips and most team events.</summary>
    public string SenderId { get; } = sender;

    /// <summary>A typed text, a text id or another id, depending on the kind of line.</summary>
    public string MessageContent
    {
        get;
        set
        {
            HasPendingSizeChanges |= field != value;
            field = value;
        }
    } = content?.Trim() ?? "";
}

public sealed class ChatDataReceivedStandard(string? content, string id, string date, string sender) : ChatData(content, id, date, sender);

public sealed class ChatDataSentStandard(string? content, string id, string date, string sender) : ChatData(content, id, date, sender);

public sealed class ChatDataReceivedCaptain(string? content, string id, string date, string sender) : ChatData(content, id, date, sender);

public sealed class ChatDataSentCaptain(string? content, string id, string date, string sender) : ChatData(content, id, date, sender);
