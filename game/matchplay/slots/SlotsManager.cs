using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Services;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>
/// The slot machine: sends spins, reads the server's replies, and times the card reveal. The server decides every outcome.
/// </summary>
public sealed partial class SlotsManager : BaseManager
{
    public const int CardsCount = 3;

    Routine? slotsFlow;
    bool hasNoMinigame;
    bool hasTrainingMultiplier;

    /// <summary>Raised with the energy cost right after a spin is sent.</summary>
    public event Action<uint>? SlotMessageSent;

    /// <summary>Raised for every reply, before <see cref="IsTripleCombo"/> is updated.</summary>
    public event Action<SlotResponse>? SlotMessageReceived;

    public event Action<WalletUpdates>? SlotWalletUpdateReceived;

    /// <summary>Raised with the card's index and whether it is the last one.</summary>
    public event Action<int, bool>? SlotCardDiscovered;

    public event Action? SlotCardRewardFeedback;
    public event Action? SlotCardsFlowEnded;

    /// <summary>Raised when the minigame that the last spin won is to open, if there is one.</summary>
    public event Action? SlotMinigameEvaluation;

    public event Action? OnNewSlottingAllowed;

    public bool IsTripleCombo { get; private set; }

    /// <summary>Whether another card of the last reply equals the first.</summary>
    public bool IsProbablyATripleCombo { get; private set; }

    public static int GetLiveBonusPercentage => ConfigurationManager.Handler<GenericsReader>().GetInt("slotLiveBonus");
    public static int GetHomeBonusPercentage => ConfigurationManager.Handler<GenericsReader>().GetInt("slotHomeBonus");

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    /// <summary>
    /// Call before navigating away from the play screen. True if the player must not leave because a spin awaits its reply, or
    /// because a minigame is due; that minigame is opened instead.
    /// </summary>
    public static bool InterceptsNavigation()
    {
        if (Managers.Get<GR_NetworkMessagesManager>() is { SlotRequestIsPending: true })
            return true;
        if (Navigation?.GetIsMinigameFlow() != true)
            return false;
        if (GR_TutorialManager.Running is not null)
            Managers.Get<SlotsManager>()?.TutorialStartMinigame();
        else
            Managers.Get<SlotsManager>()?.OpenWonMinigame();
        return true;
    }

    /// <summary>Opens the minigame that the last spin won, if any. Also called by whatever would take the player away from it.</summary>
    public void OpenWonMinigame() => SlotMinigameEvaluation?.Invoke();

    public bool CanAttack(out uint cost)
    {
        cost = GetCurrentMultiplier();
        return PlayerData.UserWallet.HasEnoughEnergy(cost);
    }

    /// <summary>Spins for a play of a match, or for a training event. Returns false if the wallet cannot pay.</summary>
    public bool Attack(string? matchId, string? actionId, string? eventId)
    {
        GR_RateIt.Instance?.OnActionPlayed(matchId, actionId);
        if (GR_TutorialManager.Running is { } tutorial)
            return tutorial.IsMinimalFtueEnabled ? AttackInTutorialMatch(tutorial) : AttackInAcademy(tutorial);
        if (!CanAttack(out var cost))
            return false;
        Network.GetMessage<SlotMessage>()?.Send(cost, matchId, actionId, eventId);
        Pay(cost);
        return true;
    }

    /// <summary>Starts the reveal, unless one is running.</summary>
    public void StartSlotsFlow()
    {
        if (!slotsFlow.IsRunning())
            slotsFlow = StartRoutine(SlotsFlow());
    }

    /// <summary>Stops the reveal without raising its remaining events.</summary>
    public void StopSlotsFlow() => Stop(slotsFlow);

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<SlotMessage>(OnSlotResponse);
        Network.SubscribeToResponse<SlotWalletUpdateMessage>(OnSlotWalletUpdate);
        GameState.OnGameStateStart += OnGameStateStart;
        PlayerData.OnUserLoginChange += OnUserLoginChange;
        StartRoutine(MigrateLegacyMultiplier());
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Network.UnsubscribeFromResponse<SlotMessage>(OnSlotResponse);
        Network.UnsubscribeFromResponse<SlotWalletUpdateMessage>(OnSlotWalletUpdate);
        GameState.OnGameStateStart -= OnGameStateStart;
        PlayerData.OnUserLoginChange -= OnUserLoginChange;
    }

    void Pay(uint cost)
    {
        Managers.Get<GR_NetworkMessagesManager>()?.OnSlotMessageSent();
        GR_PlayerData.OnSlotMessageSent(cost);
        SlotMessageSent?.Invoke(cost);
    }

    void OnSlotResponse(FromServer message)
    {
        var cards = message.SlotResponse.Cards;
        hasNoMinigame = cards is null or { MinigameCase: Cards.MinigameOneofCase.None };
        SlotMessageReceived?.Invoke(message.SlotResponse);

        IReadOnlyList<string> ids = cards?.CardsIds ?? [];
        var matching = ids.Count(id => id.Length > 0 && id == ids[0]);
        IsTripleCombo = matching >= CardsCount && matching == ids.Count;
        IsProbablyATripleCombo = matching > 1;
        if (cards is null)
            return;
        hasTrainingMultiplier = hasNoMinigame && Navigation?.IsTrainingSlot() == true && cards.SlotRewards.Any(reward => reward.ProductId.Contains(ProductIds.Experience));
        StartSlotsFlow();
    }

    void OnSlotWalletUpdate(FromServer message) => SlotWalletUpdateReceived?.Invoke(Network.GetMessage<SlotWalletUpdateMessage>()!.Parse(message)!);

    void OnGameStateStart(BaseState state)
    {
        if (state is SlotsState)
            return;
        // Only its reveal or minigame ends a training of the academy, so an interrupted last spin is played again.
        if (slotsFlow.IsRunning() && state is not MinigameState && GR_TutorialManager.Running is { IsAcademyEnabled: true })
            isLastTutorialSlot = false;
        StopSlotsFlow();
    }

    void OnUserLoginChange()
    {
        ResetTutorial();
        ResetMultiplierForNewUser();
    }

    IEnumerator SlotsFlow()
    {
        var settings = Databases.GetSetting<SlotsSettings>();
        yield return Wait.Seconds(settings.CardHideSeconds + settings.IntervalBetweenHideAndDiscover);
        yield return DiscoverCards(IsProbablyATripleCombo);
        SlotCardsFlowEnded?.Invoke();

        yield return Wait.Seconds(hasNoMinigame ? 0 : settings.TimeBeforeMinigameStarts);
        // If a minigame opens, the change of game state stops this routine at its next wait.
        OpenWonMinigame();
        slotsFlow = null;

        yield return Wait.Seconds(settings.PauseUntilNewSlotAllowed + (IsTripleCombo ? settings.TripleComboReset : 0)
            + (hasTrainingMultiplier ? settings.TrainingMultiplierExtraSeconds : 0));
        // The player may have left, come back and spun again during the pause; then the new reveal releases the screen.
        if (!slotsFlow.IsRunning())
            OnNewSlottingAllowed?.Invoke();
    }

    IEnumerator DiscoverCards(bool delaysLastCard)
    {
        var settings = Databases.GetSetting<SlotsSettings>();
        for (var i = 0; i < CardsCount - 1; i++)
        {
            yield return Wait.Seconds(settings.CardsDiscoverSeconds);
            SlotCardDiscovered?.Invoke(i, false);
        }

        if (delaysLastCard)
            yield return Wait.Seconds(settings.LastCardDiscoverSeconds);
        SlotCardDiscovered?.Invoke(CardsCount - 1, true);

        yield return Wait.Seconds(settings.CardsDiscoverSeconds);
        SlotCardRewardFeedback?.Invoke();

        yield return Wait.Seconds(settings.FinalExtraTimeSeconds + (IsTripleCombo ? settings.TripleComboDuration : 0));
    }
}
