using Gridora.Competitions;

namespace Gridora.MatchPlay;

// The screen as a training uses it.
public sealed partial class UISlotsPage
{
    /// <summary>The training that the last update reported as ended, if it did.</summary>
    string? trainingEndedId;

    /// <summary>Locks the controls until a training starts, and unlocks them when the player's countdown starts again.</summary>
    public void AllowTrainingAttack(bool allow)
    {
        if (allow)
            trainingEndedId = null;
        if (allow != attackInteractionAllowed)
            AllowAttack(allow);
    }

    /// <summary>Sets the screen up for the current training. Returns false in match mode.</summary>
    bool HandleTraining()
    {
        if (!IsTraining)
        {
            training.Initialize();
            return false;
        }

        tutorial.ClearTrainingTutorialBalloon();
        HandleTutorial();
        ResetCards(animate: false);
        attackButton.UnpauseAutoAttack();
        LockAfterLevelUp();
        bonusContainer.EnableBonusSlots(0);
        if (Trainings.GetTraining() is { ExpMultiplierPercentage: > 100 and var percentage })
        {
            trainingMultiplier.Text = $"X{percentage / 100m}";
            trainingMultiplier.Node.SetActive(true);
        }

        if (Minigames.Stage == MinigameStage.Opened)
            ReturnFromMinigameToTraining();
        else
            training.Initialize();
        return true;
    }

    void OnBattleEventUserUpdate(BattleEventUserUpdateData update) => training.OnUserUpdate(update, showAtOnce: !IsSlotsFlowActive);

    void OnBattleEventUpdate(BattleEventUpdateData update)
    {
        trainingEndedId = update.IsEnded ? update.EventId : null;
        if (IsTraining && update.IsEnded)
            AllowAttack(false);
    }
}
