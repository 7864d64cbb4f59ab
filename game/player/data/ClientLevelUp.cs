/*
 * Copies a level-up message into read-only data at construction, and drops rewards with an empty
 * product ID or a quantity of zero, so the list may be empty.
 */
using Gridora.Rewards;
using Varnu.Lobby;

namespace Gridora.Player;

/// <summary>A level that the player has reached, and its rewards.</summary>
public sealed class ClientLevelUp(LevelUp message)
{
    public uint Level { get; } = message.Level;

    public IReadOnlyList<RewardData> RewardsList { get; } =
    [
        .. message.Rewards.Where(reward => reward.ProductId.Length > 0 && reward.Quantity != 0)
            .Select(reward => new RewardData(reward.ProductId, (int)reward.Quantity)),
    ];

    public override string ToString() => $"Level: {Level}\n" + string.Concat(RewardsList.Select(reward => $"\n{reward.ProductId}, {reward.Quantity}"));
}
