using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Gridora.Engine;

/// <summary>Developer overrides that redirect the game's fixed addresses to a server on this machine. None is set for a player.</summary>
public static class LocalServer
{
    static readonly Dictionary<string, Uri> places = new(StringComparer.OrdinalIgnoreCase);

    static LocalServer() => Statics.OnReset(() =>
    {
        places.Clear();
        Certificate = null;
    });

    /// <summary>A certificate to trust in addition to the system's: exactly this one, not those it has signed.</summary>
    public static X509Certificate2? Certificate { get; set; }

    /// <summary>Redirects all traffic for a host and port, such as "game.example:443", to another address.</summary>
    /// <exception cref="ArgumentException">The address would send credentials over the network unencrypted.</exception>
    public static void Replace(string host, int port, Uri by)
    {
        if (by.Scheme != Uri.UriSchemeHttps && !(by.Scheme == Uri.UriSchemeHttp && by.IsLoopback))
            throw new ArgumentException($"{by} must be https, or http on this machine");
        places[$"{host}:{port}"] = by;
    }

    /// <summary>The certificate validation callback for all TLS connections.</summary>
    public static bool Trusts(object sender, X509Certificate? shown, X509Chain? chain, SslPolicyErrors errors) =>
        errors == SslPolicyErrors.None || (shown is not null && Certificate is not null && shown.GetRawCertData().AsSpan().SequenceEqual(Certificate.RawData));

    /// <summary>
    /// The redirected address, or the same one if there is no override. <see cref="HttpCall"/> applies this automatically.
    /// </summary>
    public static Uri Find(Uri address) =>
        places.TryGetValue($"{address.Host}:{address.Port}", out var place) ? new Uri(place, address.PathAndQuery) : address;
}
