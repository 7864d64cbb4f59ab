namespace Gridora.Rewards;

// League, cup and career rewards. Look-ups return an empty record when there is no match.
public abstract partial class RewardsManager
{
    readonly List<LeagueRewardData> leagueRewardList = [];
    readonly List<LeagueRewardData> uncollectedLeagueRewards = [];
    readonly List<CupRewardData> cupRewardList = [];
    readonly List<CupRewardData> uncollectedCupRewards = [];
    readonly List<(string LeagueId, string MatchId)> cupRewardsToBeCollected = [];
    readonly List<CareerRewardData> careerRewardList = [];
    readonly List<CareerRewardData> uncollectedCareerRewards = [];

    public IReadOnlyList<LeagueRewardData> LeagueRewardList => leagueRewardList;

    public IReadOnlyList<CupRewardData> CupRewardList => cupRewardList;

    public IReadOnlyList<CareerRewardData> CareerRewardList => careerRewardList;

    public int LeagueRewardListCount => leagueRewardList.Count;

    public int UncollectedLeagueRewardsCount => uncollectedLeagueRewards.Count;

    public int CareerRewardListCount => careerRewardList.Count;

    public int UncollectedCareerRewardsCount => uncollectedCareerRewards.Count;

    /// <summary>A reward that was pushed is also in the next fetched list, and counts once.</summary>
    public int WaitingCareerRewardsCount => careerRewardList.Union(uncollectedCareerRewards).Count();

    public int CupRewardsToBeCollectedCount => cupRewardsToBeCollected.Count;

    IEnumerable<CupRewardData> AllCupRewards => cupRewardList.Concat(uncollectedCupRewards);

    /// <summary>The reward of that league, or else the next one of any league.</summary>
    public LeagueRewardData GetLeagueRewards(string leagueId) =>
        leagueRewardList.Concat(uncollectedLeagueRewards).FirstOrDefault(reward => reward.LeagueId == leagueId) ?? GetNextLeagueRewards();

    public LeagueRewardData GetNextLeagueRewards() => leagueRewardList is [.., { LeagueId.Length: > 0 } pushed]
        ? pushed
        : uncollectedLeagueRewards.LastOrDefault() ?? leagueRewardList.LastOrDefault() ?? new LeagueRewardData();

    public CupRewardData GetCupRewardByLeagueAndMatchID((string LeagueId, string MatchId) pair, out bool found)
    {
        var reward = AllCupRewards.FirstOrDefault(cup => cup.Pair == pair) ?? new CupRewardData();
        found = reward.LeagueId.Length > 0;
        return reward;
    }

    /// <summary>The first pushed and the first fetched reward of the cup with this configuration key.</summary>
    public List<CupRewardData> GetCupRewardsByType(string league) =>
        [.. new[] { cupRewardList, uncollectedCupRewards }.Select(list => list.Find(cup => cup.League == league)).OfType<CupRewardData>()];

    public int GetCupTypeCount(string league) => AllCupRewards.Count(cup => cup.League == league);

    /// <summary>Merges the fetched rewards into <see cref="CareerRewardList"/> and returns it.</summary>
    public IReadOnlyList<CareerRewardData> GetCareerRewards()
    {
        foreach (var reward in uncollectedCareerRewards)
            AddOnce(careerRewardList, reward);
        return careerRewardList;
    }

    /// <summary>Queues a cup reward, to be offered when the home page is shown.</summary>
    public void AddCupRewardToBeCollected((string LeagueId, string MatchId) pair) => AddOnce(cupRewardsToBeCollected, pair);

    /// <summary>Two empty ids if the queue is empty.</summary>
    public (string LeagueId, string MatchId) GetNextCupToBeCollected() => cupRewardsToBeCollected.FirstOrDefault(("", ""));

    public void RemoveCupToBeCollected((string LeagueId, string MatchId) pair) => cupRewardsToBeCollected.Remove(pair);

    /// <summary>The queue can hold pairs without a reward, which must not block those behind them.</summary>
    public CupRewardData? GetFirstQueuedCupReward() =>
        cupRewardsToBeCollected.SelectMany(pair => AllCupRewards.Where(cup => cup.Pair == pair && cup.LeagueId.Length > 0)).FirstOrDefault();

    public void RemoveCollectedLeagueRewardFromList(string leagueId) =>
        RemoveCollected(leagueRewardList, uncollectedLeagueRewards, reward => reward.LeagueId == leagueId);

    public void RemoveCollectedCupRewardFromList((string LeagueId, string MatchId) pair)
    {
        RemoveCupToBeCollected(pair);
        RemoveCollected(cupRewardList, uncollectedCupRewards, reward => reward.Pair == pair);
    }

    public void RemoveCollectedCareerRewardFromList(string leagueId) =>
        RemoveCollected(careerRewardList, uncollectedCareerRewards, reward => reward.LeagueId == leagueId);

    void RemoveCollected<T>(List<T> pushed, List<T> fetched, Predicate<T> isCollected)
    {
        pushed.RemoveAll(isCollected);
        fetched.RemoveAll(isCollected);
        OnRewardCollected?.Invoke();
    }

    /// <summary>A cup reward whose match reward is still open is not queued: it follows when that one is collected.</summary>
    void SearchForCupsToBeCollected()
    {
        foreach (var cup in uncollectedCupRewards)
            if (!uncollectedMatchRewards.Exists(line => (line.LeagueId, line.MatchId) == cup.Pair))
                AddCupRewardToBeCollected(cup.Pair);
    }
}
