namespace Gridora.Engine;

/// <summary>Starts and tracks work on other threads that the game waits for, so that a host with a stepped clock can let it finish.</summary>
public static class BackgroundWork
{
    static readonly List<Func<bool>> running = [];

    static BackgroundWork() => Statics.OnReset(() =>
    {
        Runner = null;
        Scheduler = null;
        lock (running)
            running.Clear();
    });

    /// <summary>Replaces the thread pool, for a host that controls when work runs and how long it may take.</summary>
    public static Func<Func<Task>, Task>? Runner { get; set; }

    /// <summary>Replaces the system's timers, for a host with a stepped clock.</summary>
    public static Action<TimeSpan, Action>? Scheduler { get; set; }

    public static bool IsIdle
    {
        get
        {
            lock (running)
                return running.TrueForAll(isDone => isDone());
        }
    }

    /// <summary>Runs the work on another thread once the previous task has ended, whatever its outcome.</summary>
    public static Task RunAfter(Task previous, Action work)
    {
        var task = Start(() => previous.ContinueWith(_ => work(), TaskScheduler.Default));
        Track(() => task.IsCompleted);
        return task;
    }

    /// <summary>Runs the work on another thread after a delay. It does not count as running until then.</summary>
    public static void RunLater(TimeSpan delay, Action work)
    {
        if (Scheduler is { } scheduler)
            scheduler(delay, work);
        else
            _ = Task.Delay(delay).ContinueWith(_ => work(), TaskScheduler.Default);
    }

    /// <summary>Runs work that posts its result to the main thread; it counts as running until <paramref name="isDone"/> holds.</summary>
    internal static void Run(Func<Task> work, Func<bool> isDone)
    {
        Track(isDone);
        _ = Start(work);
    }

    static Task Start(Func<Task> work) => Runner is { } runner ? runner(work) : Task.Run(work);

    static void Track(Func<bool> isDone)
    {
        lock (running)
        {
            running.RemoveAll(other => other());
            running.Add(isDone);
        }
    }
}
