namespace Gridora.Engine;

/// <summary>Background work that a routine can wait for. It completes on the main thread, at the start of a frame.</summary>
public sealed class Job<T> : IOperation where T : class
{
    Job() { }

    public bool IsDone { get; private set; }

    /// <summary>From 0 to 1, as reported by the work.</summary>
    public float Progress { get; internal set; }

    /// <summary>Null until the job is done, and if it failed.</summary>
    public T? Result { get; private set; }

    /// <summary>Starts the work, which reports its progress through the job passed to it.</summary>
    internal static Job<T> Start(Func<Job<T>, T?> work)
    {
        var job = new Job<T>();
        BackgroundWork.Run(Run, () => job.IsDone);
        return job;

        Task Run()
        {
            T? result = null;
            Guarded.Run(() => result = work(job), "background job");
            App.Post(() =>
            {
                job.Result = result;
                job.Progress = 1;
                job.IsDone = true;
            });
            return Task.CompletedTask;
        }
    }
}
