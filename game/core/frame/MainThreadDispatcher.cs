using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Brings code from any thread to the main thread, the only one that may touch the game.</summary>
public static class MainThreadDispatcher
{
    static readonly Queue<Action> actions = new();
    static Thread? mainThread;

    static MainThreadDispatcher() => Statics.OnReset(() =>
    {
        mainThread = null;
        lock (actions)
            actions.Clear();
    });

    public static bool IsMainThread => Thread.CurrentThread == mainThread;

    public static bool IsMainThreadKnown => mainThread is not null;

    /// <summary>Notes that this is the main thread, and lets waiting actions run each frame from now on.</summary>
    public static void Initialize()
    {
        mainThread = Thread.CurrentThread;
        SingletonRoot.Object.GetOrAdd<MainThreadDispatcherRuntime>();
    }

    /// <summary>Runs the action now when this is the main thread and it may, else in the next frame, in the order of the calls.</summary>
    public static void Invoke(Action action, bool runImmediately = true)
    {
        if (runImmediately && IsMainThread)
        {
            action();
            return;
        }

        lock (actions)
            actions.Enqueue(action);
    }

    /// <summary>Returns when the action has run. Never call it from a thread that the main thread waits for.</summary>
    public static void InvokeAndWait(Action action)
    {
        if (IsMainThread || !IsMainThreadKnown)
        {
            action();
            return;
        }

        using var done = new ManualResetEventSlim();
        Invoke(
            () =>
            {
                try
                {
                    action();
                }
                finally
                {
                    done.Set();
                }
            },
            runImmediately: false);
        done.Wait();
    }

    /// <summary>Runs what waits, also what is added meanwhile. A failing action ends the pass; the rest follows in the next frame.</summary>
    internal static void DispatchActions()
    {
        while (true)
        {
            Action? next;
            lock (actions)
                if (!actions.TryDequeue(out next))
                    return;
            next();
        }
    }
}

/// <summary>Runs the waiting actions once a frame.</summary>
public sealed class MainThreadDispatcherRuntime : Component
{
    protected override void OnUpdate() => MainThreadDispatcher.DispatchActions();
}
