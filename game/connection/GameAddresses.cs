using System.Diagnostics.CodeAnalysis;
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

    public const string Live = "live";
    public const string ClientConfig = Web + "/client_config.json";
    public const string Collector = Web + "/collector";
    public const string Consents = Web + "/consents";
    public const string Publisher = Web + "/publisher";
    public const string DevelopmentClientConfig = "https://dev.gridora.example/client_config.json";

    static string chosenServer = "";

    static GameAddresses() => Statics.OnReset(() => (chosenServer, CollectorKeysFile) = ("", null));

    /// <summary>The file with the keys for the analytics collector. For another server, copy that server's file into the data folder.</summary>
    [AllowNull]
    public static string CollectorKeysFile { get => field ?? Path.Combine(Files.Data, "collector-keys.json"); set; }

    /// <summary>"host:port" of the server in use; empty for the built-in one. Each server's login is stored separately.</summary>
    public static string ServerId =>
        ServerData.IsChosenByDeveloper && ServerData.Current is { Url.Length: > 0 } server && (server.Url, server.ServerPort) != (Host, TcpPort)
            ? IdOf(server.Url, server.ServerPort)
            : chosenServer;

    /// <summary>Appended to a stored key whose value belongs to one server.</summary>
    public static string ServerSuffix => ServerId is { Length: > 0 } server ? "@" + server : "";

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
        new(ConfigID.AssetBundlePath, new PredefinableString(Live, Web + "/bundles", BuildConfigurationPredefinedSet.LIVE)),
        new(ConfigID.AssetBundlePostFix, new PredefinableString(Live, "v1", BuildConfigurationPredefinedSet.LIVE)),
        new(ConfigID.ServerAddressData, new PredefinableString(Live, Live, BuildConfigurationPredefinedSet.LIVE)),
    ];

    /// <summary>Redirects the game to its built-in server. A loopback host is used without TLS.</summary>
    public static void UseServer(string host, int tcpPort, int webPort)
    {
        LocalServer.Replace(Host, TcpPort, Address(host, tcpPort));
        LocalServer.Replace(Host, WebPort, Address(host, webPort));
    }

    /// <summary>Redirects the game to a server with accounts of its own.</summary>
    public static void UseOtherServer(string host, int tcpPort, int webPort)
    {
        UseServer(host, tcpPort, webPort);
        chosenServer = IdOf(host, tcpPort);
    }

    static string IdOf(string host, int port) => $"{host.ToLowerInvariant()}:{port}";

    static Uri Address(string host, int port) =>
        new UriBuilder(new UriBuilder { Host = host }.Uri.IsLoopback ? Uri.UriSchemeHttp : Uri.UriSchemeHttps, host, port).Uri;
}
