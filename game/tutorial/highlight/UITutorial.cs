/*
 * Keeps two lists of containers, one for the tutorial's steps and one for the steps performed
 * after it, and raises those that belong to the step at hand. The tutorial manager's events lead
 * to PerformStep, which drops destroyed containers, resets both lists and sets up the given one.
 * Subclasses register containers and extend PerformStep and OnTutorialComplete. After changing the
 * containers, a screen must call RefreshContainers, because registering alone raises nothing.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;

namespace Gridora.Tutorial;

/// <summary>A screen's view of the tutorial: at each step it raises the containers that the screen has registered for that step.</summary>
public class UITutorial : Component
{
    /// <summary>The first sorting order for the containers of a popup.</summary>
    public const int AbovePopups = 400;

    public List<TutorialContainer> tutorialContainers = [];
    public List<TutorialContainer> afterTutorialContainers = [];
    /// <summary>
    /// One above the dimming panel, 101 + 1 = 102, so raised containers lie over the shade.
    /// </summary>
    public int sortingOrderForOverride = UITutorialPanel.Order + 1;

    /// <summary>Explains the cards of a spin. Only the play screen has one.</summary>
    public UITrainingTutorialInteractableBalloon? trainingTutorialInteractableBalloon;

    /// <summary>Raised when a registered container has been destroyed, so that the screen registers its containers again.</summary>
    public event Action? OnMissingContainer;

    public void AddTutorialContainer(TutorialContainer container)
    {
        if (!tutorialContainers.Contains(container))
            tutorialContainers.Add(container);
    }

    public void AddAfterTutorialContainer(TutorialContainer container)
    {
        if (!afterTutorialContainers.Contains(container))
            afterTutorialContainers.Add(container);
    }

    public void ClearContainers()
    {
        // Reset comes first: once a container has left the list, nothing here would lower it
        // again. The list for after the tutorial keeps its entries.
        ResetContainers();
        tutorialContainers.Clear();
    }

    public void ResetContainers()
    {
        foreach (var container in tutorialContainers.Concat(afterTutorialContainers))
            if (container.Alive())
                container.Reset();
        // The spin's balloon outlives a reset only during Slotting_Tip. Without a running tutorial
        // it is hidden too.
        if (GR_TutorialManager.Running?.IsStep(TutorialStepName.Slotting_Tip) != true)
            ClearTrainingTutorialBalloon();
    }

    /// <summary>Applies the current step again. Call it after the containers have changed.</summary>
    public void RefreshContainers()
    {
        if (GR_TutorialManager.Running?.CurrentStep is { } step)
            PerformStep(step.Name, tutorialContainers);
    }

    public void ClearTrainingTutorialBalloon() => trainingTutorialInteractableBalloon?.Hide();

    protected virtual void PerformStep(TutorialStepName step, List<TutorialContainer> containers)
    {
        if (!IsOn)
            return;
        // Handlers run before the loop below, so containers that they add to this list are still
        // set up in this pass.
        if (containers.RemoveAll(container => !container.Alive()) > 0)
            OnMissingContainer?.Invoke();
        // Both lists are reset, so nothing from the previous step stays raised beside the new one.
        ResetContainers();
        // Each container gets its own order by its place in the list: from 102, the third one gets
        // 104.
        foreach (var (index, container) in containers.Index())
            container.Setup(step, sortingOrderForOverride + index);
    }

    protected virtual void OnTutorialComplete() => ResetContainers();

    protected override void OnEnabled()
    {
        if (Managers.Get<GR_TutorialManager>() is not { } tutorial)
            return;
        SubscribeUntilDisabled(() => tutorial.OnNewStepStart += OnNewStepStart, () => tutorial.OnNewStepStart -= OnNewStepStart);
        SubscribeUntilDisabled(() => tutorial.OnTutorialComplete += OnTutorialComplete, () => tutorial.OnTutorialComplete -= OnTutorialComplete);
        SubscribeUntilDisabled(() => tutorial.OnPerformAfterTutorialStep += OnAfterTutorialStep, () => tutorial.OnPerformAfterTutorialStep -= OnAfterTutorialStep);
        SubscribeUntilDisabled(() => tutorial.OnConsumeAfterTutorialStep += ResetContainers, () => tutorial.OnConsumeAfterTutorialStep -= ResetContainers);
        if (trainingTutorialInteractableBalloon is { } balloon && Managers.Get<SlotsManager>() is { } slots)
        {
            SubscribeUntilDisabled(() => slots.OnTrainingTutorialSlotStarted += OnSpinStarted, () => slots.OnTrainingTutorialSlotStarted -= OnSpinStarted);
            SubscribeUntilDisabled(() => slots.OnTrainingTutorialNewProductSlotted += balloon.Show, () => slots.OnTrainingTutorialNewProductSlotted -= balloon.Show);
        }

        // A screen enabled outside the tutorial gets no step event to lower its containers, so it
        // does so here.
        if (!tutorial.IsInProgress)
            ResetContainers();
    }

    void OnNewStepStart(int index) => RefreshContainers();

    void OnAfterTutorialStep(TutorialStepName step) => PerformStep(step, afterTutorialContainers);

    void OnSpinStarted(bool blocksNavigation) => ClearTrainingTutorialBalloon();
}
