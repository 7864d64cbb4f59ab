using System.Globalization;
using Gridora.Connection;
using Gridora.Player;

namespace Gridora.DevTools;

/// <summary>A group of developer commands that change state on a test server.</summary>
public abstract class BaseCheat
{
    protected static string UserId => PlayerData.UserInfo.UserId;

    static bool IsSecure => Network.Http?.HttpAddress.Contains("https") == true;

    public static string GetScheme() => IsSecure ? "https://" : "http://";

    public static string GetPort() => IsSecure ? "" : ":3000";

    /// <summary>Receives every reply, also that of a failed request.</summary>
    public virtual void ProcessResponse(HttpClientResponse response) { }

    /// <summary>Posts to the cheat endpoint. The placeholder "$userId" is always filled.</summary>
    protected void Post(string template, params (string Placeholder, object Value)[] values) =>
        Send(GetScheme() + Network.Tcp?.Settings?.Address + GetPort(), HttpRequestType.Post, template, values);

    protected void SendToGameEndpoint(HttpRequestType type, string template, params (string Placeholder, object Value)[] values) =>
        Send(Network.Http?.CompleteEndPoint, type, template, values);

    void Send(string? endpoint, HttpRequestType type, string path, (string Placeholder, object Value)[] values)
    {
        // Encoded, so that a value cannot change the route.
        foreach (var (placeholder, value) in values.Append(("$userId", UserId)))
            path = path.Replace(placeholder, Uri.EscapeDataString(Convert.ToString(value, CultureInfo.InvariantCulture) ?? ""));
        Network.Http?.SendRequest(endpoint + path, ProcessResponse, type);
    }
}
