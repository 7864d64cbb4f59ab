using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Fetches the few switches that must be known before anybody logs in. They are asked for once a run.</summary>
public sealed class ClientConfigManager : BaseManager
{
    const float TimeOut = 5;

    Dictionary<string, object?> map = [];
    HttpCall? request;

    /// <summary>Whether the request has ended, also if nothing came of it.</summary>
    public bool IsReady => request is { IsDone: true };

    public Action? OnClientConfigDataReceived { get; set; }

    /// <summary>Asks, unless that was done; the event follows in any case.</summary>
    public void RequestClientConfig()
    {
        if (IsReady)
            OnClientConfigDataReceived?.Invoke();
        if (request is not null)
            return;
        request = HttpCall.Get(GameAddresses.ClientConfig);
        request.TimeOut = TimeOut;
        request.Ended = OnEnded;
        request.Send();
    }

    /// <summary>Whether players may begin as guests; they may unless the server says otherwise. False when it says nothing.</summary>
    public bool TryGetIsGuestEnabled(out bool isEnabled)
    {
        var isSaid = bool.TryParse(map.GetValueOrDefault("is_guest_enabled")?.ToString(), out isEnabled);
        isEnabled |= !isSaid;
        return isSaid;
    }

    void OnEnded(HttpCall call)
    {
        if (call.Succeeded && Json.DeserializeMap(call.Text) is { } answer)
            map = answer;
        OnClientConfigDataReceived?.Invoke();
    }
}
