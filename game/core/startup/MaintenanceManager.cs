using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>A time in which the server will be down.</summary>
public sealed class ScheduledMaintenanceData(ScheduledMaintenance message) : BaseData
{
    /// <summary>The start in local time; no date when the server's text made no sense.</summary>
    public DateTime Date { get; } = DateTimeUtils.ConvertFromAnyForm(message.Datetime);

    public uint DurationInMinutes { get; } = message.DurationInMinutes;
}

/// <summary>Keeps the announced maintenance, and asks whether the server is up.</summary>
public sealed class MaintenanceManager : BaseManager
{
    const string STATUS_KEY = "status";
    const string SERVER_ON_ID = "200";
    const float TIMEOUT = 2;

    ScheduledMaintenanceData? scheduledMaintenance;
    bool shouldShowScheduledMaintenance = true;
    HttpCall? check;

    /// <summary>Gets whether the server counts as up. One that does not answer does: it is worth an attempt.</summary>
    public Action<bool>? OnServerStatusReceived { get; set; }

    public ScheduledMaintenanceData? GetScheduledMaintenance() => scheduledMaintenance;

    /// <summary>True once a run, the first time it is asked while a maintenance is known.</summary>
    public bool ShouldShowScheduledMaintenance()
    {
        if (scheduledMaintenance is null || !shouldShowScheduledMaintenance)
            return false;
        shouldShowScheduledMaintenance = false;
        return true;
    }

    /// <summary>Asks the status address, unless it is being asked. The answer comes by <see cref="OnServerStatusReceived"/>.</summary>
    public void CheckServerStatus()
    {
        if (check is not null)
            return;
        check = HttpCall.Get(ServiceImplementationHolder<IGeneralSettings>.Implementation?.GetString("serverStatusUrl") ?? "");
        check.TimeOut = TIMEOUT;
        check.Ended = OnStatus;
        check.Send();
    }

    protected override void OnStarted()
    {
        if (Managers.TryGet<IServerConnection>(out var connection))
            connection.OnSessionCreated += OnSessionCreated;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Managers.TryGet<IServerConnection>(out var connection))
            connection.OnSessionCreated -= OnSessionCreated;
    }

    void OnStatus(HttpCall call)
    {
        var status = call.Succeeded ? Json.DeserializeMap(call.Text, JsonNumbers.Long)?.GetValueOrDefault(STATUS_KEY) : null;
        check = null;
        OnServerStatusReceived?.Invoke(status is not string { Length: > 0 } text || text == SERVER_ON_ID);
    }

    void OnSessionCreated(CreateSessionResponse response)
    {
        // An announcement without a date is none: it would name the year 1.
        if (response.ScheduledMaintenance is { } message && new ScheduledMaintenanceData(message) is { Date.Year: > 1 } known)
            scheduledMaintenance = known;
    }
}
