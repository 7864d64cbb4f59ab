using Varnu.Slot;

namespace Gridora.Server;

/// <summary>The options of the gift that a player has won last. One of them can be sent, once.</summary>
[StoredAs("GiftOffer")]
sealed class GiftOffer : PlayerState
{
    public List<GiftData> Options { get; set; } = [];
}
