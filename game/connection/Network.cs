using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>
/// The entry point for talking to the server. Each kind of request or server event has a message class with a single instance:
/// <c>Network.GetMessage&lt;SlotMessage&gt;()?.Send(...)</c> sends a request, and subscribers receive every response. Responses
/// carry no request id, so a caller that waits for one needs its own timeout. The message's <c>Parse</c> extracts its payload.
/// </summary>
public static class Network
{
    public static NetworkTcpManager? Tcp => Managers.Get<NetworkTcpManager>();

    public static NetworkHttpManager? Http => Managers.Get<NetworkHttpManager>();

    /// <summary>Returns the single instance of a message class; null until the network managers exist.</summary>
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

    /// <summary>For screens: the subscription ends when <paramref name="owner"/> is disabled.</summary>
    public static void SubscribeUntilDisabled<T>(Component owner, Action<FromServer> handler) where T : BaseTcpMessage =>
        owner.SubscribeUntilDisabled(() => SubscribeToResponse<T>(handler), () => UnsubscribeFromResponse<T>(handler));

    public static void SubscribeUntilDisabled<T>(Component owner, Action<HttpClientResponse> handler) where T : BaseHttpMessage =>
        owner.SubscribeUntilDisabled(() => SubscribeToResponse<T>(handler), () => UnsubscribeFromResponse<T>(handler));
}
