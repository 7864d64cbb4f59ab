using Google.Protobuf;

namespace Gridora.Connection;

/// <summary>
/// A question to a page of the game server. Who asks hears nothing of a question that failed three times, and keeps a
/// time-out.
/// </summary>
public abstract class BaseHttpMessage : BaseMessage
{
    public Action<HttpClientResponse>? OnMessageReceived { get; set; }

    /// <summary>Takes the answer if it is one to this question.</summary>
    internal abstract bool Receive(HttpClientResponse response);

    /// <summary>Asks the page at this path below the game server's address.</summary>
    protected static void InternalSend(string path)
    {
        if (Network.Http is { } manager)
            manager.SendRequest(manager.CompleteEndPoint + path, header: ("accept", "binary/octet"));
    }

    /// <summary>Ids may come from other players: none may lead to another page.</summary>
    protected static string Part(string? id) => Uri.EscapeDataString(id ?? "");
}

/// <summary>Knows its answers by the header that names their schema, and by what they hold.</summary>
public abstract class FromServerHttpMessage<TReply, T>(string decoder, MessageParser<TReply> parser, Func<TReply, T?> find)
    : BaseHttpMessage
    where TReply : IMessage<TReply>
    where T : class
{
    /// <summary>The part of the answer that was asked for, or none when it answers something else.</summary>
    public T? Parse(byte[] data)
    {
        try
        {
            return find(parser.ParseFrom(data));
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }

    internal override bool Receive(HttpClientResponse response)
    {
        if (response.Headers.GetValueOrDefault("decoder") != decoder || Parse(response.Data) is null)
            return false;
        OnMessageReceived?.Invoke(response);
        return true;
    }
}
