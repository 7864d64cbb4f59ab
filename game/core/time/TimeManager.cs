namespace Gridora.Core;

/// <summary>Advances all time sources once per frame, and pauses the master source while the window is minimised.</summary>
public sealed class TimeManager : SingletonBehaviour<TimeManager>
{
    public bool avoidApplicationPause;

    readonly List<TimeSource> sources = [];
    bool appIsPaused;

    public event Action? onGamePaused;

    public event Action? onGameResumed;

    /// <summary>The master source's total time, in seconds. The engine's time scale does not affect it.</summary>
    public static float Time => Instance?.MasterSource.TotalTime ?? 0;

    public TimeSource MasterSource { get; private set; } = null!;

    public void AddSource(TimeSource source)
    {
        if (!sources.Contains(source))
            sources.Add(source);
    }

    public void RemoveSource(TimeSource source) => sources.Remove(source);

    protected override void OnCreated()
    {
        base.OnCreated();
        MasterSource = Node.Add<TimeSource>();
        MasterSource.maxDeltaTime = Engine.Time.MaxDelta;
        MasterSource.fixedDeltaTime = Engine.Time.FixedStep;
        MasterSource.onPause += () => onGamePaused?.Invoke();
        MasterSource.onResume += () => onGameResumed?.Invoke();
    }

    protected override void OnUpdate()
    {
        for (var i = 0; i < sources.Count; i++)
            sources[i].UpdateTime();
    }

    protected override void OnPaused(bool paused)
    {
        if (avoidApplicationPause || paused == appIsPaused)
            return;
        appIsPaused = paused;
        if (paused)
            MasterSource.Pause();
        else
            MasterSource.Resume();
    }
}
