using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Player;

/// <summary>
/// Knows other players. Whoever shows one asks here and listens: what is known comes inside the call, and news whenever
/// the server has some. So subscribe first, then ask.
/// </summary>
public sealed class GR_PlayersManager : BaseManager, IDependantModule
{
    const int MaxCachedPlayers = 99;

    /// <summary>Seconds within which the same player is not asked for again.</summary>
    const float RequestInterval = 0.25f;

    /// <summary>Players of the guided start have shorter ids than any real one, and exist here only.</summary>
    const int LongestTutorialId = 14;

    /// <summary>The one that was received last stands last.</summary>
    readonly OrderedDictionary<string, OtherUserInfoData> cachedPlayersInfoData = [];

    public Action<OtherUserInfoData>? OnOtherUserInfoDataRetrieved { get; set; }

    /// <summary>Gets the player's id, whether the picture was there already, and the picture: the default one where there is none.</summary>
    public Action<string, bool, Sprite?>? OnAvatarSet { get; set; }

    public IReadOnlyList<Type> DependenceManagers => [typeof(TeamsManager), typeof(MatchesManager)];

    static SpriteCacheManager? Avatars => Managers.Get<SpriteCacheManager>();

    /// <summary>Tells what is known, and asks the server if that is nothing or old.</summary>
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

    /// <summary>Gives the player's picture if it is here; else it comes by <see cref="OnAvatarSet"/>.</summary>
    public Sprite? RequestPlayerAvatar(string playerId)
    {
        var isTutorialPlayer = playerId.Length is > 0 and <= LongestTutorialId;
        if (!isTutorialPlayer || !DatabaseRequester.TutorialAvatarRequest.TryGetTutorialAvatar(playerId, out var sprite))
            sprite = Avatars?.GetPlayerAvatar(playerId, IsTeammate(playerId), downloaded => OnAvatarSet?.Invoke(playerId, false, downloaded ?? Avatars?.DefaultAvatar));
        if (sprite is not null)
            OnAvatarSet?.Invoke(playerId, true, sprite);
        return sprite;
    }

    /// <summary>The team has just invited that player.</summary>
    public void FlagUserInviteStatusAsPending(string userId)
    {
        if (!cachedPlayersInfoData.TryGetValue(userId, out var player))
            return;
        player.FlagInviteStatusAsPending();
        OnOtherUserInfoDataRetrieved?.Invoke(player);
    }

    /// <summary>Lets the server send what the own player has achieved.</summary>
    public void RequestUpdateUserStatsUpdate() => Send(PlayerData.UserInfo.UserId);

    public void Enable()
    {
        Managers.Get<TeamsManager>()!.OnOtherPlayerTeamJoin += OnOtherPlayerTeamJoin;
        Managers.Get<MatchesManager>()!.OnMatchEnded += OnMatchEnded;
    }

    public void Disable()
    {
        Managers.Get<TeamsManager>()!.OnOtherPlayerTeamJoin -= OnOtherPlayerTeamJoin;
        Managers.Get<MatchesManager>()!.OnMatchEnded -= OnMatchEnded;
    }

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<GetPlayerInfoMessage>(message => OnGetPlayerInfoMessageReceived(message.PlayerInfoResponse.Success));
        PlayerData.OnCreateSessionDataProcessed += RequestUpdateUserStatsUpdate;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnCreateSessionDataProcessed -= RequestUpdateUserStatsUpdate;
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

    void OnOtherPlayerTeamJoin(string playerId, string teamId) => Send(playerId);

    void OnMatchEnded(string matchId) => RequestUpdateUserStatsUpdate();

    void Send(string playerId)
    {
        if (TryToRequestId(playerId, typeof(GetPlayerInfoMessage), RequestInterval))
            Network.GetMessage<GetPlayerInfoMessage>()?.Send(playerId);
    }

    void OnGetPlayerInfoMessageReceived(PlayerInfo reply)
    {
        // The own player's are kept with the rest of the own player.
        if (reply.UserInfo is not { Id: var id } || id == PlayerData.UserInfo.UserId)
            return;
        var player = new OtherUserInfoData(reply);
        if (!cachedPlayersInfoData.Remove(id) && cachedPlayersInfoData.Count == MaxCachedPlayers)
            cachedPlayersInfoData.RemoveAt(0);
        cachedPlayersInfoData.Add(id, player);
        OnOtherUserInfoDataRetrieved?.Invoke(player);
        RemoveRequestedId(id, typeof(GetPlayerInfoMessage));
    }
}
