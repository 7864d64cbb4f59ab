using Gridora.Core;
using Gridora.Player;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>The throw at an opponent. The target that the player taps decides only where the ball flies.</summary>
public sealed class ChooseAndTapMinigame : MinigameBase
{
    public event Action<MinigameOutcome>? OnChooseAndTapMinigameResolved;
    public event Action<WalletUpdates>? OnChooseAndTapMinigameGetReward;

    public override MinigameOutcome.OutcomeOneofCase Type => MinigameOutcome.OutcomeOneofCase.ChooseTapResult;

    protected override void OnMinigameOutcomeReceived(string id, MinigameOutcome outcome)
    {
        if (outcome.ChooseTapResult is not { } result)
            return;
        // Downloads while the cards are revealed.
        if (result.OpponentId.Length > 0)
            Managers.Get<GR_PlayersManager>()?.RequestPlayerAvatar(result.OpponentId, SpriteCacheManager.SizeTier.Large);
        OnChooseAndTapMinigameResolved?.Invoke(outcome);
    }

    protected override void OnWalletUpdateReceived(string id, WalletUpdates updates) => OnChooseAndTapMinigameGetReward?.Invoke(updates);
}
