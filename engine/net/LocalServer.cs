using System.Net.Security;
using System.Security.Cryptography.X509Certificates;

namespace Gridora.Engine;

/// <summary>
/// What a developer's settings change about the network, so that the game with its fixed addresses can talk to a
/// server on this machine. Nothing of it is set for a player.
/// </summary>
public static class LocalServer
{
    static readonly Dictionary<string, Uri> places = new(StringComparer.OrdinalIgnoreCase);

    static LocalServer() => Statics.OnReset(() =>
    {
        places.Clear();
        Certificate = null;
    });

    /// <summary>One certificate to trust beside those of the system: this very one, not what it may have signed.</summary>
    public static X509Certificate2? Certificate { get; set; }

    /// <summary>Sends all that is meant for a host and port, such as "game.example:443", to another address.</summary>
    /// <exception cref="ArgumentException">The address would carry logins over the network in plain.</exception>
    public static void Replace(string host, int port, Uri by)
    {
        if (by.Scheme != Uri.UriSchemeHttps && !(by.Scheme == Uri.UriSchemeHttp && by.IsLoopback))
            throw new ArgumentException($"{by} must be https, or http on this machine");
        places[$"{host}:{port}"] = by;
    }

    /// <summary>Whether to talk to the server that shows this certificate. Made for all who open a secure stream.</summary>
    public static bool Trusts(object sender, X509Certificate? shown, X509Chain? chain, SslPolicyErrors errors) =>
        errors == SslPolicyErrors.None || (shown is not null && Certificate is not null && shown.GetRawCertData().AsSpan().SequenceEqual(Certificate.RawData));

    /// <summary>Where to go instead of this address, which may be itself. HTTP calls do so by themselves.</summary>
    public static Uri Find(Uri address) =>
        places.TryGetValue($"{address.Host}:{address.Port}", out var place) ? new Uri(place, address.PathAndQuery) : address;
}
