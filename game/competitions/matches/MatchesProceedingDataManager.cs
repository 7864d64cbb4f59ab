/*
 * Keeps the latest lead counts of each match and reports a change once. OnStarted subscribes to
 * three server messages, and each handler passes a match id and its counts to Update, which
 * filters, stores and then raises the event. Entries are replaced but not removed, so a match
 * missing from a later answer keeps its last counts.
 */
using Gridora.Connection;
using Gridora.Core;
using Info = Varnu.Tournaments.Match.Types.ProceedingInfo;

namespace Gridora.Competitions;

/// <summary>Tracks how many plays each team leads in each match, and raises an event when that changes.</summary>
public sealed class MatchesProceedingDataManager : BaseManager
{
    readonly Dictionary<string, MatchProceedingData> matchesProceedingData = [];

    public event Action<MatchProceedingData>? OnMatchProceedingUpdate;

    /// <summary>Returns null if no data has been received for the match.</summary>
    public MatchProceedingData? GetMatchProceedingData(string? matchId) =>
        string.IsNullOrEmpty(matchId) ? null : matchesProceedingData.GetValueOrDefault(matchId);

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<GetUncollectedRewardMessage>(m =>
        {
            // A reward without a match yields a null id here, which Update drops.
            foreach (var reward in m.GetUncollectedRewardsResponse.Rewards)
                Update(reward.Match?.Match?.Id, reward.Match?.Match?.ProceedingInfo);
        });
        Network.SubscribeToResponse<VisibleMatchesHttpMessage>((HttpClientResponse response) =>
        {
            foreach (var match in Network.GetMessage<VisibleMatchesHttpMessage>()?.Parse(response.Data)?.Matches ?? [])
                Update(match.Id, match.ProceedingInfo);
        });
        Network.SubscribeToResponse<GetMatchProceedingUpdate>(m =>
        {
            var update = m.TeamEvent.MatchProceedingUpdate;
            Update(update.MatchId, new() { Team1InTheLead = update.Team1InTheLead, Team2InTheLead = update.Team2InTheLead });
        });
    }

    void Update(string? matchId, Info? info)
    {
        if (string.IsNullOrEmpty(matchId) || info is null)
            return;
        // This object is new, so a repeat is recognised only if == compares by value. The same
        // counts arriving from two messages then raise one event.
        var data = new MatchProceedingData(matchId, info.Team2InTheLead, info.Team1InTheLead);
        if (data == GetMatchProceedingData(matchId))
            return;
        // Stored before the event, so a handler that calls GetMatchProceedingData already gets the
        // new counts.
        matchesProceedingData[matchId] = data;
        OnMatchProceedingUpdate?.Invoke(data);
    }
}
