using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>The line to the game server, as the start-up uses it. The connection's manager is one.</summary>
public interface IServerConnection
{
    bool IsConnected { get; }

    /// <summary>Raised when the line is up, before anything is sent over it.</summary>
    Action? OnConnectionSuccess { get; set; }

    Action<CreateSessionResponse>? OnSessionCreated { get; set; }

    /// <summary>The server ends the session and says why.</summary>
    Action<Disconnect>? OnDisconnectNotice { get; set; }

    /// <summary>Sends the first message of a connection.</summary>
    void CreateSession(CreateSessionRequest request);
}
