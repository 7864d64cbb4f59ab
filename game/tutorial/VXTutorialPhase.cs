using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>A part of the tutorial that is taken up again from its start. Its steps stand below it, in their order.</summary>
public class VXTutorialPhase : Component
{
    /// <summary>It belongs to the academy, which teaches by trainings.</summary>
    public bool IsTrainingTutorial;

    /// <summary>It belongs to the short variant, which teaches by one match.</summary>
    public bool IsNormalMatchTutorial;

    public Action? OnPhaseStart { get; set; }

    public Action? OnPhaseEnd { get; set; }

    public IReadOnlyList<VXTutorialStep> Steps { get; private set; } = [];

    /// <summary>-1 before the first step, and the number of steps once all are done.</summary>
    public int CurrentStep { get; set; } = -1;

    public bool IsComplete => CurrentStep >= Steps.Count;

    public VXTutorialStep? GetCurrentStep() => Steps.ElementAtOrDefault(CurrentStep);

    /// <summary>Takes the steps that are there now.</summary>
    internal void Prepare(bool isPassed)
    {
        Steps = Node.AllBelow<VXTutorialStep>();
        CurrentStep = isPassed ? Steps.Count : -1;
    }

    internal void Enter()
    {
        CurrentStep = -1;
        OnPhaseStart?.Invoke();
    }

    internal void Exit()
    {
        CurrentStep = Steps.Count;
        OnPhaseEnd?.Invoke();
    }
}

/// <summary>The player chooses a name and a picture. The pages of teams wait for that.</summary>
public sealed class GR_EditProfileTutorialPhase : VXTutorialPhase;
