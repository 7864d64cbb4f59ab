using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>One kind of minigame. It holds a minigame that was won until the cards are revealed, and then opens the page.</summary>
public abstract class MinigameBase : Component, IDependantModule
{
    MinigameIdentifier? receivedIdentifier;

    public abstract MinigameOutcome.OutcomeOneofCase Type { get; }

    public IReadOnlyList<Type> DependenceManagers => [typeof(MiniGameManager), typeof(SlotsManager)];

    /// <summary>Whether a minigame of this kind has been won and not opened yet.</summary>
    public bool MinigameHasBeenReceived => receivedIdentifier is not null;

    static MiniGameManager Minigames => Managers.Get<MiniGameManager>()!;
    static SlotsManager Slots => Managers.Get<SlotsManager>()!;

    public void Enable()
    {
        Minigames.OnMinigameReceived += OnMinigameStarted;
        Minigames.OnMinigameResolved += OnMinigameResolved;
        Slots.SlotMinigameEvaluation += SlotMinigameEvaluation;
        Slots.SlotWalletUpdateReceived += OnSlotWalletUpdateReceived;
        GameState.OnGameStateStart += OnGameStateStart;
    }

    public void Disable()
    {
        Minigames.OnMinigameReceived -= OnMinigameStarted;
        Minigames.OnMinigameResolved -= OnMinigameResolved;
        Slots.SlotMinigameEvaluation -= SlotMinigameEvaluation;
        Slots.SlotWalletUpdateReceived -= OnSlotWalletUpdateReceived;
        GameState.OnGameStateStart -= OnGameStateStart;
    }

    public bool IsValid(MinigameIdentifier? identifier) => identifier?.Type == Type;

    protected virtual void OnMinigameStarted(string id) { }

    protected abstract void OnMinigameOutcomeReceived(string id, MinigameOutcome outcome);

    /// <summary>Receives the wallet changes of the spin that won the minigame.</summary>
    protected abstract void OnWalletUpdateReceived(string id, WalletUpdates updates);

    void OnMinigameStarted(MinigameIdentifier identifier)
    {
        if (!IsValid(identifier))
            return;
        receivedIdentifier = identifier;
        OnMinigameStarted(identifier.ID);
    }

    void OnMinigameResolved(MinigameIdentifier identifier, MinigameOutcome outcome)
    {
        if (MinigameHasBeenReceived && IsValid(identifier))
            OnMinigameOutcomeReceived(identifier.ID, outcome);
    }

    void OnSlotWalletUpdateReceived(WalletUpdates updates)
    {
        if (receivedIdentifier is not null)
            OnWalletUpdateReceived(receivedIdentifier.ID, updates);
    }

    void SlotMinigameEvaluation()
    {
        if (!MinigameHasBeenReceived)
            return;
        receivedIdentifier = null;
        GameState.Set(new MinigameState());
        UIWrapper.OpenPage<UIMinigamePage>();
    }

    /// <summary>
    /// A minigame ends when something else leads away from it or from the play screen, such as the end of a training or a new login.
    /// Otherwise it would open after a later spin, and navigation would stay blocked.
    /// </summary>
    void OnGameStateStart(BaseState state)
    {
        if (state is SlotsState or MinigameState)
            return;
        receivedIdentifier = null;
        UISlotsPage.IsMinigameFlow = false;
    }
}
