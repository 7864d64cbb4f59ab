using Gridora.Core;
using Varnu.Lobby;

namespace Gridora.Tests.Core;

/// <summary>A fake server connection that starts out connected and raises only the events that the test triggers.</summary>
sealed class FakeConnection : BaseManager, IServerConnection
{
    public bool IsConnected { get; set; } = true;

    public Action? OnConnectionSuccess { get; set; }

    public Action<CreateSessionResponse>? OnSessionCreated { get; set; }

    public Action<Disconnect>? OnDisconnectNotice { get; set; }

    public Action? OnSessionWanted { get; set; }

    public void CreateSession(CreateSessionRequest request) => OnSessionWanted?.Invoke();

    public void Open()
    {
        IsConnected = true;
        OnConnectionSuccess?.Invoke();
    }
}
