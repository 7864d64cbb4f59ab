/*
 * Init gathers the collectable career rewards, works out one result per league and fills either
 * the single or the multiple view. RewardIds names the rewards to collect, and PaidIds tells
 * CollectReward which of them were paid. Only those fly to the header and are reported through the
 * events of the rewards manager. The fields validRewardData and allLeagues are set together in
 * Init, and ShowMultiple relies on their matching.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Rewards;

/// <summary>The trophies of a finished season. It collects all career rewards at once, and reports the trophies to the profile.</summary>
public sealed class UICareerRewardPopup : UIRewardBasePopup
{
    [Data]
    public sealed class TrophyContainer
    {
        public Node container = null!;
        public TrophyView trophy = null!;
        public LocalizedRichText name = null!;
        public TeamBadge team = new();
    }

    const float DelayBetweenRewards = 0.3f;
    const float DelayBeforePopupClose = 1;

    /// <summary>Shows the best trophy.</summary>
    public TrophyView emblem = null!;

    public Node single = null!;
    public TeamBadge singleTeam = new();
    public LocalizedRichText singleLeague = null!;
    public LocalizedRichText singleDescription = null!;
    public Node multiple = null!;
    public List<TrophyContainer> multipleCareerTrophyContainers = [];
    public List<TeamBadge> multipleTeamContainers = [];
    public List<RewardTile> tiles = [];

    /// <summary>
    /// Holds every valid reward, several per league if several seasons wait, whereas allLeagues has
    /// one entry per league.
    /// </summary>
    List<CareerRewardData> validRewardData = [];
    List<LeagueCareerInfo> allLeagues = [];

    protected override IEnumerable<string> RewardIds => validRewardData.Select(reward => reward.RewardId);

    protected override float? WaitTime => 5;

    /// <summary>
    /// Closing counts as collecting, so the rewards are not left behind. While a reply is awaited,
    /// the press is ignored.
    /// </summary>
    public override void OnCloseButton()
    {
        if (!IsWaitingForReply)
            Signal_OnCollectButton();
    }

    protected override void OnShowStart()
    {
        base.OnShowStart();
        frame.close.Node.SetActive(false);
    }

    protected override bool Init()
    {
        // A reward that lacks its own id or its league's id is left out of the views, the totals
        // and the RewardIds.
        validRewardData = [.. Rewards.GetCareerRewards().Where(reward => reward is { RewardId.Length: > 0, LeagueId.Length: > 0 })];
        allLeagues = GetAllLeagues(validRewardData);
        // The choice counts rewards, not leagues: two seasons of one league use the multiple view,
        // with a single trophy in it.
        single.SetActive(validRewardData.Count == 1);
        multiple.SetActive(validRewardData.Count > 1);
        frame.emblem.SetActive(validRewardData.Count > 0);
        tiles.Show(GetCumulativeRewards(validRewardData));
        // By now both views are hidden and the tiles are empty. Returning here also protects First
        // below, which throws on an empty list.
        if (validRewardData.Count == 0)
            return false;

        // A won trophy goes before a better position. If ordinary leagues give trophies down to
        // place 3, a third place there beats a second place in a one-shot league, which gives
        // none.
        var best = allLeagues.OrderByDescending(league => league.HasWonTrophy).ThenBy(league => league.Position).First();
        emblem.Show(best);
        frame.Celebrate(best.HasWonTrophy ? "title_congrats" : "title_effort", best.HasWonTrophy ? Occasion.Season : Occasion.Nothing);
        if (validRewardData is [var only])
            ShowSingle(only);
        else
            ShowMultiple();
        SetupRewardType(true);
        return true;
    }

    protected override IEnumerator CollectReward()
    {
        // Rewards that the server has refused, or not answered for, stay uncollected.
        var paid = validRewardData.FindAll(reward => PaidIds.Contains(reward.RewardId));
        // Worked out again from the paid rewards alone, so that a trophy whose reward was not paid
        // is not reported.
        var leagues = GetAllLeagues(paid);
        // The tiles still show the total of all rewards; they must be reduced to the paid ones
        // before they fly.
        tiles.Show(GetCumulativeRewards(paid));
        yield return RewardTile.FlyInTurn(tiles, DelayBetweenRewards);
        yield return Wait.Seconds(DelayBeforePopupClose);
        // One trophy is enough to report the whole list, including leagues without one. If nothing
        // was paid, the list is empty and the other event is raised.
        if (leagues.Exists(league => league.HasWonTrophy))
            Rewards.OnCareerRewardsCollected?.Invoke(leagues);
        else
            Rewards.OnCareerRewardsCollectedWithoutTrophy?.Invoke();
    }

    protected override void Close()
    {
        // Raised at every close, whether or not anything was paid, and before the base class
        // closes the popup.
        Rewards.OnCareerRewardsCollectAttemptDone?.Invoke();
        base.Close();
    }

    /// <summary>Several seasons may wait, of which each league shows the best.</summary>
    static IEnumerable<CareerRewardData> GetBestOfEachLeague(List<CareerRewardData> rewards) =>
        rewards.GroupBy(reward => reward.League).Select(seasons => seasons.MinBy(reward => reward.Position)!);

    /// <summary>
    /// Keeps the order in which the leagues first appear. A one-shot league gives a trophy for
    /// first place only; other leagues, and those without a config, give one down to the place from
    /// GetPlacementsForTrophy.
    /// </summary>
    static List<LeagueCareerInfo> GetAllLeagues(List<CareerRewardData> rewards) =>
    [
        .. GetBestOfEachLeague(rewards).Select(reward => new LeagueCareerInfo(reward.League, reward.Division, reward.Position,
            LeaguesManager.GetLeagueConfigInfo(reward.League) is { IsOneShot: true } ? reward.Position == 1 : reward.Position <= Rewards.GetPlacementsForTrophy())),
    ];

    /// <summary>
    /// Unlike the trophies, the amounts of all seasons count: 100 of a product from one season and
    /// 50 from another make one tile of 150.
    /// </summary>
    static List<(string ProductId, uint Amount)> GetCumulativeRewards(List<CareerRewardData> rewards) =>
    [
        .. rewards.SelectMany(reward => reward.Rewards).GroupBy(line => line.ProductId).Select(product => (product.Key, (uint)product.Sum(line => line.Amount))),
    ];

    static string? GetLeagueTranslationId(string league) => LeaguesManager.GetLeagueConfigInfo(league)?.LeagueTitleId;

    void ShowSingle(CareerRewardData reward)
    {
        var leagueId = GetLeagueTranslationId(reward.League) ?? "leagues_mainleague";
        singleTeam.Show(reward);
        singleLeague.SetLocalizationId(leagueId);
        // First place has its own text. Every other place shares one, into which the position is
        // inserted below.
        singleDescription.SetLocalizationId(reward.Position == 1 ? "career_rewards_description_1" : "career_rewards_description_3");
        singleDescription.GenericTextReplacement($"{reward.Position}");
        // The replacement is itself a text id, so the league's name appears in the player's
        // language. Both replacements are set before Localize is called.
        singleDescription.AddReplacementConfiguration("&", leagueId, isLocaleId: true);
        singleDescription.Localize();
    }

    void ShowMultiple()
    {
        // Several rewards can belong to one team, which gets only one badge.
        var teams = validRewardData.DistinctBy(reward => reward.TeamId).ToList();
        foreach (var (i, badge) in multipleTeamContainers.Index())
        {
            // Switches the icon's parent node, so that an unused badge goes as a whole.
            badge.icon.Node.Parent!.SetActive(i < teams.Count);
            if (i < teams.Count)
                badge.Show(teams[i]);
        }

        // Grouped from the same unchanged list as allLeagues, hence in the same order: best[i]
        // belongs to allLeagues[i]. Sorting or filtering only one of them would put wrong teams
        // beside the trophies.
        var best = GetBestOfEachLeague(validRewardData).ToList();
        foreach (var (i, slot) in multipleCareerTrophyContainers.Index())
        {
            slot.container.SetActive(i < allLeagues.Count);
            if (i >= allLeagues.Count)
                continue;
            var league = allLeagues[i];
            slot.trophy.Show(league);
            slot.name.Text = "";
            slot.name.SetLocalizationId(GetLeagueTranslationId(league.League));
            slot.team.Show(best[i]);
        }
    }
}
