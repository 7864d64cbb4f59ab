/*
 * Decides whether a link's popup shows goods, suggestions or neither.
 */
namespace Gridora.Rewards;

public enum RewardLinkStatus
{
    None,
    Claimable,
    Claimed,
    Expired,
}
