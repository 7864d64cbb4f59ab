using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Stops its node's spinner after a reconnection, because a request of the previous connection gets no response.</summary>
public sealed class PendingRequestSpinner : Component
{
    protected override void OnEnabled() => Managers.Get<ReconnectionManager>()?.OnReconnectionDone += StopSpinner;

    protected override void OnDisabled() => Managers.Get<ReconnectionManager>()?.OnReconnectionDone -= StopSpinner;

    void StopSpinner() => Get<UILoadingPanel>()!.ForceStop();
}
