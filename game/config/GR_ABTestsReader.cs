using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Reads the player's A/B test groups from each new session.</summary>
public sealed class GR_ABTestsReader : Component
{
    static GR_ABTestsReader() => Statics.OnReset(() => OnABTestsReceived = null);

    /// <summary>Raised when a session has assigned groups, after which the dependent cells return the values for those groups.</summary>
    public static event Action? OnABTestsReceived;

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
