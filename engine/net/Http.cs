namespace Gridora.Engine;

/// <summary>The connections that all calls share.</summary>
static class Http
{
    const int ConnectionsPerHost = 10;

    static readonly HttpClient near = Make(false);
    static readonly HttpClient far = Make(true);
    static CancellationTokenSource game = new();

    static Http() => Statics.OnReset(() =>
    {
        game.Cancel();
        game = new CancellationTokenSource();
    });

    /// <summary>Ends with the game that runs now: what is under way then has nobody left to tell.</summary>
    internal static CancellationToken GameOver => game.Token;

    /// <summary>A proxy stands between this machine and others, never between the game and a server beside it.</summary>
    internal static HttpClient For(Uri address) => address.IsLoopback ? near : far;

    static HttpClient Make(bool useProxy) => new(new SocketsHttpHandler
    {
        MaxConnectionsPerServer = ConnectionsPerHost,
        UseCookies = false,
        UseProxy = useProxy,
        SslOptions = { RemoteCertificateValidationCallback = LocalServer.Trusts },
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };
}
