using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>
/// A part of the tutorial that restarts from its beginning when resumed. Its steps are in its descendant nodes, in order.
/// </summary>
public class VXTutorialPhase : Component
{
    /// <summary>Whether the phase belongs to the academy variant, which teaches with trainings.</summary>
    public bool IsTrainingTutorial;

    /// <summary>Whether the phase belongs to the short variant, which teaches with one match.</summary>
    public bool IsNormalMatchTutorial;

    public event Action? OnPhaseStart;

    public event Action? OnPhaseEnd;

    public IReadOnlyList<VXTutorialStep> Steps { get; private set; } = [];

    /// <summary>-1 before the first step, and the number of steps once all are done.</summary>
    public int CurrentStep { get; private set; } = -1;

    public bool IsInProgress { get; private set; }

    public bool IsComplete => CurrentStep >= Steps.Count;

    public VXTutorialStep? GetCurrentStep() => Steps.ElementAtOrDefault(CurrentStep);

    public void SetStep(int index) => CurrentStep = index;

    public void IncreaseStep() => CurrentStep++;

    public void DecreaseStep() => CurrentStep--;

    /// <summary>Collects the steps from the descendant nodes.</summary>
    internal void Prepare(bool isPassed)
    {
        Steps = Node.AllBelow<VXTutorialStep>();
        CurrentStep = isPassed ? Steps.Count : -1;
    }

    /// <param name="fromSessionStart">Whether the run starts or resumes with this phase.</param>
    public virtual void OnEnter(bool fromSessionStart)
    {
        (CurrentStep, IsInProgress) = (-1, true);
        OnPhaseStart?.Invoke();
    }

    public virtual void OnExit()
    {
        (CurrentStep, IsInProgress) = (Steps.Count, false);
        OnPhaseEnd?.Invoke();
    }
}
