using Gridora.Core;

namespace Gridora.Connection;

/// <summary>
/// How features talk to the server. Each kind of request or news has a class of its own, of which there is one object:
/// <c>Network.GetMessage&lt;SlotMessage&gt;()?.Send(...)</c> asks, and subscribers hear every answer. Answers carry no
/// number, so who waits for one keeps a time-out. The object's <c>Parse</c> gives the part that the message is about.
/// </summary>
public static class Network
{
    public static NetworkTcpManager? Tcp => Managers.Get<NetworkTcpManager>();

    public static NetworkHttpManager? Http => Managers.Get<NetworkHttpManager>();

    /// <summary>The one object of that class; none before there is a connection's manager.</summary>
    public static T? GetMessage<T>() where T : BaseMessage => Tcp?.GetMessage<T>() ?? Http?.GetMessage<T>();

    public static void SubscribeToResponse<T>(Action<FromServer> handler) where T : BaseTcpMessage
    {
        if (GetMessage<T>() is { } message)
            message.OnMessageReceived += handler;
    }

    public static void UnsubscribeFromResponse<T>(Action<FromServer> handler) where T : BaseTcpMessage
    {
        if (GetMessage<T>() is { } message)
            message.OnMessageReceived -= handler;
    }

    public static void SubscribeToResponse<T>(Action<HttpClientResponse> handler) where T : BaseHttpMessage
    {
        if (GetMessage<T>() is { } message)
            message.OnMessageReceived += handler;
    }

    public static void UnsubscribeFromResponse<T>(Action<HttpClientResponse> handler) where T : BaseHttpMessage
    {
        if (GetMessage<T>() is { } message)
            message.OnMessageReceived -= handler;
    }
}
