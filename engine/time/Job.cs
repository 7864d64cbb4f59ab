namespace Gridora.Engine;

/// <summary>Work on another thread that a routine can wait for. Its end is seen on the main thread, at the beginning of a frame.</summary>
public sealed class Job<T> : IOperation where T : class
{
    Job() { }

    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1, as far as the work tells it.</summary>
    public float Progress { get; internal set; }

    /// <summary>What came out; null until it is done, and when it failed.</summary>
    public T? Result { get; private set; }

    /// <summary>Begins the work, which tells its progress through the job it is given.</summary>
    internal static Job<T> Start(Func<Job<T>, T?> work)
    {
        var job = new Job<T>();
        Task.Run(() =>
        {
            T? result = null;
            Guarded.Run(() => result = work(job), "work beside the game");
            App.Post(() =>
            {
                job.Result = result;
                job.Progress = 1;
                job.IsDone = true;
            });
        });
        return job;
    }
}
