namespace Gridora.Engine;

/// <summary>
/// A list of callbacks for an event such as a click. It holds calls wired by method name, which are copied with a template, and listeners
/// added by code at run time, which are not. Wired calls run first; each kind runs in the order added.
/// </summary>
[Data]
public sealed class CallList
{
    readonly List<WiredCall> wired = [];
    Action? listeners;

    public int Count => wired.Count + (listeners?.GetInvocationList().Length ?? 0);

    public void Wire(Component target, string method, object? value = null)
    {
        if (Calls.Find(target.GetType(), method) is null)
            throw new ArgumentException($"{target.GetType().Name} has no callable method {method}");
        wired.Add(new WiredCall { Target = target, Method = method, Value = value });
    }

    public void Add(Action listener) => listeners += listener;

    public void Remove(Action listener) => listeners -= listener;

    /// <summary>Removes both wired calls and listeners.</summary>
    public void RemoveAll()
    {
        wired.Clear();
        listeners = null;
    }

    public void Invoke()
    {
        foreach (var call in wired.ToArray())
            if (call.Target.Alive())
                Calls.Call(call.Target, call.Method, call.Value);
        listeners?.Invoke();
    }

    [Data]
    sealed class WiredCall
    {
        public required Component Target;
        public required string Method;
        public object? Value;
    }
}

/// <summary>A <see cref="CallList"/> whose callbacks take a value.</summary>
[Data]
public sealed class CallList<T>
{
    readonly List<WiredCall> wired = [];
    Action<T>? listeners;

    /// <summary>Wires a method by name. It receives the value if it has a parameter.</summary>
    public void Wire(Component target, string method)
    {
        if (Calls.Find(target.GetType(), method) is null)
            throw new ArgumentException($"{target.GetType().Name} has no callable method {method}");
        wired.Add(new WiredCall { Target = target, Method = method });
    }

    public void Add(Action<T> listener) => listeners += listener;

    public void Remove(Action<T> listener) => listeners -= listener;

    public void RemoveAll()
    {
        wired.Clear();
        listeners = null;
    }

    public void Invoke(T value)
    {
        foreach (var call in wired.ToArray())
            if (call.Target.Alive())
                Calls.Call(call.Target, call.Method, value);
        listeners?.Invoke(value);
    }

    [Data]
    sealed class WiredCall
    {
        public required Component Target;
        public required string Method;
    }
}
