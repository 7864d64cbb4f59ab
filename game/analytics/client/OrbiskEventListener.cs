/*
 * Subscribes to two topics that OrbiskEvents publishes and adds each usable item to
 * ConfigurationAbTests, with the test name and the group as text. Without a configuration manager
 * the item is dropped.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Analytics;

/// <summary>Records the collector's test groups and segments as the player's A/B groups.</summary>
public sealed class OrbiskEventListener : Component
{
    protected override void OnStarted()
    {
        EventDispatcher.GlobalInstance.AddSubscriber("cms", OnCmsEvent, this);
        EventDispatcher.GlobalInstance.AddSubscriber("tessim", OnTessimEvent, this);
    }

    static void OnCmsEvent(object sender, object?[] arguments)
    {
        // A segment may be any JSON value, but only text can be a group name; a list, a number or
        // null is skipped.
        if (arguments[0] is OrbiskEvents.ContentManagement { Key: { } test, Value: string group })
            Add(test, group);
    }

    static void OnTessimEvent(object sender, object?[] arguments)
    {
        // Group is null when the reply held something other than text for the trial.
        if (arguments[0] is OrbiskEvents.Tessim { Trial: var test, Group: { } group })
            Add(test, group);
    }

    static void Add(string test, string group) => Managers.Get<ConfigurationManager>()?.ConfigurationAbTests.Add(test, group);
}
