using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Fetches the few settings that are needed before login. They are requested once per run.</summary>
public sealed class ClientConfigManager : BaseManager
{
    const float TimeOut = 5;

    Dictionary<string, object?> map = [];
    HttpCall? request;

    /// <summary>Whether the request has ended, successfully or not.</summary>
    public bool IsReady => request is { IsDone: true };

    public event Action? OnClientConfigDataReceived;

    /// <summary>Sends the request unless it was already sent. The event is raised in either case.</summary>
    /// <param name="url">Defaults to the file of the current environment.</param>
    public void RequestClientConfig(string? url = null)
    {
        if (IsReady)
            OnClientConfigDataReceived?.Invoke();
        if (request is not null)
            return;
        request = HttpCall.Get(url ?? GetClientConfigUrl());
        request.TimeOut = TimeOut;
        request.Ended = OnEnded;
        request.Send();
    }

    /// <summary>Discards the settings, so that the next request fetches them again. A running request goes on.</summary>
    public void ClearAll()
    {
        map = [];
        if (IsReady)
            request = null;
    }

    public static string GetClientConfigUrl() =>
        GameAddresses.Live.Equals(BuildConfigurationHandling.GetConfiguration(ConfigID.ServerAddressData)?.GetCurrentValue(), StringComparison.OrdinalIgnoreCase)
            ? GameAddresses.ClientConfig
            : GameAddresses.DevelopmentClientConfig;

    public bool TryGetValue(string key, out object? value) => map.TryGetValue(key, out value);

    /// <summary>Gets whether guest login is allowed (true by default). Returns false if the server did not send the setting.</summary>
    public bool TryGetIsGuestEnabled(out bool isEnabled)
    {
        var isPresent = bool.TryParse(map.GetValueOrDefault("is_guest_enabled")?.ToString(), out isEnabled);
        isEnabled |= !isPresent;
        return isPresent;
    }

    void OnEnded(HttpCall call)
    {
        if (call.Succeeded && Json.DeserializeMap(call.Text) is { } answer)
            map = answer;
        OnClientConfigDataReceived?.Invoke();
    }
}
