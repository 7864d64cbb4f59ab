/*
 * Pairs a help text with the play it refers to; ChatAssistHandler collects both kinds through the
 * base class, while ChatManager queues and encodes only the sent kind.
 */
namespace Gridora.Chat;

/// <summary>A request for help in one play of a live match.</summary>
public abstract class ChatDataAssistance(string? content, string id, string date, string sender, ChatAssistanceContainer assistance)
    : ChatData(content, id, date, sender)
{
    /// <summary>
    /// A struct, so lists that already took it keep their own copy when this is set.
    /// </summary>
    public ChatAssistanceContainer AssistanceData { get; set; } = assistance;
}

public sealed class ChatDataReceivedAssistance(string? content, string id, string date, string sender, ChatAssistanceContainer assistance)
    : ChatDataAssistance(content, id, date, sender, assistance);

public sealed class ChatDataSentAssistance(string? content, string id, string date, string sender, ChatAssistanceContainer assistance)
    : ChatDataAssistance(content, id, date, sender, assistance);
