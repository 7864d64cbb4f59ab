using Google.Protobuf;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>
/// An HTTP request to the game server. Like a TCP message, it belongs to the connection on which it is sent: a response that arrives later
/// is discarded. While the server fails, the request is repeated, so callers need their own timeout.
/// </summary>
public abstract class BaseHttpMessage : BaseMessage
{
    public event Action<HttpClientResponse>? OnMessageReceived;

    public void NotifySubscribers(HttpClientResponse response) => Guarded.Raise(OnMessageReceived, response);

    /// <summary>Whether the request is repeated on the next connection if its own ends before the response arrives.</summary>
    private protected virtual bool OutlastsConnection => false;

    /// <summary>Handles the response and returns true if it belongs to this message.</summary>
    internal abstract bool Receive(HttpClientResponse response);

    /// <summary>Sends a GET request for a path relative to the game server's base URL.</summary>
    protected Routine? InternalSend(string path, Action? refused = null) => Network.Http?.RequestGameData(path, OutlastsConnection, refused);

    /// <summary>Escapes a path segment. Ids may come from other players and must not be able to change the path.</summary>
    /// <remarks>URL parsers resolve "." and ".." even when they are escaped, so those are escaped twice and match nothing.</remarks>
    protected static string Part(string? id) => Uri.EscapeDataString(id is "." or ".." ? id.Replace(".", "%2E") : id ?? "");
}

/// <summary>Recognises its responses by the header that names their schema, and by their content.</summary>
public abstract class FromServerHttpMessage<TReply, T>(string decoder, MessageParser<TReply> parser, Func<TReply, T?> find)
    : BaseHttpMessage
    where TReply : IMessage<TReply>
    where T : class
{
    /// <summary>Returns the requested payload, or null if the response belongs to another request.</summary>
    public T? Parse(byte[] data)
    {
        try
        {
            return data.Length == 0 ? null : find(parser.ParseFrom(data));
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
        NotifySubscribers(response);
        return true;
    }
}
