namespace Gridora.Engine;

/// <summary>Tracks work on other threads that the game waits for, so that a host with a stepped clock can let it finish.</summary>
public static class BackgroundWork
{
    static readonly List<Func<bool>> running = [];

    static BackgroundWork() => Statics.OnReset(() =>
    {
        lock (running)
            running.Clear();
    });

    public static bool IsIdle
    {
        get
        {
            lock (running)
                return running.TrueForAll(isDone => isDone());
        }
    }

    public static void Track(Func<bool> isDone)
    {
        lock (running)
        {
            running.RemoveAll(other => other());
            running.Add(isDone);
        }
    }
}
