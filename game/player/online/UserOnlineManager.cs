/*
 * Keeps the last known online status of players by ID and passes it to listeners through one
 * event. RequestOnlineStatus answers from the cache and asks the server only for IDs whose status
 * is absent or stale and not yet awaited; OnResponse stores the answer and raises the event again.
 * Pushed changes of teammates and friends, and points scored in a play, update the cache without a
 * request. The IDs in pending are awaited, so they must be released when news arrives and cleared
 * together with the cache.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Teams;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Player;

/// <summary>Caches who is online. A request raises the event at once with cached data, and again when the server responds.</summary>
public sealed class UserOnlineManager : BaseManager, IDependantModule
{
    /// <summary>
    /// IDs with a length outside this range are not sent to the server, though a cached status is
    /// still reported for them.
    /// </summary>
    const int MIN_USER_ID_LENGTH = 36;
    const int MAX_USER_ID_LENGTH = 40;

    // The opponents in a play are asked for a few at a time.
    const int ChunkSize = 3;
    const float ChunkInterval = 0.2f;

    readonly Dictionary<string, UserOnlineData> statuses = [];
    readonly HashSet<string> pending = [];

    public event Action<List<UserOnlineData>>? OnUsersOnlineStatusRetrieved;

    /// <summary>
    /// Enable and Disable subscribe to these managers and need them to exist.
    /// </summary>
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(ActionsManager), typeof(TeamsManager), typeof(TrainingManager)];

    static DateTime Now => DateTimeUtils.GetCurrentTime();

    public void Enable()
    {
        Managers.Get<TeamsManager>()!.OnTeamDataUpdated += OnTeamDataUpdated;
        Managers.Get<ActionsManager>()!.OnActionPointsUpdateReceived += OnActionPointsUpdateReceived;
        Managers.Get<TrainingManager>()!.OnLeaderboardReceived += RequestOnlineStatus;
        PlayerData.OnBeforeProcessUserInfo += Clear;
    }

    public void Disable()
    {
        Managers.Get<TeamsManager>()!.OnTeamDataUpdated -= OnTeamDataUpdated;
        Managers.Get<ActionsManager>()!.OnActionPointsUpdateReceived -= OnActionPointsUpdateReceived;
        Managers.Get<TrainingManager>()!.OnLeaderboardReceived -= RequestOnlineStatus;
        PlayerData.OnBeforeProcessUserInfo -= Clear;
    }

    public void RequestOnlineStatus(params IEnumerable<string> userIds)
    {
        // The rows of a league's tables would ask for hundreds of players.
        if (UIWrapper.CurrentPopup is UILeaguesDetailPopup)
            return;

        // Copied into a list because the own ID is removed from it and it is read several times.
        // It also detaches the request from a caller's collection that listeners may change.
        var ids = userIds.Where(id => !string.IsNullOrWhiteSpace(id)).Distinct().ToList();
        var own = PlayerData.UserInfo.UserId;
        // The local player counts as online without asking, and removing the ID keeps it out of
        // the request.
        if (ids.Remove(own))
            OnUsersOnlineStatusRetrieved?.Invoke([Store(own, true, Now)]);

        // Includes stale entries, so that listeners have something to show until the server
        // responds.
        var known = ids.Select(statuses.GetValueOrDefault).OfType<UserOnlineData>().ToList();
        // The order matters: pending.Add marks the ID as awaited, so it runs only after the other
        // tests have passed, and it returns false for an ID that is already awaited. An unknown
        // player gives null, which is not false and so counts as due.
        var missing = ids.FindAll(id =>
            id.Length is >= MIN_USER_ID_LENGTH and <= MAX_USER_ID_LENGTH && statuses.GetValueOrDefault(id)?.UpdateIsRequired() != false && pending.Add(id));
        if (known.Count > 0)
            OnUsersOnlineStatusRetrieved?.Invoke(known);
        Network.GetMessage<UserOnlineMessage>()?.Send(missing);
    }

    /// <summary>Requests the status and returns the cached one, if any.</summary>
    public UserOnlineData? GetOnlineStatus(string userId)
    {
        RequestOnlineStatus(userId);
        // Read after the request, which may just have stored the local player's own status.
        return statuses.GetValueOrDefault(userId);
    }

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<UserOnlineMessage>(this, message => OnResponse(message.UsersOnlineResponse));
        Network.SubscribeUntilDisabled<TeammateOnlineUpdateMessage>(this, message => OnChanged(message.TeamEvent.PlayerOnlineUpdate.UserId, true));
        Network.SubscribeUntilDisabled<TeammateOfflineUpdateMessage>(this, message => OnChanged(message.TeamEvent.PlayerOfflineUpdate.UserId, false));
        Network.SubscribeUntilDisabled<FriendOnlineUpdateMessage>(this, message => OnChanged(message.FriendEvent.FriendOnlineUpdate.UserId, true));
        Network.SubscribeUntilDisabled<FriendOfflineUpdateMessage>(this, message => OnChanged(message.FriendEvent.FriendOfflineUpdate.UserId, false));
    }

    void OnResponse(UsersOnlineResponse response)
    {
        // Releases each answered ID, even one whose empty value is not stored below, so that it
        // can be requested again.
        pending.ExceptWith(response.OnlineStatus.Keys);
        // A value is either "online", stored with the current time, or the ISO time at which the
        // player was last seen.
        List<UserOnlineData> received =
        [
            .. response.OnlineStatus.Where(entry => entry is { Key.Length: > 0, Value.Length: > 0 }).Select(entry =>
                entry.Value == "online" ? Store(entry.Key, true, Now) : Store(entry.Key, false, DateTimeUtils.ConvertFromIso(entry.Value))),
        ];
        OnUsersOnlineStatusRetrieved?.Invoke(received);
    }

    void OnChanged(string userId, bool isOnline)
    {
        if (string.IsNullOrWhiteSpace(userId))
            return;
        // Must be read before Store replaces the entry. For an unknown player null differs from
        // both true and false, so a first report is news.
        var isNews = statuses.GetValueOrDefault(userId)?.IsOnline != isOnline;
        // Over a second ago, so that it does not read as "now".
        var status = Store(userId, isOnline, isOnline ? Now : Now.AddSeconds(-1.001));
        // A repeated status still renews the stored entry, but listeners are not told.
        if (isNews)
            OnUsersOnlineStatusRetrieved?.Invoke([status]);
    }

    /// <summary>
    /// Replaces the whole entry, whose fresh LastUpdate restarts its age.
    /// </summary>
    UserOnlineData Store(string userId, bool isOnline, DateTime lastOnline) => statuses[userId] = new(userId, isOnline, lastOnline);

    /// <summary>Whoever scores is online.</summary>
    void OnActionPointsUpdateReceived(ActionEventData points)
    {
        if (points.PlayerId.Length == 0)
            return;

        // A scorer already known to be online needs no update, so a run of scores does not rewrite
        // the entry.
        if (statuses.GetValueOrDefault(points.PlayerId) is not { IsOnline: true })
        {
            // The score settles an awaited answer, and the ID can be requested again later.
            pending.Remove(points.PlayerId);
            OnChanged(points.PlayerId, isOnline: true);
        }

        if (Managers.Get<ActionsManager>()!.GetAction(points.ActionId) is not { } play)
            return;

        // Leaves out the player's own team. In a play between two other teams, both remain.
        var opponents = new[] { play.FirstTeam, play.SecondTeam }.Where(team => team.TeamId != PlayerData.UserInfo.TeamId).SelectMany(team => team.TeamPlayersIDs);
        // The scorer is left out, being known to be online.
        StartRoutine(RequestInChunks([.. opponents.Where(id => id != points.PlayerId)]));
    }

    IEnumerator RequestInChunks(List<string> userIds)
    {
        // Eight IDs go out as 3, 3 and 2, with a pause of 0.2 seconds after each chunk.
        foreach (var chunk in userIds.Chunk(ChunkSize))
        {
            RequestOnlineStatus(chunk);
            yield return Wait.Seconds(ChunkInterval);
        }
    }

    void OnTeamDataUpdated(TeamData team, TeamsManager.TeamUpdateCase updateCase)
    {
        // A new team makes the cached statuses obsolete, whereas new data of the team only asks
        // for its members. Other cases change nothing here.
        if (updateCase is TeamsManager.TeamUpdateCase.TeamJoin or TeamsManager.TeamUpdateCase.TeamCreate)
            Clear();
        else if (updateCase is TeamsManager.TeamUpdateCase.NewData or TeamsManager.TeamUpdateCase.Update)
            RequestOnlineStatus(team.GetAllPlayerIDs);
    }

    /// <summary>Changes were not pushed while the player was disconnected or in another team, and requests may have been lost.</summary>
    void Clear()
    {
        statuses.Clear();
        pending.Clear();
    }
}
