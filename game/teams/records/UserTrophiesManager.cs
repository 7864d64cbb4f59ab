/*
 * Keeps players' trophies in memory, one entry per division. RequestUserTrophiesData answers from
 * the cache and asks the server if nothing is stored, the data is old or the caller forces it.
 * OnTrophiesReceived merges a reply, which can cover several players, into the stored lists and
 * then raises the event for each of them. The player's own trophies are requested when the menu
 * state starts.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Player;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>Caches players' trophies. A request raises the event at once with cached data, and again when the server responds.</summary>
public sealed class UserTrophiesManager : BaseManager
{
    const float RequestInterval = 0.25f;

    readonly Dictionary<string, List<UserTrophyData>> playerTrophiesByIdDictionary = [];

    public event Action<PlayerTrophies>? OnTrophiesUpdated;

    /// <summary>Returns true if nothing was cached, so the caller has to wait for the event.</summary>
    public bool RequestUserTrophiesData(string playerId, bool forceRequest = false)
    {
        // The first entry stands for the whole list when its age is checked. It is null both for
        // an unknown player and for an empty list.
        var first = GetPlayerTrophies(playerId)?.FirstOrDefault();
        if ((first is null || forceRequest || first.UpdateIsRequired()) && TryToRequestId(playerId, typeof(GetUserTrophiesMessage), RequestInterval))
            Network.GetMessage<GetUserTrophiesMessage>()?.Send(playerId);
        if (first is not null)
            InvokeTrophiesUpdate(playerId);
        return first is null;
    }

    /// <summary>
    /// Hands out the stored list itself, so a caller's changes alter the cache and later replies
    /// show up in the caller's list. Null means no reply yet, an empty list a reply without
    /// trophies.
    /// </summary>
    public List<UserTrophyData>? GetPlayerTrophies(string playerId) => playerTrophiesByIdDictionary.GetValueOrDefault(playerId);

    public void InvokeTrophiesUpdate(string playerId) => OnTrophiesUpdated?.Invoke(new(playerId, GetPlayerTrophies(playerId)));

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<GetUserTrophiesMessage>(this, message => OnTrophiesReceived(message.TeamResponse.Success.Trophies));
        SubscribeUntilDisabled(() => GameState.OnGameStateStart += OnGameStateStart, () => GameState.OnGameStateStart -= OnGameStateStart);
    }

    void OnTrophiesReceived(Trophies? trophies)
    {
        if (trophies is null)
            return;
        // The player named by the reply comes first and is kept even without entries, so the event
        // still reaches whoever waits for it. With player a and entries of b, a, b the result is
        // a, b.
        var playerIds = trophies.Entries.Select(entry => entry.PlayerId).Prepend(trophies.PlayerId).Where(id => id.Length > 0).Distinct().ToList();
        foreach (var playerId in playerIds)
        {
            playerTrophiesByIdDictionary.TryAdd(playerId, []);
            foreach (var entry in trophies.Entries.Where(entry => entry.PlayerId == playerId))
                Store(playerTrophiesByIdDictionary[playerId], new UserTrophyData(entry));
        }

        // A second loop, so that a handler that looks up another player of the same reply already
        // finds the new data.
        foreach (var playerId in playerIds)
        {
            InvokeTrophiesUpdate(playerId);
            RemoveRequestedId(playerId, typeof(GetUserTrophiesMessage));
        }
    }

    static void Store(List<UserTrophyData> stored, UserTrophyData received)
    {
        // An entry without trophies neither adds a division nor replaces a stored one.
        if (received.GetDivisionTrophies() == 0)
            return;
        // FindIndex gives -1 for an unknown division. With 3 and 5 stored, a new 5 replaces index
        // 1, while a 7 is appended.
        if (stored.FindIndex(known => known.Division == received.Division) is >= 0 and var index)
            stored[index] = received;
        else
            stored.Add(received);
    }

    void OnGameStateStart(BaseState state)
    {
        if (state is MenuState)
            RequestUserTrophiesData(PlayerData.UserInfo.UserId);
    }
}
