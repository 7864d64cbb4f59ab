using Gridora.Core;
using Gridora.Engine;
using Case = Gridora.FromServer.MsgOneofCase;

namespace Gridora.Connection;

/// <summary>
/// Owns the TCP connection to the game server and dispatches incoming messages by type. Features send and subscribe through
/// <see cref="Network"/>, and observe the connection through <see cref="NetworkTcpBaseManager"/>.
/// </summary>
public sealed class NetworkTcpManager : BaseManager, IUpdatable, ICommListener
{
    const string DefaultDisconnectionReason = "Explicit disconnection";

    readonly Dictionary<Case, BaseTcpMessage[]> messages = TcpMessages.Create();
    readonly UnansweredRequests unanswered = new();
    int connections;

    /// <summary>Used when no server was chosen.</summary>
    public NetworkSettings? defaultSettings;

    public event Action? OnConnectionSuccess;

    public event Action<string>? OnConnectionFail;

    /// <summary>Raised once per connection with the reason, while <see cref="IsConnected"/> is still true.</summary>
    public Action<string>? OnDisconnection { get; set; }

    public bool IsConnected { get; private set; }

    public bool IsConnecting { get; private set; }

    /// <summary>Identifies the connection among all of this run; null while disconnected.</summary>
    public int? CurrentConnection => IsConnected ? connections : null;

    public Tcp Transport { get; private set; } = null!;

    /// <summary>The server of the last connection, or of the next one.</summary>
    public NetworkSettings? Settings { get; private set; }

    protected override void OnCreated()
    {
        Transport = new Tcp(this);
        base.OnCreated();
        // Subscribe first, so that the connection is already closed when other subscribers get the message.
        Network.SubscribeToResponse<DisconnectMessage>(OnDisconnectMessageReceived);
    }

    protected override void OnStarted()
    {
        if (ServerData.Current is { Url.Length: > 0 } server)
            Settings = new NetworkSettings(server.Url, server.ServerPort, server.UseSSL);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Transport.Dispose();
    }

    /// <summary>Does nothing while connected or connecting.</summary>
    public void Connect(NetworkSettings? overrideSettings = null)
    {
        if (IsConnected || IsConnecting)
            return;
        Settings = overrideSettings ?? Settings ?? defaultSettings;
        if (Settings is not { } server)
        {
            Log.Error("There is no game server to connect to");
            return;
        }

        IsConnecting = true;
        // The address may be redirected to a local server.
        var endpoint = LocalServer.Find(new UriBuilder(Uri.UriSchemeHttps, server.Address, server.Port).Uri);
        Transport.Connect(endpoint.DnsSafeHost, endpoint.Port, server.UseSSL && endpoint.Scheme == Uri.UriSchemeHttps);
    }

    /// <summary>Closes the connection. A connection attempt in progress is not cancelled.</summary>
    public void Disconnect(string reason = DefaultDisconnectionReason)
    {
        if (!IsConnected)
            return;
        Transport.Disconnect();
        OnDisconnection?.Invoke(reason);
        IsConnected = false;
    }

    /// <summary>Drops the message if not connected; callers need their own timeout.</summary>
    public void Send(FromClient message)
    {
        if (IsConnected)
            Transport.Send(message);
    }

    /// <summary>For what the player has pressed to get or give something: it is sent again after a reconnection, until it is answered.</summary>
    public void SendUntilAnswered(FromClient message, Predicate<FromServer> isAnswer)
    {
        unanswered.Add(message, isAnswer);
        Send(message);
    }

    public void RepeatUnanswered()
    {
        foreach (var message in unanswered.All)
            Send(message);
    }

    /// <summary>Adds a message after the others of that key. Returns false if this instance is already there.</summary>
    public bool TryToAddBaseMessage(Case key, BaseTcpMessage message)
    {
        if (GetBaseMessages(key).Contains(message))
            return false;
        messages[key] = [.. GetBaseMessages(key), message];
        return true;
    }

    /// <summary>The messages that receive a kind of server message, in dispatch order.</summary>
    public IReadOnlyList<BaseTcpMessage> GetBaseMessages(Case key) => messages.GetValueOrDefault(key, []);

    public T? GetMessage<T>() where T : class => messages.Values.SelectMany(m => m).OfType<T>().FirstOrDefault();

    void IUpdatable.OnUpdate() => Transport.Update();

    void ICommListener.OnConnectionSuccess()
    {
        IsConnecting = false;
        IsConnected = true;
        connections++;
        OnConnectionSuccess?.Invoke();
    }

    void ICommListener.OnConnectionFail(string reason)
    {
        IsConnecting = false;
        OnConnectionFail?.Invoke(reason);
    }

    void ICommListener.OnDisconnection(string reason) => Disconnect(reason);

    void ICommListener.OnMessageRcv(FromServer message)
    {
        unanswered.OnMessageReceived(message);
        if (message.MsgCase == Case.None || !messages.TryGetValue(message.MsgCase, out var listeners))
            return;
        foreach (var listener in listeners)
            try
            {
                listener.Receive(message);
            }
            catch (Exception e)
            {
                // An exception in one listener must not keep the message from the others.
                Log.Error(e, $"{listener.GetType().Name} for {message.MsgCase}");
            }
    }

    void OnDisconnectMessageReceived(FromServer message) => Disconnect(message.Disconnect.Reason.ToString());
}
