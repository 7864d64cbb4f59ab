using Gridora.Config;

namespace Gridora.Rewards;

/// <summary>Reads the ranks of the friends track. Look-ups return <see cref="FriendsTrackReward.Empty"/> when there is no match.</summary>
public sealed class FriendsTrackReader : IConfigurationReader
{
    List<FriendsTrackReward> friendsTrackRewards = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    /// <summary>The rank to reach next, or the last rank once all are reached.</summary>
    public FriendsTrackReward GetFriendNextTrackReward(uint points) =>
        friendsTrackRewards.Find(rank => rank.PointsCap > points) ?? GetLastFriendTrackReward();

    public FriendsTrackReward GetLastFriendTrackReward() => friendsTrackRewards.LastOrDefault(FriendsTrackReward.Empty);

    public FriendsTrackReward GetFriendTrackRewardByRank(int rank) => friendsTrackRewards.Find(row => row.RewardRank == rank) ?? FriendsTrackReward.Empty;

    public void OnConfigFileParsed(IFileParser parser) => friendsTrackRewards =
    [
        .. parser.GetEntries("friendsTrackRanks")
            .Select(row => new FriendsTrackReward(row.GetInt("rank"), row.GetInt("friends_num"), PrizeText.Read(row, "prize")))
            .OrderBy(rank => rank.RewardRank),
    ];
}
