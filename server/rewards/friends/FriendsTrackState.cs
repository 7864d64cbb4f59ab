namespace Gridora.Server;

[StoredAs("FriendsTrack")]
sealed class FriendsTrackState : PlayerState
{
    /// <summary>The ids of the players brought into the game. Each is one point.</summary>
    public List<string> Friends { get; set; } = [];

    public List<uint> ClaimedRanks { get; set; } = [];
}
