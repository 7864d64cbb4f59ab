using Gridora.Connection;
using Gridora.Core;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>Caches clubs' halls of fame. A request raises the event at once with cached data, and again when the server responds.</summary>
public sealed class ClubHallOfFameManager : BaseManager
{
    const float RequestInterval = 0.25f;

    readonly Dictionary<string, ClubHallOfFameData> hallOfFameByTeamIdDictionary = [];

    public event Action<ClubHallOfFameData>? OnHallOfFameUpdated;

    /// <summary>Returns true if nothing was cached, so the caller has to wait for the event.</summary>
    public bool RequestHallOfFame(string teamId)
    {
        var hall = GetHistory(teamId);
        if ((hall is null || hall.UpdateIsRequired()) && TryToRequestId(teamId, typeof(GetClubHallOfFameMessage), RequestInterval))
            Network.GetMessage<GetClubHallOfFameMessage>()?.Send(teamId);
        if (hall is not { IsEmpty: false })
            return true;
        OnHallOfFameUpdated?.Invoke(hall);
        return false;
    }

    public ClubHallOfFameData? GetHistory(string teamId) => hallOfFameByTeamIdDictionary.GetValueOrDefault(teamId);

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<GetClubHallOfFameMessage>(this, message => OnHallOfFameReceived(message.TeamResponse.Success.HallOfFame));
        // A new club can take over the id of the club that it replaces.
        Network.SubscribeUntilDisabled<CreateTeamMessage>(this, message => hallOfFameByTeamIdDictionary.Remove(message.TeamResponse.Success.Team?.Id ?? ""));
    }

    void OnHallOfFameReceived(HallOfFame received)
    {
        var hall = hallOfFameByTeamIdDictionary[received.TeamId] = new ClubHallOfFameData(received);
        OnHallOfFameUpdated?.Invoke(hall);
        RemoveRequestedId(hall.TeamId, typeof(GetClubHallOfFameMessage));
    }
}
