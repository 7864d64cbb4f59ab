/*
 * Fills in the texts of the academy's message popups and moves the tutorial on when they close.
 * The continue button runs OnCloseButton, which closes the popup and then asks the running
 * tutorial, if there is one, for its next step. On each show the base class puts the current
 * training's numeral into the title, and two of the popups then adapt the message.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>A message of the academy. Closing it in any way ends the current step.</summary>
public abstract class AcademyPopup : UIPopup
{
    public LocalizedRichText trainingTitle = null!;
    public LocalizedRichText trainingMessage = null!;
    public UIButtonWrapper continueButton = null!;

    protected static string Numeral => TrainingManager.GetTrainingRomanNumber(Managers.Get<TrainingManager>()!.GetCurrentTrainingTutorialMatchId);

    public override void OnCloseButton()
    {
        UIWrapper.ClosePopup(this);
        GR_TutorialManager.Running?.GoToNextStep();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        continueButton.AddListener(OnCloseButton);
    }

    protected override void OnShowStart() => trainingTitle.GenericTextReplacement(Numeral);
}

public sealed class UITrainingTutorialSlotIntroductionPopup : AcademyPopup
{
    protected override void OnShowStart()
    {
        base.OnShowStart();
        // The index counts from 0 and the texts from 1, so index 0 takes
        // training_tutorial_message1.
        trainingMessage.SetLocalizationId($"training_tutorial_message{Managers.Get<TrainingManager>()!.GetNormalizedTrainingTutorialIdx() + 1}");
    }
}

public sealed class UITrainingTutorialCompletePopup : AcademyPopup
{
    protected override void OnShowStart()
    {
        base.OnShowStart();
        trainingMessage.GenericTextReplacement(Numeral);
    }
}

/// <summary>Announces the end of the academy.</summary>
public sealed class UITrainingTutorialWelcomePopup : AcademyPopup;
