using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>
/// The server's addresses. They are fixed, also in the configuration files; <see cref="UseServer"/> redirects them, for example
/// to a local server.
/// </summary>
public static class GameAddresses
{
    const string Host = "play.gridora.example";
    const string Web = "https://" + Host;
    const int WebPort = 443;
    const int TcpPort = 7443;
    const string Live = "live";

    public const string ClientConfig = Web + "/client_config.json";

    public static ServerData Server => new()
    {
        Name = Live,
        DebugName = "Live",
        Url = Host,
        ServerPort = TcpPort,
        UseSSL = true,
        HttpHost = Web,
        HttpServerPort = WebPort,
    };

    public static IEnumerable<BuildConfigurationData> BuildConfiguration =>
    [
        new(ConfigID.ConfigurationData, new PredefinableString(Live, Web + "/configuration/$", BuildConfigurationPredefinedSet.LIVE)),
        new(ConfigID.AssetBundlePath, new PredefinableString(Live, Web + "/bundles/", BuildConfigurationPredefinedSet.LIVE)),
        new(ConfigID.AssetBundlePostFix, new PredefinableString(Live, "", BuildConfigurationPredefinedSet.LIVE)),
        new(ConfigID.ServerAddressData, new PredefinableString(Live, Live, BuildConfigurationPredefinedSet.LIVE)),
    ];

    /// <summary>Redirects the game to another server. A loopback host is used without TLS.</summary>
    public static void UseServer(string host, int tcpPort, int webPort)
    {
        LocalServer.Replace(Host, TcpPort, Address(host, tcpPort));
        LocalServer.Replace(Host, WebPort, Address(host, webPort));
    }

    static Uri Address(string host, int port) =>
        new UriBuilder(new UriBuilder { Host = host }.Uri.IsLoopback ? Uri.UriSchemeHttp : Uri.UriSchemeHttps, host, port).Uri;
}
