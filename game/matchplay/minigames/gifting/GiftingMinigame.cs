using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Gridora.Tutorial;
using Varnu.Lobby;
using Varnu.Slot;

namespace Gridora.MatchPlay;

/// <summary>Sends a gift that a spin has won to the chosen player, and consumes received gifts for the inbox.</summary>
public sealed class GiftingMinigame : MinigameBase
{
    int receiverIdx = -1;

    public event Action<WalletUpdates>? OnGiftingMinigameGetReward;

    /// <summary>Raised with the gift's id as soon as the request is sent.</summary>
    public event Action<string>? OnGiftingConsumption;

    public override MinigameOutcome.OutcomeOneofCase Type => MinigameOutcome.OutcomeOneofCase.GiftingOutcome;

    public GiftingOutcome? Outcome { get; set; }

    public GiftData? GetGiftData() => Outcome?.Options.ElementAtOrDefault(receiverIdx);

    /// <summary>Returns the option that was sent, or null if there is none at that index.</summary>
    public GiftData? SendGift(int index)
    {
        receiverIdx = index;
        if (GetGiftData() is not { } gift)
            return null;
        if (GR_TutorialManager.Running is not null)
            Network.GetMessage<FTUEGiftMessage>()?.Send(gift.ReceiverId, index switch
            {
                0 => FTUEGiftRequest.Types.GiftType.Gift1,
                1 => FTUEGiftRequest.Types.GiftType.Gift2,
                _ => FTUEGiftRequest.Types.GiftType.Gift3,
            });
        else
            Network.GetMessage<GiftingMessage>()?.Send(gift.GiftId, GiftingRequest.Types.Type.Send);
        return gift;
    }

    /// <param name="matchId">The match that receives a gift of yards.</param>
    public void ConsumeGift(string? giftId, string? matchId)
    {
        if (string.IsNullOrEmpty(giftId))
            return;
        Network.GetMessage<GiftingMessage>()?.Send(giftId, matchId ?? "", GiftingRequest.Types.Type.Consume);
        OnGiftingConsumption?.Invoke(giftId);
    }

    protected override void OnMinigameStarted(string id) => Outcome = null;

    protected override void OnMinigameOutcomeReceived(string id, MinigameOutcome outcome)
    {
        // The late reply to an earlier request has no options, and must not replace those that are waiting.
        if (outcome.GiftingOutcome is not { Options.Count: > 0 } gifting)
            return;
        foreach (var option in gifting.Options.Where(option => option.ReceiverId.Length > 0))
            Managers.Get<GR_PlayersManager>()?.RequestPlayerAvatar(option.ReceiverId, SpriteCacheManager.SizeTier.Large);
        Outcome = gifting;
    }

    protected override void OnWalletUpdateReceived(string id, WalletUpdates updates) => OnGiftingMinigameGetReward?.Invoke(updates);
}
