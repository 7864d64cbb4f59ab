using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Analytics;

/// <summary>Analytics events, install attribution and app analytics. Listed before the player, to be notified of a session first.</summary>
public sealed class AnalyticsFeature : Feature
{
    /// <summary>The events that the attribution service knows. The local service uses each name as its token.</summary>
    static readonly string[] attributionEvents =
    [
        "first_open", "tutorial_completed", "purchase_failed", "purchase_unknown", "purchase_not_verified",
        .. Enumerable.Range(2, 9).Select(level => $"level_{level}"),
    ];

    protected override void AddObjects(Node node)
    {
        node.Add<OrbiskEventListener>();
        node.Add<GR_Orbisk>();
        node.AddModule<GR_Analytics>();
        node.Add<UIStateDetector>();
        node.Add<GR_Firebase>();
        node.AddModule<GR_Adjust>().tokens = [.. attributionEvents.Select(name => (name, name))];
    }
}
