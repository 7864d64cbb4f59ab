using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Routes platform messages of the form <c>name|argument</c> to one callback per name.</summary>
public static class NativeDispatcher
{
    static readonly Dictionary<string, Action<string?>> events = [];

    static NativeDispatcher() => Statics.OnReset(events.Clear);

    /// <summary>Replaces an earlier callback for the same name.</summary>
    public static void RegisterEvent(string name, Action<string?> callback) => events[name] = callback;

    public static void RemoveEvent(string name) => events.Remove(name);

    /// <summary>Drops a message that has no callback. The argument is null if the message has no separator.</summary>
    public static void Dispatch(string message)
    {
        var parts = message.Split('|', 2);
        events.GetValueOrDefault(parts[0])?.Invoke(parts.ElementAtOrDefault(1));
    }
}
