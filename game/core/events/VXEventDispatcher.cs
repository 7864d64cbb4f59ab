using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// The game's event bus, for the main thread only. An event is identified by an enum value and carries at most two arguments. If
/// an event is raised before it has ever had a listener, the first occurrence is kept and delivered to its first listener.
/// </summary>
public sealed class VXEventDispatcher
{
    sealed class Channel
    {
        /// <summary>Listeners without a priority, in subscription order.</summary>
        public readonly List<Delegate> Unprioritized = [];
        public readonly List<(int Priority, Delegate Listener)> Prioritized = [];
        public bool IsKnown;
        public Action<Delegate>? Held;
    }

    static VXEventDispatcher instance = new();

    static VXEventDispatcher() => Statics.OnReset(() => instance = new VXEventDispatcher());

    readonly Dictionary<(Enum Name, Type Listener), Channel> channels = [];

    VXEventDispatcher() { }

    public static VXEventDispatcher Get() => instance;

    /// <summary>Listeners with a negative priority are called first, then those without one, then the rest.</summary>
    public void Subscribe(Enum name, Action listener, int priority = 0) => Add(name, listener, priority);

    public void Subscribe<T>(Enum name, Action<T> listener, int priority = 0) => Add(name, listener, priority);

    public void Subscribe<T1, T2>(Enum name, Action<T1, T2> listener, int priority = 0) => Add(name, listener, priority);

    public void Unsubscribe(Enum name, Action listener) => Remove(name, listener);

    public void Unsubscribe<T>(Enum name, Action<T> listener) => Remove(name, listener);

    public void Unsubscribe<T1, T2>(Enum name, Action<T1, T2> listener) => Remove(name, listener);

    public void Invoke(Enum name) => Raise<Action>(name, static l => ((Action)l)());

    public void Invoke<T>(Enum name, T value) => Raise<Action<T>>(name, l => ((Action<T>)l)(value));

    public void Invoke<T1, T2>(Enum name, T1 first, T2 second) => Raise<Action<T1, T2>>(name, l => ((Action<T1, T2>)l)(first, second));

    void Add(Enum name, Delegate listener, int priority)
    {
        var channel = Find(name, listener.GetType());
        channel.IsKnown = true;
        if (channel.Held is { } held)
        {
            channel.Held = null;
            held(listener);
        }

        var index = channel.Unprioritized.FindIndex(l => IsSame(l, listener));
        if (priority == 0)
        {
            if (index < 0)
                channel.Unprioritized.Add(listener);
            return;
        }

        var known = channel.Prioritized.FindIndex(p => IsSame(p.Listener, listener));
        if (index >= 0)
            channel.Unprioritized.RemoveAt(index);
        else if (known >= 0)
        {
            channel.Prioritized[known] = (priority, listener);
            return;
        }

        channel.Prioritized.Add((priority, listener));
    }

    void Remove(Enum name, Delegate listener)
    {
        var channel = Find(name, listener.GetType());
        if (channel.Unprioritized.FindIndex(l => IsSame(l, listener)) is >= 0 and var index)
            channel.Unprioritized.RemoveAt(index);
        else if (channel.Prioritized.FindIndex(p => IsSame(p.Listener, listener)) is >= 0 and var known)
            channel.Prioritized.RemoveAt(known);
    }

    void Raise<TListener>(Enum name, Action<Delegate> call)
    {
        var channel = Find(name, typeof(TListener));
        if (!channel.IsKnown)
        {
            channel.Held ??= call;
            return;
        }

        // Iterate over a snapshot: subscribing or unsubscribing during the event does not affect it.
        var sorted = channel.Prioritized.OrderBy(p => p.Priority).ToLookup(p => p.Priority < 0, p => p.Listener);
        foreach (var listener in (Delegate[])[.. sorted[true], .. channel.Unprioritized, .. sorted[false]])
            call(listener);
    }

    Channel Find(Enum name, Type listener)
    {
        if (!channels.TryGetValue((name, listener), out var channel))
            channels[(name, listener)] = channel = new Channel();
        return channel;
    }

    /// <summary>Compares target and method name. Static methods never compare equal.</summary>
    static bool IsSame(Delegate a, Delegate b) =>
        a.Target is not null && b.Target is not null && a.Target.Equals(b.Target) && a.Method.Name == b.Method.Name;
}
