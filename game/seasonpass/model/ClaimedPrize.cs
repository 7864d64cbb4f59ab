/*
 * Pairs a rank with a track; equal pairs compare as equal.
 */
namespace Gridora.SeasonPass;

public readonly record struct ClaimedPrize(int Rank, PrizeType PrizeType);
