namespace Gridora.Engine;

/// <summary>The HTTP clients shared by all requests.</summary>
static class Http
{
    const int ConnectionsPerHost = 10;

    static readonly HttpClient direct = Make(false);
    static readonly HttpClient proxied = Make(true);
    static CancellationTokenSource game = new();

    static Http() => Statics.OnReset(() =>
    {
        game.Cancel();
        game = new CancellationTokenSource();
    });

    /// <summary>Cancelled when the statics are reset: requests still in flight then have no one to report to.</summary>
    internal static CancellationToken Shutdown => game.Token;

    /// <summary>Loopback addresses bypass the proxy.</summary>
    internal static HttpClient For(Uri address) => address.IsLoopback ? direct : proxied;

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
