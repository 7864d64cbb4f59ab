namespace Gridora.Rewards;

/// <summary>One rank of the friends track. <paramref name="PointsCap"/> is the number of friends that it needs.</summary>
public sealed record FriendsTrackReward(int RewardRank, int PointsCap, IReadOnlyList<(string ProductId, int Amount)> Rewards)
{
    public static readonly FriendsTrackReward Empty = new(0, 0, []);
}
