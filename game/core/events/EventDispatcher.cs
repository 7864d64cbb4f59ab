using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Dispatches events to subscribers by key. It is thread-safe, and callbacks run on the publishing thread. An exception in one
/// subscriber is logged and does not affect the others.
/// </summary>
public abstract class BaseEventDispatcher<TEvent, TCallback>
    where TEvent : notnull
    where TCallback : Delegate
{
    readonly Lock gate = new();
    readonly Dictionary<TEvent, OrderedDictionary<object, TCallback>> eventsToSubscribers = [];

    /// <summary>A subscriber has one callback per key; a second one replaces the first.</summary>
    public void AddSubscriber(TEvent evt, TCallback callback, object? subscriber = null)
    {
        lock (gate)
        {
            if (!eventsToSubscribers.TryGetValue(evt, out var subscribers))
                eventsToSubscribers[evt] = subscribers = [];
            subscribers[subscriber ?? callback] = callback;
        }
    }

    public void RemoveSubscriber(TEvent evt, object subscriber)
    {
        lock (gate)
            eventsToSubscribers.GetValueOrDefault(evt)?.Remove(subscriber);
    }

    public void RemoveAllSubscribers()
    {
        lock (gate)
            eventsToSubscribers.Clear();
    }

    protected void CallEach(TEvent evt, Action<TCallback> call)
    {
        TCallback[] callbacks;
        lock (gate)
        {
            if (!eventsToSubscribers.TryGetValue(evt, out var subscribers) || subscribers.Count == 0)
                return;
            callbacks = [.. subscribers.Values];
        }

        foreach (var callback in callbacks)
            try
            {
                call(callback);
            }
            catch (Exception e)
            {
                Log.Error(e, $"event {evt}");
            }
    }
}

/// <summary>A dispatcher whose events carry one value.</summary>
public sealed class EventDispatcher<TEvent, TArgument> : BaseEventDispatcher<TEvent, Action<TEvent, TArgument>>
    where TEvent : notnull
{
    public void Publish(TEvent evt, TArgument arg) => CallEach(evt, callback => callback(evt, arg));
}

/// <summary>The global dispatcher; its events carry any number of values.</summary>
public sealed class EventDispatcher : BaseEventDispatcher<object, Action<object, object?[]>>
{
    static EventDispatcher() => Statics.OnReset(GlobalInstance.RemoveAllSubscribers);

    public static EventDispatcher GlobalInstance { get; } = new();

    /// <summary>If no values are passed, the callbacks receive a single null.</summary>
    public void Publish(object evt, params object?[]? values) =>
        CallEach(evt, callback => callback(evt, values is { Length: > 0 } ? values : [null]));
}
