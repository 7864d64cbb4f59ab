using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>The promotion event bus. Events are plain texts without an argument.</summary>
public static class PromoEventDispatcher
{
    /// <summary>Triggers in downloaded campaigns can publish events in a cycle, which would overflow the stack.</summary>
    const int MaxDepth = 64;

    static readonly Queue<string> eventQueue = [];
    static bool addEventsToQueue = true;
    static int depth;
    static bool isUnwinding;

    static PromoEventDispatcher() => Statics.OnReset(CleanUp);

    public static EventDispatcher<string, object?> Instance { get; } = new();

    /// <summary>Brings the offers' clocks up to date and publishes at once, even while the game's events are queued.</summary>
    public static void PublishPromoEvent(string eventName)
    {
        if (depth == MaxDepth && !isUnwinding)
        {
            isUnwinding = true;
            Log.Warning($"The promotion event {eventName} is part of a cycle and was dropped");
        }

        if (isUnwinding)
            return;
        depth++;
        try
        {
            PromoManager.UpdateCurrentTimestamp(force: true);
            Instance.Publish(eventName, null);
        }
        finally
        {
            if (--depth == 0)
                isUnwinding = false;
        }
    }

    public static void PublishPromoEvents(IEnumerable<string>? eventNames)
    {
        foreach (var eventName in eventNames ?? [])
            PublishPromoEvent(eventName);
    }

    /// <summary>Returns false, without queuing, once the queue has been released.</summary>
    public static bool AddEventToQueue(string eventName)
    {
        if (addEventsToQueue)
            eventQueue.Enqueue(eventName);
        return addEventsToQueue;
    }

    public static void PublishQueuedEvents()
    {
        while (eventQueue.TryDequeue(out var eventName))
            PublishPromoEvent(eventName);
        addEventsToQueue = false;
    }

    public static void CleanUp()
    {
        Instance.RemoveAllSubscribers();
        eventQueue.Clear();
        addEventsToQueue = true;
    }
}
