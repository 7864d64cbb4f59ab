using System.Collections;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// Assigns the device to a performance group, from 1 (worst) upwards, based on the frame rate. The group is saved for the next
/// run.
/// </summary>
public sealed class DevicePerformanceEvaluator : Component
{
    const string GroupKey = "device_perf_group";

    int performanceGroup;
    int fluctuations;
    bool isGoingUp;
    bool evaluationActive;
    int changesInThisUnlock;

    public FPSAnalyzer? fpsAnalyzer;

    /// <summary>Below this frame rate the device goes one group down.</summary>
    public float underperformingFps = 30;

    /// <summary>Above this frame rate the device may go one group up.</summary>
    public float goodFps = 54;

    public int performanceGroups = 1;

    /// <summary>Seconds between evaluations.</summary>
    public float evaluationPeriod = 5;

    /// <summary>Additional seconds to wait after a change.</summary>
    public float waitPeriod = 5;

    /// <summary>How many times a move up may be reversed before the device stops moving up.</summary>
    public int maxFluctuations = 1;

    /// <summary>Whether moves down are limited to <see cref="lockChangeLimit"/> each time the evaluation is enabled.</summary>
    public bool useLockUnlockSystem = true;

    public int lockChangeLimit = 1;

    /// <summary>Whether a device without a stored group may go up.</summary>
    public bool canFluctuateAtFirstTime;

    public bool evaluateAtStart;

    /// <summary>Raised with the new group, the old group and the highest group.</summary>
    public event Action<int, int, int>? OnPerformanceGroupChanged;

    public int GetPerformanceGroup
    {
        get
        {
            Initialize();
            return performanceGroup;
        }
    }

    public int GetMaxPerformanceGroup => Math.Max(1, performanceGroups);

    public bool GetIsBestPerformance => GetPerformanceGroup == GetMaxPerformanceGroup;

    public bool GetIsWorstPerformance => GetPerformanceGroup == 1;

    /// <summary>From 0 for the worst group to 1 for the best.</summary>
    public float GetPerformanceMark => GetMaxPerformanceGroup == 1 ? 1 : (GetPerformanceGroup - 1f) / (GetMaxPerformanceGroup - 1);

    public void SetEvaluation(bool on)
    {
        evaluationActive = on;
        if (fpsAnalyzer is not null)
            fpsAnalyzer.Enabled = on;
        if (on)
            changesInThisUnlock = 0;
    }

    protected override void OnStarted() => StartRoutine(Evaluate());

    void Initialize()
    {
        if (performanceGroup > 0)
            return;
        var stored = PlayerPrefWrapper.GetSharedInt(GroupKey);
        performanceGroup = stored < 1 ? GetMaxPerformanceGroup : Math.Min(stored, GetMaxPerformanceGroup);
        fluctuations = stored < 1 && !canFluctuateAtFirstTime ? 0 : maxFluctuations;
        SetEvaluation(evaluateAtStart);
    }

    IEnumerator Evaluate()
    {
        yield return Wait.Until(() => PlayerPrefWrapper.IsInitialized);
        Initialize();
        while (true)
        {
            yield return Wait.Seconds(evaluationPeriod);
            if (evaluationActive && fpsAnalyzer is { GetCurrentRefFps: > 0 and var fps } && TryToMove(fps))
                yield return Wait.Seconds(waitPeriod);
        }
    }

    bool TryToMove(float fps)
    {
        if (fps < underperformingFps && performanceGroup > 1 && (!useLockUnlockSystem || changesInThisUnlock < lockChangeLimit))
        {
            changesInThisUnlock++;
            if (isGoingUp)
                fluctuations--;
            isGoingUp = false;
            MoveTo(performanceGroup - 1);
            return true;
        }

        if (fps <= goodFps || fluctuations <= 0 || GetIsBestPerformance)
            return false;
        isGoingUp = true;
        MoveTo(performanceGroup + 1);
        return true;
    }

    void MoveTo(int group)
    {
        var old = performanceGroup;
        performanceGroup = group;
        PlayerPrefWrapper.SaveSharedInt(GroupKey, group);
        PlayerPrefWrapper.SaveSharedData();
        OnPerformanceGroupChanged?.Invoke(group, old, GetMaxPerformanceGroup);
    }
}
