using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

// The friends on the social network who play too. Only a player who has signed in with it has any.
public sealed partial class GR_PlayersManager : IMandatorySetup
{
    /// <summary>The longest time in seconds that the start-up waits for the friend list.</summary>
    const float FriendsWait = 8;

    /// <summary>Once somebody has asked for the friends' records, they are fetched for every new friend list.</summary>
    bool wantsFriendsRecords;

    public event Action<IReadOnlyList<string>>? FriendsIdsReceived;

    /// <summary>Raised when the records of all friends are cached.</summary>
    public event Action<List<OtherUserInfoData>>? FriendsRetrieved;

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    /// <summary>Null until the server has sent the list.</summary>
    public IReadOnlyList<string>? FriendsIds { get; private set; }

    public int FriendsCount => FriendsIds?.Count ?? 0;

    public static bool IsLoggedWithFacebook => Managers.Get<StartupFlowManager>()?.LoginFlow?.CurrentIdSource == IdSource.Facebook;

    static GenericsReader Settings => ConfigurationManager.Handler<GenericsReader>();

    public static int GetInviteRewardQuantity() => Settings.GetInt("inviteRewardQuantity", 0);

    public static string GetInviteRewardID() => Settings.GetString("inviteRewardID", "");

    public static int GetInviteRewardCap() => Settings.GetInt("inviteRewardCap", 0);

    public bool IsFriend(string playerId) => FriendsIds?.Contains(playerId) == true;

    public bool AllFriendsAreCached() => FriendsIds?.All(cachedPlayersInfoData.ContainsKey) == true;

    public void RequestFriendsIds()
    {
        var userId = PlayerData.UserInfo.UserId;
        if (IsLoggedWithFacebook && TryToRequestId(userId, typeof(FriendsMessage), RequestInterval))
            Network.GetMessage<FriendsMessage>()?.Send(userId);
    }

    /// <summary>Leads to <see cref="FriendsRetrieved"/>. Returns true if the caller has to wait for it.</summary>
    public bool RequestFriends()
    {
        wantsFriendsRecords = true;
        if (FriendsIds is null)
            RequestFriendsIds();
        else
            RequestFriendsUserInfoData();
        return !AllFriendsAreCached();
    }

    public void ForceRequestFriends()
    {
        ClearFriends();
        RequestFriends();
    }

    public void ClearFriends() => FriendsIds = null;

    public List<OtherUserInfoData> GetCachedFriends(bool requestMissing)
    {
        var friends = new List<OtherUserInfoData>();
        foreach (var id in FriendsIds ?? [])
            if (cachedPlayersInfoData.TryGetValue(id, out var friend))
                friends.Add(friend);
            else if (requestMissing)
                Send(id);
        return friends;
    }

    /// <summary>The rows of a friends list: the highest level first, then the most yards.</summary>
    public List<FriendData> GetFriends(bool includeUser) =>
    [
        .. GetCachedFriends(requestMissing: true).Select(friend => new FriendData(friend)).Concat(includeUser ? [new FriendData(null)] : [])
            .OrderByDescending(row => (row.Level, row.Yards)),
    ];

    public List<OtherUserInfoData> GetFriendsInTeam(string teamId) => [.. GetCachedFriends(requestMissing: true).Where(friend => friend.TeamId == teamId).Reverse()];

    public void StartWaitingForFriendsIdsResponse() => StartRoutine(WaitForFriendsIds());

    IEnumerator WaitForFriendsIds()
    {
        RequestFriendsIds();
        for (var elapsed = 0f; IsLoggedWithFacebook && FriendsIds is null && elapsed < FriendsWait; elapsed += Time.Delta)
            yield return null;
        yield return Wait.EndOfFrame;
        OnSetupCompleted?.Invoke(this);
    }

    void OnFriendsMessageReceived(FriendsResponse response)
    {
        FriendsIds = [.. response.FriendsList.Select(friend => friend.UserId).Reverse().Distinct()];
        RemoveRequestedId(PlayerData.UserInfo.UserId, typeof(FriendsMessage));
        FriendsIdsReceived?.Invoke(FriendsIds);
        if (wantsFriendsRecords)
            RequestFriendsUserInfoData();
    }

    void RequestFriendsUserInfoData()
    {
        var friends = GetCachedFriends(requestMissing: true);
        if (AllFriendsAreCached())
            FriendsRetrieved?.Invoke(friends);
    }
}
