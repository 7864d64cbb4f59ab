using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Learns from each new session which test groups the player is in.</summary>
public sealed class GR_ABTestsReader : Component
{
    static GR_ABTestsReader() => Statics.OnReset(() => OnABTestsReceived = null);

    /// <summary>Raised when a session has named any groups, and cells that depend on them give their values.</summary>
    public static Action? OnABTestsReceived { get; set; }

    protected override void OnStarted() => Network.SubscribeToResponse<CreateSessionMessage>(OnCreateSessionMessageReceived);

    static void OnCreateSessionMessageReceived(FromServer message)
    {
        if (message.CreateSessionResponse.LoginSuccess?.AbTestAssignments is not { Count: > 0 } assignments)
            return;
        foreach (var test in assignments)
            Managers.Get<ConfigurationManager>()!.ConfigurationAbTests.Add(test.TestId, test.GroupId);
        OnABTestsReceived?.Invoke();
    }
}
