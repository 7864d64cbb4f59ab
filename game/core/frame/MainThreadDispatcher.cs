using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Runs actions from any thread on the main thread, the only one that may access game state.</summary>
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

    /// <summary>Records the calling thread as the main thread, and starts running queued actions every frame.</summary>
    public static void Initialize()
    {
        mainThread = Thread.CurrentThread;
        SingletonRoot.Object.GetOrAdd<MainThreadDispatcherRuntime>();
    }

    /// <summary>
    /// Runs the action at once if on the main thread and allowed to; otherwise queues it for the next frame, in call order.
    /// </summary>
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

    /// <summary>Blocks until the action has run. Calling it from a thread that the main thread is waiting for deadlocks.</summary>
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

    /// <summary>Runs the queued actions, including those added meanwhile. After an exception the rest run in the next frame.</summary>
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

/// <summary>Runs the queued actions once per frame.</summary>
public sealed class MainThreadDispatcherRuntime : Component
{
    protected override void OnUpdate() => MainThreadDispatcher.DispatchActions();
}
