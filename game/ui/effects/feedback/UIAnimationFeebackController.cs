using System.Collections;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>One step of a sequence: an animation with its start and end as fractions of the total time.</summary>
[Data]
public sealed class UIAnimationFeedbackStep
{
    public string name = "";
    public UIAnimationFeedback? animation;
    public System.Numerics.Vector2 startEnd;

    public UIAnimationFeedback? Animation => animation;

    public string Name => name;

    public float StartPerc => startEnd.X;

    public float EndPerc => startEnd.Y;

    public float DurationPerc => EndPerc - StartPerc;
}

/// <summary>Plays several UI animations as a timed sequence. Call <see cref="Stop()"/> before restarting a running sequence.</summary>
public sealed class UIAnimationFeebackController : Component
{
    readonly List<Routine> currentAnimations = [];
    Routine? run;

    /// <summary>In seconds.</summary>
    public float totalAnimationTime;
    public bool startOnEnable;
    public List<UIAnimationFeedbackStep> animationSteps = [];

    public event Action? OnAnimationStarted;

    public event Action<string>? OnAnimationStepStarted;

    public event Action? OnAnimationCompleted;

    public float TotalAnimationTime => totalAnimationTime;

    IEnumerable<UIAnimationFeedback> Feedbacks => animationSteps.Select(s => s.animation).OfType<UIAnimationFeedback>();

    public void Play() => run = StartRoutine(PlayCO());

    public IEnumerator PlayCO()
    {
        OnAnimationStarted?.Invoke();
        currentAnimations.Clear();
        // Reset all steps before the first one starts: several may animate the same node.
        foreach (var feedback in Feedbacks)
            feedback.Setup();
        for (var i = 0; i < animationSteps.Count; i++)
        {
            var step = animationSteps[i];
            if (step.animation is not { } animation)
                continue;
            // The first step always starts without delay.
            var delay = i == 0 ? 0 : step.StartPerc * totalAnimationTime;
            currentAnimations.Add(StartRoutine(animation.StartAnimationFeedback(delay, step.DurationPerc * totalAnimationTime, () =>
            {
                if (step.name != "")
                    OnAnimationStepStarted?.Invoke(step.name);
            })));
        }

        foreach (var animation in currentAnimations.ToArray())
            yield return animation;
        OnAnimationCompleted?.Invoke();
    }

    /// <summary>Stops the sequence in its current state without raising any event.</summary>
    public void Stop()
    {
        Stop(run);
        StopSteps();
    }

    /// <summary>Jumps every step to its final state.</summary>
    public void CompleteAllAnimations()
    {
        StopSteps();
        foreach (var step in animationSteps.OrderBy(s => s.EndPerc))
            step.animation?.Complete();
    }

    /// <summary>Call just before playing, so that no element is visible before its step.</summary>
    public void HideAllElementsCanvas()
    {
        foreach (var feedback in Feedbacks)
            feedback.HideCanvas();
    }

    public void HideAllElementsObjects()
    {
        foreach (var feedback in Feedbacks)
            feedback.Node.SetActive(false);
    }

    protected override void OnEnabled()
    {
        if (startOnEnable)
            Play();
    }

    protected override void OnDisabled()
    {
        Stop();
        CompleteAllAnimations();
        OnAnimationCompleted?.Invoke();
    }

    void StopSteps()
    {
        for (var i = currentAnimations.Count - 1; i >= 0; i--)
            Stop(currentAnimations[i]);
        currentAnimations.Clear();
    }
}
