/*
 * Adapts the play screen to the tutorial, which has a full form and a minimal one. HandleTutorial
 * runs while the screen is set up and either points at the attack button or moves the tutorial on;
 * the slot events then update the clock, hide the hand during a spin and bring it back afterwards.
 */
using Gridora.Core;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.MatchPlay;

// What the screen does differently during the tutorial.
public sealed partial class UISlotsPage
{
    const int TutorialSeconds = TutorialMatchSettings.PlaySeconds;

    static bool IsMinimalTutorial => Tutorial is { IsInProgress: true, IsMinimalFtueEnabled: true };

    /// <summary>Points at the attack button during the academy, if the player has to tap it next.</summary>
    public void ShowTutorialHandIfIdle()
    {
        if (!attackButton.IsAutoAttackEnabled && PlayerData.UserWallet.Energy > 0)
            ShowTutorialHand();
    }

    /// <summary>
    /// Checks the step itself, so OnNewTutorialStepStart can call it for any step. It only shows
    /// the hand; hiding is left to HideTutorialHand.
    /// </summary>
    void ShowTutorialHand()
    {
        if (!Tutorial.IsMinimalFtueEnabled && Tutorial.IsStep(TutorialStepName.AcademySlotting))
            attackButtonTutorialHand.SetActive(true);
    }

    void HideTutorialHand() => attackButtonTutorialHand.SetActive(false);

    void HandleTutorial()
    {
        var isTooEarly = Tutorial.IsInProgress && !Tutorial.IsStep(TutorialStepName.NextMatch, TutorialStepName.Chat);
        ShowMultiplierButton(!isTooEarly && PlayerData.UserInfo.SlotCounter <= 0);
        if (!Tutorial.IsInProgress)
            return;

        Slots.IsTutorialSlotting = true;
        if (IsMinigameFlow && !IsMinimalTutorial)
            return;
        if (Tutorial.IsStep(TutorialStepName.AcademySlotting))
            ShowTutorialHand();
        else if (!IsMinimalTutorial || Tutorial.IsStep(TutorialStepName.Actions, TutorialStepName.NextMatch))
        {
            // The full tutorial moves on from any step but AcademySlotting, the minimal one only
            // from Actions or NextMatch.
            Tutorial.GoToNextStep();
            UpdateTutorialTimeCounter();
        }
    }

    /// <summary>The short tutorial's clock loses an equal share with each spin.</summary>
    void UpdateTutorialTimeCounter()
    {
        if (!IsMinimalTutorial)
            return;
        var spins = Databases.GetSetting<TutorialSettings>().SlotsSettings.Count;
        // Were there 60 seconds and 4 spins, each would take 15, leaving 15 at roll index 3.
        // Whole-number division rounds the share down, and the zero check avoids dividing by no
        // spins.
        scoreboard.UpdateTimeCounter(Countdowns.Clock(TutorialSeconds - (spins == 0 ? 0 : TutorialSeconds / spins) * Slots.TutorialRollIndex));
    }

    void OnTutorialRewardFeedbackReady() => RewardFeedback(resetCards: false, multiplierAnimation: false);

    void OnTrainingTutorialSlotStarted(bool mustBlockNavigation)
    {
        if (mustBlockNavigation)
        {
            backButton.Node.SetActive(false);
            Tutorial.ShowPanel(hideHeader: false, hideFooter: true, hideDarkLayer: true);
        }

        if (IsMinimalTutorial)
            UpdateTutorialTimeCounter();
        else
            training.UpdateTutorialTimeCounter();
        HideTutorialHand();
    }

    void OnTrainingTutorialSlotEnded(bool isLastSlot)
    {
        // Sets the flag without AllowAttack: IsSlotsFlowActive turns true and blocks spins, while
        // the controls keep their look.
        if (isLastSlot)
            attackInteractionAllowed = false;
        else
            ShowTutorialHandIfIdle();
    }

    void OnSlotBlocker(Action onTap) => BrakeAutoAttack();

    void OnNewTutorialStepStart(int index) => ShowTutorialHand();

    void OnTutorialComplete()
    {
        Slots.IsTutorialSlotting = false;
        // The short tutorial ends while this screen opens on a real play.
        askHelpContainer.SetActive(!IsTraining);
        attackButton.RefreshButtonText();
        attackButton.AllowButtonInteraction(true);
    }
}
