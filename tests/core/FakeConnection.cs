using Gridora.Core;
using Varnu.Lobby;

namespace Gridora.Tests.Core;

/// <summary>A line to the server that is up and brings nothing but what the test says.</summary>
sealed class FakeConnection : BaseManager, IGameLine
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
