using Gridora.Core;
using Gridora.Platform;

namespace Gridora.Notifications.Local;

/// <summary>The game's access to the system's notifications. It hands tapped ones to the main thread and keeps their payloads.</summary>
public sealed class NotificationsService : BaseManager
{
    readonly List<string> local = [];
    readonly List<string> remote = [];
    Action<LaunchOrigin>? listener;

    public static NotificationsService? Instance => Managers.Get<NotificationsService>();

    public NotificationsSetup Setup { get; } = new();

    public NotificationsOptions Options { get; } = new();

    public string RemoteToken => RemoteNotifications.Token;

    public IReadOnlyList<string> ReceivedLocalNotifications => local;

    public IReadOnlyList<string> ReceivedRemoteNotifications => remote;

    /// <summary>The first listener is told at once about payloads that arrived before it.</summary>
    public void SetLaunchingDataListener(Action<LaunchOrigin> onReceived)
    {
        var isFirst = listener is null;
        listener = onReceived;
        if (isFirst && local.Count > 0)
            listener(LaunchOrigin.Local);
        if (isFirst && remote.Count > 0)
            listener(LaunchOrigin.Remote);
    }

    public void InvalidateReceivedNotificationsData()
    {
        local.Clear();
        remote.Clear();
    }

    protected override void OnUpdate()
    {
        while (SystemNotifications.TryTakeOpened(out var opened))
        {
            (opened.Origin == LaunchOrigin.Local ? local : remote).Add(opened.Payload);
            listener?.Invoke(opened.Origin);
        }
    }
}
