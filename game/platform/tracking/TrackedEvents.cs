/*
 * Holds events in a queue, oldest first, and lets callers enumerate them.
 */
using System.Collections;

namespace Gridora.Platform;

/// <summary>The latest events that a simulated tracking service was given. They stay in memory.</summary>
public sealed class TrackedEvents : IEnumerable<TrackedEvents.Entry>
{
    public sealed record Entry(string Name, IReadOnlyDictionary<string, object> Parameters);

    const int Capacity = 200;

    readonly Queue<Entry> entries = [];

    public void Add(string name, IReadOnlyDictionary<string, object>? parameters)
    {
        // Making room first keeps the count at 200 or below: the 201st event pushes out the first.
        if (entries.Count == Capacity)
            entries.Dequeue();
        entries.Enqueue(new(name, parameters ?? new Dictionary<string, object>()));
    }

    /// <summary>
    /// Adding an event during an enumeration makes the queue's enumerator throw at its next step.
    /// </summary>
    public IEnumerator<Entry> GetEnumerator() => entries.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
