using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Teams;

namespace Gridora.Player;

/// <summary>
/// Caches other players' profiles. A request raises the event synchronously with any cached data, and again when the server
/// responds, so subscribe before requesting.
/// </summary>
public sealed partial class GR_PlayersManager : BaseManager, IDependantModule
{
    const int MaxCachedPlayers = 99;

    /// <summary>The minimum number of seconds between two requests for the same player.</summary>
    const float RequestInterval = 0.25f;

    /// <summary>Tutorial characters exist only on the client and have shorter ids than any real player.</summary>
    const int LongestTutorialId = 14;

    /// <summary>Ordered from the least to the most recently received.</summary>
    readonly OrderedDictionary<string, OtherUserInfoData> cachedPlayersInfoData = [];

    public event Action<OtherUserInfoData>? OnOtherUserInfoDataRetrieved;

    /// <summary>Raised with the player id, whether the avatar was cached, and the avatar (the default one if there is none).</summary>
    public event Action<string, bool, Sprite?>? OnAvatarSet;

    public IReadOnlyList<Type> DependenceManagers => [typeof(TeamsManager), typeof(GR_TeamModerationManager), typeof(MatchesManager), typeof(LeaguesManager)];

    static SpriteCacheManager? Avatars => Managers.Get<SpriteCacheManager>();

    /// <summary>Raises the event with the cached data, and requests the data if it is missing or stale.</summary>
    public void RequestOtherPlayerInfoData(string playerId)
    {
        if (playerId.Length is > 0 and <= LongestTutorialId)
        {
            OnOtherUserInfoDataRetrieved?.Invoke(MakeTutorialPlayer(playerId));
            return;
        }

        var known = cachedPlayersInfoData.GetValueOrDefault(playerId);
        if (known is null || known.UpdateIsRequired())
            Send(playerId);
        if (known is not null)
            OnOtherUserInfoDataRetrieved?.Invoke(known);
    }

    /// <summary>Returns the avatar if it is cached; otherwise it arrives later through <see cref="OnAvatarSet"/>.</summary>
    public Sprite? RequestPlayerAvatar(string playerId, SpriteCacheManager.SizeTier size = SpriteCacheManager.SizeTier.Normal)
    {
        var isTutorialPlayer = playerId.Length is > 0 and <= LongestTutorialId;
        if (!isTutorialPlayer || !DatabaseRequester.TutorialAvatarRequest.TryGetTutorialAvatar(playerId, out var sprite))
            sprite = Avatars?.GetPlayerAvatarFromCache(
                playerId, IsTeammate(playerId), downloaded => OnAvatarSet?.Invoke(playerId, false, downloaded ?? Avatars?.DefaultAvatar), size);
        if (sprite is not null)
            OnAvatarSet?.Invoke(playerId, true, sprite);
        return sprite;
    }

    /// <summary>Records that the team has just invited this player.</summary>
    public void FlagUserInviteStatusAsPending(string userId)
    {
        if (!cachedPlayersInfoData.TryGetValue(userId, out var player))
            return;
        player.FlagInviteStatusAsPending();
        OnOtherUserInfoDataRetrieved?.Invoke(player);
    }

    /// <summary>Requests the local player's statistics.</summary>
    public void RequestUpdateUserStatsUpdate() => Send(PlayerData.UserInfo.UserId);

    /// <summary>Requests the profiles of the current play's opposing owners, so that a minigame can show one at once.</summary>
    public void RequestOpponentOwnersData()
    {
        if (Managers.Get<ActionsManager>()?.GetAction() is not { } play || play.GetTeam(PlayerData.UserInfo.TeamId) is not { } own)
            return;
        foreach (var id in (own == play.FirstTeam ? play.SecondTeam : play.FirstTeam).GetOwnerPlayers().Select(owner => owner.Id).Distinct())
            RequestOtherPlayerInfoData(id);
    }

    public void Enable()
    {
        Managers.Get<TeamsManager>()!.OnTeamChanged += OnTeamChanged;
        Managers.Get<TeamsManager>()!.OnPlayerTeamJoin += OnPlayerTeamJoin;
        Managers.Get<TeamsManager>()!.OnOtherPlayerTeamJoin += OnOtherPlayerTeamJoin;
        Managers.Get<GR_TeamModerationManager>()!.OnObsoletePlayersDataStored += OnObsoletePlayersDataStored;
        Managers.Get<MatchesManager>()!.OnMatchEnded += OnMatchEnded;
        Managers.Get<LeaguesManager>()!.OnGetLeaguesSent += StartWaitingForFriendsIdsResponse;
    }

    public void Disable()
    {
        Managers.Get<TeamsManager>()!.OnTeamChanged -= OnTeamChanged;
        Managers.Get<TeamsManager>()!.OnPlayerTeamJoin -= OnPlayerTeamJoin;
        Managers.Get<TeamsManager>()!.OnOtherPlayerTeamJoin -= OnOtherPlayerTeamJoin;
        Managers.Get<GR_TeamModerationManager>()!.OnObsoletePlayersDataStored -= OnObsoletePlayersDataStored;
        Managers.Get<MatchesManager>()!.OnMatchEnded -= OnMatchEnded;
        Managers.Get<LeaguesManager>()!.OnGetLeaguesSent -= StartWaitingForFriendsIdsResponse;
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<GetPlayerInfoMessage>(message => OnGetPlayerInfoMessageReceived(message.PlayerInfoResponse.Success));
        Network.SubscribeToResponse<FriendsMessage>(message => OnFriendsMessageReceived(message.FriendsResponse));
        PlayerData.OnCreateSessionDataProcessed += OnCreateSessionDataProcessed;
        PlayerData.OnUserLoginChange += ClearFriends;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnCreateSessionDataProcessed -= OnCreateSessionDataProcessed;
        PlayerData.OnUserLoginChange -= ClearFriends;
    }

    static bool IsTeammate(string playerId) => Managers.Get<TeamsManager>()?.IsYourTeammate(playerId) == true;

    static OtherUserInfoData MakeTutorialPlayer(string id) => new(new PlayerInfo
    {
        UserInfo = new()
        {
            Id = id,
            Profile = new()
            {
                Fields =
                {
                    ["display_name"] = new() { StringValue = id.IsEqualToPlayerId(out var ownName) ? ownName : id },
                    ["team_id"] = new() { StringValue = "tutorialTeam" },
                },
            },
        },
    });

    void OnCreateSessionDataProcessed()
    {
        // An invitation that was lost with the connection is still marked as sent.
        ClearPlayers();
        RequestUpdateUserStatsUpdate();
        // A player without a team requests no leagues, and sees friends in the team selection.
        StartWaitingForFriendsIdsResponse();
    }

    void OnTeamChanged(TeamData team) => ClearPlayers();

    /// <summary>Also raised for a player who had no team.</summary>
    void OnPlayerTeamJoin(string teamId) => ClearPlayers();

    /// <summary>The cached records say whether the previous team could invite these players.</summary>
    void ClearPlayers() => cachedPlayersInfoData.Clear();

    void OnOtherPlayerTeamJoin(string playerId, string teamId) => Send(playerId);

    void OnObsoletePlayersDataStored(IReadOnlyList<string> playerIds)
    {
        foreach (var playerId in playerIds)
            Send(playerId);
    }

    void OnMatchEnded(string matchId) => RequestUpdateUserStatsUpdate();

    void Send(string playerId)
    {
        if (TryToRequestId(playerId, typeof(GetPlayerInfoMessage), RequestInterval))
            Network.GetMessage<GetPlayerInfoMessage>()?.Send(playerId);
    }

    void OnGetPlayerInfoMessageReceived(PlayerInfo reply)
    {
        // The local player's data is kept in PlayerData instead.
        if (reply.UserInfo is not { Id: var id } || id == PlayerData.UserInfo.UserId)
            return;
        var player = new OtherUserInfoData(reply);
        var hadAllFriends = AllFriendsAreCached();
        if (!cachedPlayersInfoData.Remove(id) && cachedPlayersInfoData.Count == MaxCachedPlayers)
            cachedPlayersInfoData.Remove(cachedPlayersInfoData.Keys.FirstOrDefault(known => !IsFriend(known)) ?? cachedPlayersInfoData.GetAt(0).Key);
        cachedPlayersInfoData.Add(id, player);
        OnOtherUserInfoDataRetrieved?.Invoke(player);
        RemoveRequestedId(id, typeof(GetPlayerInfoMessage));
        if (!hadAllFriends && AllFriendsAreCached())
            FriendsRetrieved?.Invoke(GetCachedFriends(requestMissing: false));
    }
}
