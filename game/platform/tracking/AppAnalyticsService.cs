/*
 * Keeps logged events in memory through TrackedEvents, next to settings that its owner assigns.
 */
namespace Gridora.Platform;

/// <summary>Simulates an app-analytics service. It records its events and sends nothing.</summary>
public sealed class AppAnalyticsService
{
    public const string EventAppOpen = "app_open";
    public const string EventPurchase = "purchase";

    public TrackedEvents Events { get; } = new();

    public string UserId { get; set; } = "";

    public bool IsCollectionEnabled { get; set; }

    public TimeSpan SessionTimeout { get; set; }

    public void LogEvent(string name, IReadOnlyDictionary<string, object>? parameters = null)
    {
        // Collection is off until it is switched on, and events logged before that are dropped,
        // not held back for later.
        if (IsCollectionEnabled)
            Events.Add(name, parameters);
    }
}
