using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>A server that the game can connect to.</summary>
public sealed class ServerData : Asset
{
    public enum ID
    {
        Live,
        Development,
        Development1,
        Development2,
        StableDev,
        Custom,
        Local1,
        Local2,
        Staging,
    }

    const string SetKey = "server_set";
    const string CustomSet = "custom";

    public ID Id;
    public string DebugName = "";

    /// <summary>The host name for the TCP connection.</summary>
    public string Url = "";
    public int ServerPort;
    public bool UseSSL;

    /// <summary>The host for HTTP requests, including the scheme.</summary>
    public string HttpHost = "";
    public int HttpServerPort;

    /// <summary>The path prefix of all HTTP requests; may be empty.</summary>
    public string Env = "";

    public static bool IsChosenByDeveloper => Preferences.Has(SetKey);

    /// <summary>The server in use: the build's default, unless a developer has stored another name or a custom address.</summary>
    public static ServerData? Current
    {
        get
        {
            // A stored choice is already read while the game starts, before the build settings exist.
            var set = IsChosenByDeveloper
                ? Preferences.GetText(SetKey).Trim()
                : BuildConfigurationHandling.GetConfiguration(ConfigID.ServerAddressData)?.GetCurrentValue() ?? "";
            return set == CustomSet ? ReadCustom() : Databases.Get<ServerDatabase>()?.Get(set);
        }
    }

    static ServerData ReadCustom() => new()
    {
        Id = ID.Custom,
        Url = Preferences.GetText("server_address"),
        ServerPort = Preferences.GetInt("server_port"),
        UseSSL = Preferences.GetText("server_ssl") == "true",
        HttpHost = Preferences.GetText("http_endpoint_address"),
        HttpServerPort = Preferences.GetInt("http_endpoint_port"),
        Env = Preferences.GetText("http_endpoint_environment"),
    };
}

/// <summary>The servers by name. "live" is the production server.</summary>
public sealed class ServerDatabase : DictionaryDatabase<ServerData>;
