using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>One kind of minigame. It receives the outcome when it is won, and opens the page once the cards are revealed.</summary>
public abstract class MinigameBase : Component, IDependantModule
{
    public abstract MinigameOutcome.OutcomeOneofCase Type { get; }

    public IReadOnlyList<Type> DependenceManagers => [typeof(MiniGameManager), typeof(SlotsManager)];

    /// <summary>Whether a minigame of this kind has been won and not opened yet.</summary>
    public bool MinigameHasBeenReceived => IsValid(Minigames.WonMinigame);

    static MiniGameManager Minigames => Managers.Get<MiniGameManager>()!;
    static SlotsManager Slots => Managers.Get<SlotsManager>()!;

    public void Enable()
    {
        Minigames.OnMinigameReceived += OnMinigameStarted;
        Minigames.OnMinigameResolved += OnMinigameResolved;
        Slots.SlotMinigameEvaluation += SlotMinigameEvaluation;
        Slots.SlotWalletUpdateReceived += OnSlotWalletUpdateReceived;
    }

    public void Disable()
    {
        Minigames.OnMinigameReceived -= OnMinigameStarted;
        Minigames.OnMinigameResolved -= OnMinigameResolved;
        Slots.SlotMinigameEvaluation -= SlotMinigameEvaluation;
        Slots.SlotWalletUpdateReceived -= OnSlotWalletUpdateReceived;
    }

    public bool IsValid(MinigameIdentifier? identifier) => identifier?.Type == Type;

    protected virtual void OnMinigameStarted(string id) { }

    protected abstract void OnMinigameOutcomeReceived(string id, MinigameOutcome outcome);

    /// <summary>Receives the wallet changes of the spin that won the minigame.</summary>
    protected abstract void OnWalletUpdateReceived(string id, WalletUpdates updates);

    void OnMinigameStarted(MinigameIdentifier identifier)
    {
        if (IsValid(identifier))
            OnMinigameStarted(identifier.ID);
    }

    void OnMinigameResolved(MinigameIdentifier identifier, MinigameOutcome outcome)
    {
        if (MinigameHasBeenReceived && IsValid(identifier))
            OnMinigameOutcomeReceived(identifier.ID, outcome);
    }

    void OnSlotWalletUpdateReceived(WalletUpdates updates)
    {
        if (Minigames.WonMinigame is { } won && IsValid(won))
            OnWalletUpdateReceived(won.ID, updates);
    }

    void SlotMinigameEvaluation()
    {
        if (MinigameHasBeenReceived)
            Minigames.OpenMinigame();
    }
}
