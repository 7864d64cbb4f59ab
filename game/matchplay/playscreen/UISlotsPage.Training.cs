using Gridora.Competitions;

namespace Gridora.MatchPlay;

// The screen as a training uses it.
public sealed partial class UISlotsPage
{
    /// <summary>The training that the last update reported as ended, if it did.</summary>
    string? trainingEndedId;

    /// <summary>Sets the screen up for the current training. Returns false, and does nothing, in match mode.</summary>
    bool HandleTraining()
    {
        if (!IsTraining)
            return false;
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

        if (isMinigameFlow)
            ReturnFromMinigameToTraining();
        return true;
    }

    void OnBattleEventUpdate(BattleEventUpdateData update)
    {
        trainingEndedId = update.IsEnded ? update.EventId : null;
        if (IsTraining && update.IsEnded)
            AllowAttack(false);
    }
}
