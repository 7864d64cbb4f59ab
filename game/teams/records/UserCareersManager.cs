/*
 * Keeps players' careers in memory and requests them again when they are missing or old.
 * RequestCareerData answers from the cache, and OnCareersReceived later replaces the stored list,
 * raises the event and clears the request mark. The player's own career is also requested when the
 * menu state starts and a second after a team change.
 */
using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>Caches players' careers. A request raises the event at once with cached data, and again when the server responds.</summary>
public sealed class UserCareersManager : BaseManager, IDependantModule
{
    const float RequestInterval = 0.25f;

    /// <summary>By player id; the entries of one season are adjacent.</summary>
    readonly Dictionary<string, List<UserCareerData>> careerDictionary = [];

    public event Action<UserCareers>? OnCareersUpdated;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(TeamsManager)];

    /// <summary>
    /// Relies on the TeamsManager being there, which is why DependenceManagers names it.
    /// </summary>
    public void Enable() => Managers.Get<TeamsManager>()!.OnTeamChanged += DelayedRefreshCareerData;

    public void Disable() => Managers.Get<TeamsManager>()!.OnTeamChanged -= DelayedRefreshCareerData;

    /// <summary>Returns true if nothing was cached, so the caller has to wait for the event.</summary>
    public bool RequestCareerData(string playerId)
    {
        var careers = GetEntireCareer(playerId);
        // A single outdated entry is enough, as a reply replaces the player's whole list.
        if (careers.Count == 0 || careers.Exists(career => career.UpdateIsRequired()))
            SendCareerDataRequest(playerId);
        if (careers.Count > 0)
            OnCareersUpdated?.Invoke(new(playerId, careers));
        return careers.Count == 0;
    }

    /// <summary>
    /// Ignores the age of the cache; only TryToRequestId can hold the request back.
    /// </summary>
    public void SendCareerDataRequest(string playerId)
    {
        if (TryToRequestId(playerId, typeof(GetUserCareersMessage), RequestInterval))
            Network.GetMessage<GetUserCareersMessage>()?.Send(playerId);
    }

    /// <summary>
    /// Returns a new list, empty for an unknown player. Changing it leaves the cache alone, but the
    /// entries are shared.
    /// </summary>
    public List<UserCareerData> GetEntireCareer(string playerId) => [.. careerDictionary.GetValueOrDefault(playerId) ?? []];

    /// <summary>
    /// Returns null, not an empty list, if no entry matches the season.
    /// </summary>
    public List<UserCareerData>? GetSeasonCareer(string playerId, int season) =>
        GetEntireCareer(playerId).FindAll(career => career.Season == season) is [_, ..] found ? found : null;

    protected override void OnStarted()
    {
        Network.SubscribeUntilDisabled<GetUserCareersMessage>(this, message => OnCareersReceived(message.TeamResponse.Success.Careers));
        SubscribeUntilDisabled(() => GameState.OnGameStateStart += OnGameStateStart, () => GameState.OnGameStateStart -= OnGameStateStart);
    }

    void OnCareersReceived(Careers? careers)
    {
        if (careers is not { PlayerId: { Length: > 0 } playerId })
            return;
        // An empty reply leaves the cached list in place, and the event below still goes out.
        // GroupBy keeps seasons in order of first appearance, so entries of seasons 5, 4, 5 are
        // stored as 5, 5, 4.
        if (careers.Entries.Count > 0)
            careerDictionary[playerId] =
            [
                .. careers.Entries.Where(entry => entry.PlayerId == playerId).GroupBy(entry => entry.Season)
                    .SelectMany(season => season.Select(entry => new UserCareerData(entry))),
            ];
        OnCareersUpdated?.Invoke(new(playerId, GetEntireCareer(playerId)));
        RemoveRequestedId(playerId, typeof(GetUserCareersMessage));
    }

    void OnGameStateStart(BaseState state)
    {
        if (state is MenuState)
            RequestCareerData(PlayerData.UserInfo.UserId);
    }

    void DelayedRefreshCareerData(TeamData team) => StartRoutine(RefreshLater());

    IEnumerator RefreshLater()
    {
        yield return Wait.Seconds(1);
        // Goes past the age check, since cached entries can still be young and yet lack the new
        // team.
        SendCareerDataRequest(PlayerData.UserInfo.UserId);
    }
}
