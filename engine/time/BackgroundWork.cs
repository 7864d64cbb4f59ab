namespace Gridora.Engine;

/// <summary>Starts and tracks work on other threads that the game waits for, so that a host with a stepped clock can let it finish.</summary>
public static class BackgroundWork
{
    static readonly List<Func<bool>> running = [];

    static BackgroundWork() => Statics.OnReset(() =>
    {
        Runner = null;
        lock (running)
            running.Clear();
    });

    /// <summary>Replaces the thread pool, for a host that controls when work runs and how long it may take.</summary>
    public static Func<Func<Task>, Task>? Runner { get; set; }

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
