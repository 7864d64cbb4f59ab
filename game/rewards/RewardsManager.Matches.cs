using Gridora.Analytics;
using Gridora.Competitions;

namespace Gridora.Rewards;

// Match rewards, and the finished matches that they belong to.
public abstract partial class RewardsManager
{
    readonly List<MatchRewardData> matchRewardList = [];
    readonly List<MatchRewardData> uncollectedMatchRewards = [];
    readonly List<MatchRewardData> cumulativeCollectedMatchRewards = [];
    readonly List<MatchData> cumulativeVisibleMatches = [];
    readonly List<MatchData> uncollectedMatchData = [];
    readonly List<MatchData> uncollectedMatchDataFromOldTeam = [];

    /// <summary>The pushed lines.</summary>
    public IReadOnlyList<MatchRewardData> MatchRewardList => matchRewardList;

    /// <summary>The finished matches with a fetched reward, including those that the team's matches still list.</summary>
    public IReadOnlyList<MatchData> UncollectedMatchData => uncollectedMatchData;

    /// <summary>The matches of pushed rewards, kept for the case that the player changes team.</summary>
    public IReadOnlyList<MatchData> UncollectedMatchDataFromOldTeam => uncollectedMatchDataFromOldTeam;

    /// <summary>Returns a new list of the match's pushed lines or, if there are none, its fetched lines.</summary>
    public virtual List<MatchRewardData> GetMatchRewards(string matchId, out bool found)
    {
        var lines = matchRewardList.FindAll(line => line.MatchId == matchId);
        if (lines.Count == 0)
            lines = uncollectedMatchRewards.FindAll(line => line.MatchId == matchId);
        found = lines.Count > 0;
        return lines;
    }

    public bool HasMatchRewards(string matchId) => GetMatchRewards(matchId, out _).Count > 0;

    /// <summary>Whether the line was collected in this session.</summary>
    public bool HasBeenCollected(MatchRewardData line) => cumulativeCollectedMatchRewards.Contains(line);

    public bool TryToAddCollectedMatchReward(MatchRewardData line) => AddOnce(cumulativeCollectedMatchRewards, line);

    /// <summary>Returns those of <see cref="UncollectedMatchData"/> that are not among the team's listed matches, newest first, each once.</summary>
    public virtual List<MatchData> GetUncollectedMatchData() => RemoveDuplicateMatches(NewestFirst(uncollectedMatchData));

    /// <summary>The matches with pushed lines that have been listed at any time in this session.</summary>
    public List<MatchData> GetMatchesDataForRuntimeRewards() =>
        [.. matchRewardList.Select(line => GetMatcheDataForRuntimeReward(line.MatchId)).OfType<MatchData>().Distinct()];

    public MatchData? GetMatcheDataForRuntimeReward(string matchId) => cumulativeVisibleMatches.Find(match => match.Id == matchId);

    public MatchData? GetUncollectedMatch(string matchId) => uncollectedMatchData.Find(match => match.Id == matchId);

    /// <summary>The match's record, wherever it is held.</summary>
    public MatchData? FindMatch(string matchId) => Matches?.GetMatch(matchId) ?? GetUncollectedMatch(matchId) ?? GetMatcheDataForRuntimeReward(matchId);

    /// <summary>Removes a paid reward and updates the match's row.</summary>
    void CompleteMatchReward(string matchId)
    {
        (FindMatch(matchId) as MatchScoreData)?.SetRewardAsCollected();
        (GetUncollectedMatch(matchId) as MatchScoreData)?.SetRewardAsCollected();
        GR_Analytics.Instance?.OnMatchRewardCollected(matchId);
        RemoveCollectedMatchRewardFromLists(matchId);
        Matches?.CollectMatchReward(matchId);
    }

    public void RemoveCollectedMatchRewardFromLists(string matchId)
    {
        foreach (var lines in new[] { matchRewardList, uncollectedMatchRewards })
        {
            foreach (var line in lines.Where(line => line.MatchId == matchId))
                TryToAddCollectedMatchReward(line);
            lines.RemoveAll(line => line.MatchId == matchId);
        }

        uncollectedMatchDataFromOldTeam.RemoveAll(match => match.Id == matchId);
    }

    static IEnumerable<MatchRewardData> ReadLines(MatchRewards reward, string rewardId) =>
        reward.Rewards.Select(line => new MatchRewardData(line, reward.Match.Id, rewardId, reward.Match.League?.Id ?? "", reward.SeasonId));

    /// <summary>Null unless both teams have a logo, without which the match cannot be listed.</summary>
    static MatchScoreData? ReadFinishedMatch(MatchRewards reward) => reward.Match is { Team1.Logo: not null, Team2.Logo: not null } match
        ? new MatchScoreData(match, new MatchScore(match.Score)) { UserTeamId = reward.TeamId }
        : null;

    void AddPushedMatch(MatchRewards reward, string rewardId)
    {
        if (reward.Match is { Id.Length: > 0 })
        {
            // Subscribers read the lines, so all of them are stored first.
            foreach (var line in ReadLines(reward, rewardId).Where(line => !HasBeenCollected(line)))
                AddOnce(matchRewardList, line);
            if (Matches?.GetMatch(reward.Match.Id) is MatchScoreData listed)
            {
                listed.UserTeamId = reward.TeamId;
                for (var i = 0; i < reward.Rewards.Count; i++)
                    OnMatchRewardUpdated?.Invoke(listed.Id);
            }
        }

        if (ReadFinishedMatch(reward) is { } match)
            AddOnce(uncollectedMatchDataFromOldTeam, match);
    }

    void AddFetchedMatch(MatchRewards reward, string rewardId)
    {
        if (ReadFinishedMatch(reward) is { } match)
            AddOnce(uncollectedMatchData, match);
        foreach (var line in ReadLines(reward, rewardId))
        {
            AddOnce(uncollectedMatchRewards, line);
            if (HasBeenCollected(line) && GetUncollectedMatch(line.MatchId) is { } collected)
                uncollectedMatchData.Remove(collected);
        }
    }

    void OnMatchesReceived()
    {
        foreach (var match in Matches!.GetMatches())
            AddOnce(cumulativeVisibleMatches, match);
    }

    /// <summary>A listed match offers its reward in its own row, but only until newer results replace it.</summary>
    static List<MatchData> RemoveDuplicateMatches(List<MatchData> matches) => matches.FindAll(match => Matches?.GetMatch(match.Id) is null);

    void OnPlayerTeamJoin(string teamId)
    {
        uncollectedMatchData.RemoveAll(match => match is MatchScoreData { IsRewardCollected: true });
        // A reward that was pushed may have been fetched since.
        foreach (var match in uncollectedMatchDataFromOldTeam)
            AddOnce(uncollectedMatchData, match);
        uncollectedMatchDataFromOldTeam.Clear();
    }
}
