using Gridora.Core;

namespace Gridora.Tutorial;

/// <summary>
/// Runs the phases and steps in its descendant nodes, in order. It has no game logic: screens query the current step and advance
/// it when the player has done what it asks.
/// </summary>
public abstract class VXTutorialManager : BaseManager
{
    List<VXTutorialPhase> phases = [];

    /// <summary>Raised when the last phase is done.</summary>
    public event Action? OnTutorialComplete;

    public event Action<VXTutorialPhase>? OnNewPhaseStart;

    /// <summary>Raised with the step's index. A step may skip itself, so read <see cref="CurrentStep"/> for the actual one.</summary>
    public event Action<int>? OnNewStepStart;

    /// <summary>The phase at which the tutorial was started or resumed.</summary>
    public int EntryPoint { get; private set; }

    public bool IsInProgress { get; private set; }

    /// <summary>A replay ends after the phase that it started with.</summary>
    public bool IsInReplay { get; private set; }

    /// <summary>Whether the player has completed all phases in this run of the game.</summary>
    public bool IsComplete => phases.Count > 0 && phases.TrueForAll(phase => phase.IsComplete);

    public VXTutorialPhase? CurrentPhase => phases.ElementAtOrDefault(ActivePhaseIdx);

    public VXTutorialStep? CurrentStep => CurrentPhase?.GetCurrentStep();

    protected int ActivePhaseIdx { get; private set; }

    /// <summary>Starts at a phase; earlier phases count as done. If there is no such phase, the tutorial is over.</summary>
    public void Play(int phase) => StartFlow(phase, isInReplay: false);

    /// <summary>Runs the first phase once more.</summary>
    public void Replay() => StartFlow(0, isInReplay: true);

    public void StartFlow(int phase, bool isInReplay)
    {
        IsInReplay = isInReplay;
        InitializePhases(EntryPoint = phase);
        IsInProgress = CurrentPhase is not null;
        EnterOnCurrentPhase(fromSessionStart: !isInReplay);
    }

    public virtual void Stop() => IsInProgress = false;

    public virtual void GoToNextStep()
    {
        if (!IsInProgress)
            return;
        CurrentPhase?.IncreaseStep();
        Proceed();
    }

    public void GoToPreviousStep()
    {
        CurrentPhase?.DecreaseStep();
        Proceed();
    }

    public void RestartStep() => Proceed();

    public void GoToStep(TutorialStepName name)
    {
        if (CurrentPhase is { } phase && phase.Steps.ToList().FindIndex(step => step.Name == name) is >= 0 and var index)
            GoToStep(index);
    }

    public void GoToStep(int index)
    {
        CurrentPhase?.SetStep(index);
        Proceed();
    }

    public int GetPhasesCount() => phases.Count;

    public IReadOnlyList<VXTutorialPhase> GetPhases() => phases;

    /// <summary>The first phase of exactly this type.</summary>
    public T? GetPhase<T>() where T : VXTutorialPhase => (T?)phases.Find(phase => phase.GetType() == typeof(T));

    public bool IsInState<T>() where T : VXTutorialPhase => IsInProgress && CurrentPhase?.GetType() == typeof(T);

    public bool StateIsComplete<T>() where T : VXTutorialPhase => GetPhase<T>() is { IsComplete: true };

    protected abstract IEnumerable<VXTutorialPhase> FindPhases();

    protected virtual void ExitOnCurrentPhase() => CurrentPhase?.OnExit();

    void InitializePhases(int startPhase)
    {
        phases = [.. FindPhases()];
        for (var i = 0; i < phases.Count; i++)
            phases[i].Prepare(isPassed: i < startPhase);
        ActivePhaseIdx = startPhase;
    }

    /// <summary>Enters the current step, or leaves the phase if all its steps are done.</summary>
    void Proceed()
    {
        if (CurrentPhase is not { CurrentStep: var index } phase)
            return;
        if (phase.IsComplete)
            LeavePhase();
        else if (phase.GetCurrentStep() is { } step)
        {
            step.OnStepEnter();
            OnNewStepStart?.Invoke(index);
        }
    }

    /// <summary>Returns whether there is a next phase.</summary>
    bool IncreasePhase() => ++ActivePhaseIdx < GetPhasesCount();

    void EnterOnCurrentPhase(bool fromSessionStart)
    {
        CurrentPhase?.OnEnter(fromSessionStart);
        GoToNextStep();
    }

    void LeavePhase()
    {
        ExitOnCurrentPhase();
        if (!IncreasePhase() || IsInReplay)
        {
            Stop();
            OnTutorialComplete?.Invoke();
            return;
        }

        EnterOnCurrentPhase(fromSessionStart: false);
        if (CurrentPhase is { } next)
            OnNewPhaseStart?.Invoke(next);
    }
}
