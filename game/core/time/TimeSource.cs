using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// A clock that counts real frame time, scaled by its own multiplier. It can be paused and can play slow-motion effects. The master
/// source also drives the engine's time scale.
/// </summary>
public sealed class TimeSource : Component
{
    /// <summary>The value at time <paramref name="t"/> of a change by <paramref name="delta"/> from <paramref name="begin"/>.</summary>
    public delegate float EaseFunction(float t, float begin, float delta, float duration);

    readonly record struct SloMoEffect(double StartTime, float Duration, float Begin, float Delta, EaseFunction? Ease);

    /// <summary>A longer frame counts only this many seconds.</summary>
    public float maxDeltaTime = 1 / 12f;
    public float fixedDeltaTime = 0.02f;

    readonly Queue<SloMoEffect> sloMoEffects = [];
    TimeManager? manager;
    double realTime;
    double totalTime;
    float deltaTime;
    float timeMultiplier = 1;
    int pauseCounter;
    float sloMoBeginTimeMult = 1;
    double sloMoEndTime;
    float sloMoEndTimeMult = 1;

    public event Action? onPause;

    public event Action? onResume;

    public float TotalTime => (float)totalTime;

    public float DeltaTime => IsPaused ? 0 : deltaTime;

    /// <summary>Reads as 0 while paused.</summary>
    public float TimeMultiplier
    {
        get => IsPaused ? 0 : timeMultiplier;
        set
        {
            timeMultiplier = Math.Max(0, value);
            if (IsMaster)
                (Time.Scale, Time.FixedStep) = (TimeMultiplier, fixedDeltaTime * timeMultiplier);
        }
    }

    public bool IsPaused => pauseCounter > 0;

    public bool IsMaster => manager?.MasterSource == this;

    public bool IsPlayingSloMo => sloMoEffects.Count > 0;

    /// <summary>Pauses are counted: each one needs its own <see cref="Resume"/>.</summary>
    public void Pause()
    {
        if (++pauseCounter != 1)
            return;
        if (IsMaster)
            Time.Scale = 0;
        onPause?.Invoke();
    }

    public void Resume()
    {
        if (--pauseCounter != 0)
            return;
        if (IsMaster)
            Time.Scale = timeMultiplier;
        onResume?.Invoke();
    }

    /// <summary>Restarts at zero and normal speed. Pauses and effects remain.</summary>
    public void ResetTime() => (totalTime, deltaTime, timeMultiplier) = (0, 0, 1);

    /// <summary>Replaces all effects with one. The duration is in real seconds; without an ease function the change is linear.</summary>
    public void PlaySloMo(float startTimeMultiplier, float endTimeMultiplier, float duration, EaseFunction? easeFunction)
    {
        sloMoEffects.Clear();
        QueueSloMo(startTimeMultiplier, endTimeMultiplier, duration, easeFunction);
    }

    public void PlaySloMo(float endTimeMultiplier, float duration, EaseFunction? easeFunction = null) =>
        PlaySloMo(timeMultiplier, endTimeMultiplier, duration, easeFunction);

    /// <summary>Adds an effect that starts when the last queued one ends.</summary>
    public void QueueSloMo(float startTimeMultiplier, float endTimeMultiplier, float duration, EaseFunction? easeFunction)
    {
        if (!IsPlayingSloMo)
            (sloMoEndTime, sloMoBeginTimeMult) = (realTime, timeMultiplier);
        sloMoEffects.Enqueue(new(sloMoEndTime, duration, startTimeMultiplier, endTimeMultiplier - startTimeMultiplier, easeFunction));
        sloMoEndTime += duration;
        sloMoEndTimeMult = endTimeMultiplier;
    }

    public void QueueSloMo(float endTimeMultiplier, float duration, EaseFunction? easeFunction = null) =>
        QueueSloMo(IsPlayingSloMo ? sloMoEndTimeMult : timeMultiplier, endTimeMultiplier, duration, easeFunction);

    /// <summary>Drops all effects. If they had not finished, restores the multiplier from before the first one.</summary>
    public void StopSloMo()
    {
        if (IsPlayingSloMo && realTime < sloMoEndTime)
            TimeMultiplier = sloMoBeginTimeMult;
        sloMoEffects.Clear();
    }

    internal void UpdateTime()
    {
        if (IsPaused)
            return;
        realTime += Time.UnscaledDelta;
        deltaTime = Math.Min(Time.UnscaledDelta, maxDeltaTime) * timeMultiplier;
        totalTime += deltaTime;
        if (timeMultiplier > 0 && sloMoEffects.TryPeek(out var effect))
            Advance(effect);
    }

    protected override void OnEnabled() => (manager = TimeManager.Instance)?.AddSource(this);

    protected override void OnDisabled() => manager?.RemoveSource(this);

    void Advance(SloMoEffect effect)
    {
        var t = (float)Math.Max(0, realTime - effect.StartTime);
        if (t < effect.Duration)
        {
            TimeMultiplier = effect.Ease?.Invoke(t, effect.Begin, effect.Delta, effect.Duration) ?? effect.Begin + effect.Delta * t / effect.Duration;
            return;
        }

        sloMoEffects.Dequeue();
        TimeMultiplier = IsPlayingSloMo ? effect.Begin + effect.Delta : sloMoEndTimeMult;
    }
}
