using System.Numerics;
using Gridora.Core;
using Gridora.Player;
using Varnu.Slot;

namespace Gridora.MatchPlay;

// Leaving for a minigame and coming back.
public sealed partial class UISlotsPage
{
    /// <summary>From the reply that won a minigame until this screen is back.</summary>
    public static bool IsMinigameFlow
    {
        get => Navigation.GetIsMinigameFlow();
        set => Navigation.SetIsMinigameFlow(value);
    }

    static MiniGameManager Minigames => Managers.Get<MiniGameManager>()!;
    static bool WasChooseAndTap => Minigames.LastMinigame == MinigameOutcome.OutcomeOneofCase.ChooseTapResult;

    /// <summary>Called when a spin has won a minigame, before its cards are revealed.</summary>
    void OnMinigameStart(MinigameIdentifier minigame)
    {
        if (IsMinigameFlow)
            attackButton.PauseAutoAttack();
    }

    void CheckMinigameFlow(ActionData? action)
    {
        if (Minigames.Stage != MinigameStage.Opened)
            return;
        IsMinigameFlow = false;
        backButton.Node.SetActive(true);
        if (action is null)
            return;
        var gained = (long)(IsLeftTeam ? action.FirstTeam : action.SecondTeam).GetCurrentPoints() - scoreSection.ScoreProgressBar.CurrentUserScore;
        if (WasChooseAndTap)
            FlyMinigameYards((uint)Math.Max(0, gained), slotReward.Rect.World);
        // Without flying yards nothing else brings the bar up to date, and the play may be over.
        if (!WasChooseAndTap || gained <= 0)
            SetScoreBar(action, isFirstSetup: false, isSlotFlow: false);

        if (action.HasFinished)
            DelayActionEnd();
    }

    void ReturnFromMinigameToTraining()
    {
        if (Tutorial.IsInProgress)
            Slots.TutorialMinigameEnd();
        if (WasChooseAndTap && Trainings.GetAndResetUserDeltaScore() is > 0 and var gained)
            FlyMinigameYards(gained, Vector3.Zero);
        if (trainingEndedId == Trainings.GetTraining()?.Id && trainingEndedId is not null)
            AllowAttack(false);
        IsMinigameFlow = false;
        backButton.Node.SetActive(true);
    }

    void FlyMinigameYards(uint yards, Vector3 from)
    {
        CurrencyFeedback?.AddCurrency(yards, CurrencyType.Progression, from, CurrencyFeedbackType.FullAnimation, FeedbackStartAlpha);
        StartRoutine(WaitProgressionFeedback());
    }
}
