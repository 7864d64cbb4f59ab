using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>Adds the network components to the start-up scene. They survive the change to the main scene.</summary>
public static class ConnectionObjects
{
    /// <summary>Call it before adding components that use the server.</summary>
    public static void AddTo(Scene scene)
    {
        var connection = scene.Child("connection");
        World.Keep(connection);
        var live = GameAddresses.Server;
        // Connection events are raised in this order.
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
