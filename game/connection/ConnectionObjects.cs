using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>The connection's part of the start-up scene. It stays when the main scene comes.</summary>
public static class ConnectionObjects
{
    /// <summary>Call it before whoever talks to the server is added.</summary>
    public static void AddTo(Scene scene)
    {
        var connection = scene.Child("connection");
        World.Keep(connection);
        // Connection events are raised in this order.
        var live = GameAddresses.Server;
        connection.AddUpdatable<NetworkTcpManager>(tcp => tcp.defaultSettings = new(live.Url, live.ServerPort, live.UseSSL));
        connection.Add<NetworkTcpBaseManager>();
        connection.AddUpdatable<PingHandler>();
        connection.Add<ClientUpdateHandler>();
        connection.Add<NetworkHttpManager>();
        connection.AddModule<ReconnectionManager>();
        connection.AddModule<GR_UIReconnectionPopupMainInitializer>();
        connection.AddModule<GR_NetworkMessagesManager>();
    }
}
