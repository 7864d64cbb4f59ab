using System.Diagnostics.CodeAnalysis;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Ui;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>How far the minigame that the last spin has won is.</summary>
public enum MinigameStage
{
    None,

    /// <summary>The cards are still being revealed.</summary>
    Won,

    /// <summary>From the opening of its page until the play screen is back.</summary>
    Opened,
}

/// <summary>Announces the minigames that spins win, and passes on their outcomes, which the server has already decided.</summary>
public sealed class MiniGameManager : BaseManager
{
    public List<MinigameBase> minigameList = [];

    MinigameIdentifier? activeMiniGame;

    public MinigameStage Stage { get; private set; }

    /// <summary>The minigame that has been won and not opened yet.</summary>
    public MinigameIdentifier? WonMinigame => Stage == MinigameStage.Won ? activeMiniGame : null;

    /// <summary>Raised when a spin has won a minigame, before its cards are revealed.</summary>
    public event Action<MinigameIdentifier>? OnMinigameReceived;

    public event Action<MinigameIdentifier, MinigameOutcome>? OnMinigameResolved;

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
        // Nothing opens for an unknown kind, so nothing would end the stage.
        if (minigameList.Exists(known => known.IsValid(identifier)))
            Stage = MinigameStage.Won;
        OnMinigameReceived?.Invoke(identifier);
    }

    public void ResolveMinigame(MinigameIdentifier? identifier, MinigameOutcome outcome)
    {
        if (activeMiniGame is not null && activeMiniGame == identifier)
            OnMinigameResolved?.Invoke(activeMiniGame, outcome);
    }

    public void OpenMinigame()
    {
        SetFlow(true);
        GameState.Set(new MinigameState());
        UIWrapper.OpenPage<UIMinigamePage>();
    }

    /// <summary>Marks the minigame as opened, or as over.</summary>
    public void SetFlow(bool runs) => Stage = runs ? MinigameStage.Opened : MinigameStage.None;

    protected override void OnStarted()
    {
        GameState.OnGameStateStart += OnGameStateStart;
        Network.SubscribeToResponse<SlotMessage>(OnSlotResponseReceived);
        Network.SubscribeToResponse<MinigameMessage>(OnAsyncMiniGameResolved);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GameState.OnGameStateStart -= OnGameStateStart;
        Network.UnsubscribeFromResponse<SlotMessage>(OnSlotResponseReceived);
        Network.UnsubscribeFromResponse<MinigameMessage>(OnAsyncMiniGameResolved);
    }

    /// <summary>
    /// A minigame ends when something else leads away from it or from the play screen, such as the end of a training or a new login.
    /// Otherwise it would open after a later spin, and navigation would stay blocked.
    /// </summary>
    void OnGameStateStart(BaseState state)
    {
        if (state is not (SlotsState or MinigameState))
            SetFlow(false);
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
