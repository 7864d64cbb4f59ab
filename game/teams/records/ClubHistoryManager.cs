using Gridora.Connection;
using Gridora.Core;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>Caches clubs' past seasons. A request raises the event at once with cached data, and again when the server responds.</summary>
public sealed class ClubHistoryManager : BaseManager
{
    const float RequestInterval = 0.25f;

    /// <summary>The seasons of a club stay in the server's order.</summary>
    readonly Dictionary<string, OrderedDictionary<uint, ClubHistoryData>> clubHistoryDataByTeamIdDictionary = [];

    public event Action<ClubHistories>? OnHistoriesUpdated;

    /// <summary>Returns true if nothing was cached, so the caller has to wait for the event.</summary>
    public bool RequestClubHistory(string teamId)
    {
        var seasons = GetEntireHistory(teamId);
        if ((seasons.Count == 0 || seasons.Exists(season => season.UpdateIsRequired())) && TryToRequestId(teamId, typeof(GetClubHistoryMessage), RequestInterval))
            Network.GetMessage<GetClubHistoryMessage>()?.Send(teamId);
        if (seasons.Count > 0)
            OnHistoriesUpdated?.Invoke(new(teamId, seasons));
        return seasons.Count == 0;
    }

    public List<ClubHistoryData> GetEntireHistory(string teamId) => clubHistoryDataByTeamIdDictionary.TryGetValue(teamId, out var seasons) ? [.. seasons.Values] : [];

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<GetClubHistoryMessage>(this, message => OnHistoriesReceived(message.TeamResponse.Success.Histories));
        // A new club can take over the id of the club that it replaces.
        Network.SubscribeUntilDisabled<CreateTeamMessage>(this, message => clubHistoryDataByTeamIdDictionary.Remove(message.TeamResponse.Success.Team?.Id ?? ""));
    }

    void OnHistoriesReceived(Histories histories)
    {
        clubHistoryDataByTeamIdDictionary.Remove(histories.TeamId);
        foreach (var history in histories.Data.Where(history => history.TeamId.Length > 0))
        {
            clubHistoryDataByTeamIdDictionary.TryAdd(history.TeamId, []);
            clubHistoryDataByTeamIdDictionary[history.TeamId][history.Season] = new ClubHistoryData(history);
        }

        foreach (var teamId in histories.Data.Select(history => history.TeamId).Prepend(histories.TeamId).Where(id => id.Length > 0).Distinct())
        {
            OnHistoriesUpdated?.Invoke(new(teamId, GetEntireHistory(teamId)));
            RemoveRequestedId(teamId, typeof(GetClubHistoryMessage));
        }
    }
}
