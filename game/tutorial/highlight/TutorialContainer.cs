using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>What a container shows in one step. The hand appears after <see cref="HandDelay"/> seconds.</summary>
[Data]
public sealed class TutorialContainerStep
{
    public TutorialStepName Step;
    public TutorialInteractableElement? InteractableElement;
    public Node? Balloon;
    public bool HideHand;
    public float HandDelay;
}

/// <summary>A part of a screen that is raised above the tutorial panel in some steps. Only its interactable elements then take taps.</summary>
public sealed class TutorialContainer : Component
{
    public List<TutorialContainerStep> steps = [];

    /// <summary>Hides the part during the tutorial instead of raising it.</summary>
    public bool hideDuringTutorial;

    /// <summary>If set, the container is raised in this step and in no other.</summary>
    public TutorialStepName forceStep;

    public void Reset()
    {
        if (hideDuringTutorial)
        {
            Node.SetActive(true);
            return;
        }

        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Hits) = (false, CanvasHits.AsParent);
        foreach (var entry in steps)
        {
            entry.Balloon?.SetActive(false);
            entry.InteractableElement?.Setup(isOn: false);
        }
    }

    public void Setup(TutorialStepName step, int sortingOrder)
    {
        if (hideDuringTutorial)
        {
            Node.SetActive(false);
            return;
        }

        var entry = steps.Find(entry => entry.Step == step);
        if (forceStep == TutorialStepName.None ? entry is null : forceStep != step)
            return;
        var canvas = Node.GetOrAdd<Canvas>();
        (canvas.OwnOrder, canvas.Order, canvas.Hits) = (true, sortingOrder, CanvasHits.Off);
        entry?.Balloon?.SetActive(true);
        entry?.InteractableElement?.Setup(isOn: true, entry.HideHand, entry.HandDelay);
    }
}
