/*
 * Pairs an event name with whether it has arrived since the last reset.
 */
namespace Gridora.Promotions;

public sealed class TriggerEventInfo
{
    public string EventName { get; set; } = "";

    public bool WasTriggered { get; set; }
}
