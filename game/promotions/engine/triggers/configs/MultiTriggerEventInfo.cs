namespace Gridora.Promotions;

/// <summary>A set of event names that is complete when all of them have arrived, or on any one of them.</summary>
public sealed class MultiTriggerEventInfo
{
    public List<string> EventsNames { get; set; } = [];

    public bool ActivateOnFirstEvent { get; set; }

    public static MultiTriggerEventInfo AllOf(params string[] names) => new() { EventsNames = [.. names] };

    public static MultiTriggerEventInfo AnyOf(params string[] names) => new() { EventsNames = [.. names], ActivateOnFirstEvent = true };
}
