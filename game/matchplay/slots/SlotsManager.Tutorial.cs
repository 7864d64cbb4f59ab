using System.Collections;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.MatchPlay;

// The reveal of the tutorial's spins, and their minigames. They never reach the server.
public sealed partial class SlotsManager
{
    const float TutorialMatchEndSeconds = 3.5f;

    Cards scriptedCards = new();
    uint minigameProgression;
    bool isLastTutorialSlot;
    bool needsTooltip;

    /// <summary>The minigame that the scripted spin has won, until it is started.</summary>
    MinigameIdentifier? pendingTutorialMinigame;

    /// <summary>Raised with the yards that a scripted spin or throw has won in the academy.</summary>
    public event Action<uint>? OnTrainingTutorialProgressionSlotted;

    /// <summary>Raised with the first card of a scripted spin that needs an explanation.</summary>
    public event Action<string>? OnTrainingTutorialNewProductSlotted;

    /// <summary>Raised when the cards are to be turned back after a tooltip, with whether to animate that.</summary>
    public event Action<bool>? OnTutorialSlotCardsFlowStarted;

    /// <summary>Raised when the rewards may fly after a tooltip.</summary>
    public event Action? OnTutorialSlotCardsFlowEnded;

    /// <summary>Raised when a scripted spin starts, with whether navigation must be blocked.</summary>
    public event Action<bool>? OnTrainingTutorialSlotStarted;

    public event Action? OnTutorialRewardFeedbackReady;

    /// <summary>Raised when a scripted spin ends, with whether it was the last one.</summary>
    public event Action<bool>? OnTrainingTutorialSlotEnded;

    /// <summary>Raised to show a balloon; tapping it runs the callback.</summary>
    public event Action<Action>? OnInteractableBalloon;

    /// <summary>The index of the next scripted spin of the short tutorial.</summary>
    public int TutorialRollIndex { get; set; }

    /// <summary>Whether the player is in the part of the tutorial that takes place on the play screen.</summary>
    public bool IsTutorialSlotting { get; set; }

    public bool IsTutorialProgressionSlot { get; private set; }

    public bool IsTutorialMinigameSlot { get; private set; }

    static GR_TutorialManager? MinimalTutorial => GR_TutorialManager.Running is { IsMinimalFtueEnabled: true } tutorial ? tutorial : null;

    static SlotsSettings Timings => Databases.GetSetting<SlotsSettings>();

    float PauseAfterSpin => Timings.PauseUntilNewSlotAllowed + (IsTripleCombo ? Timings.TripleComboReset : 0);

    public void ShowInteractableBalloon(Action onTap) => OnInteractableBalloon?.Invoke(onTap);

    /// <summary>Opens the minigame that the scripted spin has won, without waiting for the rest of the reveal.</summary>
    public void TutorialStartMinigame()
    {
        if (pendingTutorialMinigame is null)
            return;
        StopSlotsFlow();
        slotsFlow = StartRoutine(TutorialMinigameFlow());
    }

    /// <summary>Called when the player is back from a minigame of the academy.</summary>
    public void TutorialMinigameEnd()
    {
        OnTrainingTutorialSlotEnded?.Invoke(isLastTutorialSlot);
        if (isLastTutorialSlot)
            StartRoutine(EndTutorialMatch());
    }

    /// <summary>Called when the yards of a spin have arrived. After the last spin, the scripted play ends.</summary>
    public void CheckTutorialLastSlot()
    {
        if (!isLastTutorialSlot)
            return;
        IsTutorialSlotting = isLastTutorialSlot = false;
        GR_TutorialManager.Running?.GoToStep(TutorialStepName.Slotting_MinigameEnd);
    }

    /// <summary>Forgets the scripted spins and plays, for a tutorial that starts over.</summary>
    public void ResetTutorial()
    {
        Managers.Get<ActionsManager>()?.ResetActions();
        (TutorialRollIndex, pendingTutorialMinigame) = (0, null);
        IsTutorialSlotting = isLastTutorialSlot = false;
    }

    void AddTutorialYards(uint yards)
    {
        var own = PlayerData.UserInfo;
        if (MinimalTutorial is not null)
            Managers.Get<ActionsManager>()?.AddPoints(TutorialActionSettings.PlayerActionId, own.TeamId, own.UserId, yards);
        else
            OnTrainingTutorialProgressionSlotted?.Invoke(yards);
    }

    void GrantLocally(SlotReward reward)
    {
        Action<uint>? grant = reward.ProductId switch
        {
            ProductIds.Progression => AddTutorialYards,
            var id when id.Contains(ProductIds.Experience) => GR_PlayerData.AddExperience,
            var id when id.Contains(ProductIds.Defence) => GR_PlayerData.AddDefense,
            var id when id.ConvertToProduct() == Product.Energy => GR_PlayerData.AddEnergy,
            var id when id.ConvertToProduct() == Product.HardCurrency => GR_PlayerData.AddHardCurrency,
            _ => null,
        };
        grant?.Invoke(reward.Quantity);
    }

    IEnumerator TutorialSlotsFlow()
    {
        yield return Wait.Seconds(Timings.CardHideSeconds + Timings.IntervalBetweenHideAndDiscover);
        ReceiveScriptedCards();
        yield return DiscoverCards(IsTripleCombo);

        var first = scriptedCards.CardsIds[0];
        if (needsTooltip)
            OnTrainingTutorialNewProductSlotted?.Invoke(first);
        if (pendingTutorialMinigame is not null)
        {
            if (needsTooltip)
                ShowInteractableBalloon(TutorialStartMinigame);
            else
            {
                yield return Wait.Seconds(first.Contains(ProductIds.Attack) ? Timings.TimeBeforeMinigameStarts : 0);
                yield return TutorialMinigameFlow();
            }

            yield break;
        }

        if (needsTooltip)
            ShowInteractableBalloon(() => StartRoutine(AfterTooltipFlow()));
        slotsFlow = null;
        OnTutorialRewardFeedbackReady?.Invoke();
        if (!needsTooltip)
            SlotCardsFlowEnded?.Invoke();
        if (isLastTutorialSlot)
            StartRoutine(EndTutorialMatch());
        if (isLastTutorialSlot || needsTooltip)
            yield break;

        MinimalTutorial?.GoToStep(TutorialStepName.Slotting_Animation);
        yield return AllowNextTutorialSpin();
    }

    void ReceiveScriptedCards()
    {
        SlotMessageReceived?.Invoke(new SlotResponse { Cards = scriptedCards });
        if (IsTripleCombo && scriptedCards.MinigameOutcome is { } outcome && Managers.Get<MiniGameManager>() is { } minigames)
        {
            pendingTutorialMinigame = new(outcome.OutcomeCase, outcome.ChooseTapResult is null ? "gifting" : "chooseandtap");
            minigames.StartMinigame(pendingTutorialMinigame);
            minigames.ResolveMinigame(pendingTutorialMinigame, outcome);
        }

        Managers.Get<GR_NetworkMessagesManager>()?.SlotRequestIsPending = false;
        GrantLocally(scriptedCards.SlotRewards[0]);
    }

    IEnumerator TutorialMinigameFlow()
    {
        pendingTutorialMinigame = null;
        GR_TutorialManager.Running?.HidePanel();
        if (scriptedCards.MinigameOutcome.ChooseTapResult is { } result)
        {
            var updates = new WalletUpdates();
            if (result.Result == ChooseTapResult.Types.Result.Win)
            {
                updates.Updates.Add(new WalletUpdates.Types.Update { ProductId = ProductIds.Progression, DeltaAmount = (int)minigameProgression });
                AddTutorialYards(minigameProgression);
            }

            updates.Updates.Add(new WalletUpdates.Types.Update { ProductId = ProductIds.Experience, DeltaAmount = (int)scriptedCards.SlotRewards[0].Quantity });
            SlotWalletUpdateReceived?.Invoke(updates);
        }

        yield return Wait.Seconds(hasNoMinigame ? 0.1f : Timings.TimeBeforeMinigameStarts);
        // The play screen releases itself when the player returns to it.
        OpenWonMinigame();
    }

    IEnumerator AfterTooltipFlow()
    {
        MinimalTutorial?.GoToNextStep();
        OnTutorialSlotCardsFlowEnded?.Invoke();
        OnTutorialSlotCardsFlowStarted?.Invoke(true);
        yield return AllowNextTutorialSpin();
    }

    IEnumerator AllowNextTutorialSpin()
    {
        yield return Wait.Seconds(PauseAfterSpin);
        // In the academy the player may have left, come back and spun again during the pause.
        if (slotsFlow.IsRunning())
            yield break;
        OnNewSlottingAllowed?.Invoke();
        MinimalTutorial?.GoToNextStep();
        OnTrainingTutorialSlotEnded?.Invoke(isLastTutorialSlot);
    }

    IEnumerator EndTutorialMatch()
    {
        Managers.Get<MatchesManager>()?.RefreshMatches();
        yield return Wait.Seconds(TutorialMatchEndSeconds);
        if (GR_TutorialManager.Running is null)
            yield break;
        IsTutorialSlotting = false;
        // A new login during the wait has restarted the academy at the server's position.
        if (GR_TutorialManager.Running is { IsAcademyEnabled: true } academy && !academy.IsStep(TutorialStepName.AcademySlotting))
            yield break;
        Managers.Get<TrainingManager>()?.IncreaseCurrentMatchItemIndex();
        Managers.Get<TrainingManager>()?.SetTutorialTrainingAsCompleted();
        // The home page continues the academy when it is shown, but a change of club may have opened it already.
        var openHomePage = GR_TutorialManager.Running.IsAcademyEnabled ? UIWrapper.CurrentPage as UIMainPage : null;
        UIWrapper.OpenPage<UIMainPage>(closePopups: false);
        openHomePage?.tutorial.OnPageShown();
    }
}
