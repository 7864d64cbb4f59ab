using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>The connection to the game server, as seen by the start-up. Implemented by the connection manager.</summary>
public interface IServerConnection
{
    bool IsConnected { get; }

    /// <summary>Raised when connected, before anything is sent.</summary>
    Action? OnConnectionSuccess { get; set; }

    Action<CreateSessionResponse>? OnSessionCreated { get; set; }

    /// <summary>Raised when the server ends the session, with its reason.</summary>
    Action<Disconnect>? OnDisconnectNotice { get; set; }

    /// <summary>Sends the first message of a connection.</summary>
    void CreateSession(CreateSessionRequest request);
}
