using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.Core;

/// <summary>A period of planned server downtime.</summary>
public sealed class ScheduledMaintenanceData(ScheduledMaintenance message) : BaseData
{
    /// <summary>The start in local time; <see cref="DateTime.MinValue"/> if the server's value could not be parsed.</summary>
    public DateTime Date { get; } = DateTimeUtils.ConvertFromAnyForm(message.Datetime);

    public uint DurationInMinutes { get; } = message.DurationInMinutes;
}

/// <summary>Holds the announced maintenance, and checks whether the server is up.</summary>
public sealed class MaintenanceManager : BaseManager
{
    const string STATUS_KEY = "status";
    const string SERVER_ON_ID = "200";
    const string DISK_FULL_ID = "507";
    const float TIMEOUT = 2;

    ScheduledMaintenanceData? scheduledMaintenance;
    bool shouldShowScheduledMaintenance = true;
    HttpCall? check;

    /// <summary>Raised with whether the server is up. No response counts as up, so that a connection is still attempted.</summary>
    public Action<bool>? OnServerStatusReceived { get; set; }

    /// <summary>Whether the server is down because its disk is full.</summary>
    public bool IsDiskFull { get; private set; }

    public ScheduledMaintenanceData? GetScheduledMaintenance() => scheduledMaintenance;

    /// <summary>Returns true once per run: on the first call after a maintenance has been announced.</summary>
    public bool ShouldShowScheduledMaintenance()
    {
        if (scheduledMaintenance is null || !shouldShowScheduledMaintenance)
            return false;
        shouldShowScheduledMaintenance = false;
        return true;
    }

    /// <summary>
    /// Requests the server status unless a request is pending. The result is raised as <see cref="OnServerStatusReceived"/>.
    /// </summary>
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
        IsDiskFull = status is DISK_FULL_ID;
        OnServerStatusReceived?.Invoke(status is not string { Length: > 0 } text || text == SERVER_ON_ID);
    }

    void OnSessionCreated(CreateSessionResponse response)
    {
        // Ignore an announcement without a valid date, which would be shown as the year 1.
        if (response.ScheduledMaintenance is { } message && new ScheduledMaintenanceData(message) is { Date.Year: > 1 } known)
            scheduledMaintenance = known;
    }
}
