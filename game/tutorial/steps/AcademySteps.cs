/*
 * Selects an academy training and opens the popups around it. The popup steps use Recover both for
 * the first opening and for the reopening that PopupTutorialStep triggers when no popup is left.
 * The training has to be selected before TrainingMatchRewardTutorialStep asks TrainingManager for
 * the current one.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>Sets up a training of the academy.</summary>
public sealed class TrainingMatchTutorialStep : VXTutorialStep
{
    public int trainingId;

    public override void OnStepEnter()
    {
        base.OnStepEnter();
        Managers.Get<TrainingManager>()?.SetCurrentTrainingTutorialMatchId(trainingId);
    }
}

/// <summary>Introduces a training, unless the player came through the footer.</summary>
public sealed class SlotIntroductionTutorialStep : PopupTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        if (Managers.Get<GR_NavigationManager>() is { } navigation && navigation.IsTrainingTutorialFromNavigation())
        {
            // Cleared before moving on, so the skip covers this introduction alone; a later one
            // opens its popup unless the flag is set again.
            navigation.SetIsTrainingTutorialFromNavigation(false);
            GR_TutorialManager.Running?.GoToNextStep();
        }
        else
            Recover();
    }

    protected override void Recover() => UIWrapper.OpenPopup<UITrainingTutorialSlotIntroductionPopup>();
}

public sealed class TrainingMatchCompletedTutorialStep : PopupTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        Recover();
    }

    protected override void Recover() => UIWrapper.OpenPopup<UITrainingTutorialCompletePopup>();
}

public sealed class TutorialCompleteTutorialStep : PopupTutorialStep
{
    public override void OnStepEnter()
    {
        base.OnStepEnter();
        Recover();
    }

    protected override void Recover() => UIWrapper.OpenPopup<UITrainingTutorialWelcomePopup>();
}
