using Gridora.Tests.Server;
using Varnu.Lobby;

namespace Gridora.Tests.Session;

/// <summary>A second client that only speaks the protocol. Its calls return when the game has received their effects.</summary>
sealed class OtherPlayer : IDisposable
{
    readonly TestClient client;
    readonly Action settle;

    public OtherPlayer(int port, string token, Action settle)
    {
        this.settle = settle;
        client = Wait(Wait(TestClient.Connect(port)).Login(token));
        settle();
    }

    /// <summary>The player's record as of the login.</summary>
    public UserInfo Record => client.Record;

    public string Token => client.Token;

    /// <summary>Sends a request and returns all messages that have arrived since the last call, including its reply.</summary>
    public List<FromServer> Send(FromClient request)
    {
        client.Send(request).GetAwaiter().GetResult();
        return Receive();
    }

    /// <summary>All messages that have arrived since the last call.</summary>
    public List<FromServer> Receive()
    {
        var messages = Wait(client.ReceiveAll());
        settle();
        return messages;
    }

    public void Dispose() => client.Dispose();

    static T Wait<T>(Task<T> task) => task.GetAwaiter().GetResult();
}
