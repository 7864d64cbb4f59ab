using System.Diagnostics.CodeAnalysis;
using Gridora.Connection;
using Gridora.Core;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>Announces the minigames that spins win, and passes on their outcomes, which the server has already decided.</summary>
public sealed class MiniGameManager : BaseManager
{
    public List<MinigameBase> minigameList = [];

    MinigameIdentifier? activeMiniGame;

    /// <summary>Raised when a spin has won a minigame, before its cards are revealed.</summary>
    public event Action<MinigameIdentifier>? OnMinigameReceived;

    /// <summary>Also raised by the tutorial's scripted spins.</summary>
    public Action<MinigameIdentifier, MinigameOutcome>? OnMinigameResolved { get; set; }

    public MinigameOutcome.OutcomeOneofCase LastMinigame { get; set; }

    public new T? Get<T>() where T : MinigameBase => minigameList.OfType<T>().FirstOrDefault();

    /// <summary>The minigame started last stays active after it has been played.</summary>
    public bool ThereIsAnActiveMinigame([NotNullWhen(true)] out MinigameIdentifier? identifier) => (identifier = activeMiniGame) is not null;

    public void StartMinigame(MinigameIdentifier? identifier)
    {
        if (identifier is null)
            return;
        activeMiniGame = identifier;
        LastMinigame = identifier.Type;
        OnMinigameReceived?.Invoke(identifier);
    }

    public void ResolveMinigame(MinigameIdentifier? identifier, MinigameOutcome outcome)
    {
        if (activeMiniGame is not null && activeMiniGame == identifier)
            OnMinigameResolved?.Invoke(activeMiniGame, outcome);
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<SlotMessage>(OnSlotResponseReceived);
        Network.SubscribeToResponse<MinigameMessage>(OnAsyncMiniGameResolved);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Network.UnsubscribeFromResponse<SlotMessage>(OnSlotResponseReceived);
        Network.UnsubscribeFromResponse<MinigameMessage>(OnAsyncMiniGameResolved);
    }

    void OnSlotResponseReceived(FromServer message)
    {
        if (message.SlotResponse.Cards is not { MinigameOutcome: { } outcome } cards)
            return;
        var identifier = new MinigameIdentifier(outcome.OutcomeCase, cards.MinigameId);
        StartMinigame(identifier);
        if (outcome.OutcomeCase != MinigameOutcome.OutcomeOneofCase.None)
            ResolveMinigame(identifier, outcome);
    }

    void OnAsyncMiniGameResolved(FromServer message)
    {
        if (message.MinigameResponse.Outcome is { } outcome)
            ResolveMinigame(activeMiniGame, outcome);
    }
}
