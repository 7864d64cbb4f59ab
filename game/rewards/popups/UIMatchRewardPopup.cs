/*
 * Shows the result of one match with its rewards in rows of up to two amounts, and offers the
 * season pass. OnShowStart reads the selected match and sets the pass strips before it calls the
 * base, then ShowMatch fills teams, score, day and title. Init pairs the reward lines, fills the
 * prebuilt rows and fits the panel. CollectReward flies the amounts row by row and then announces
 * a cup reward if the same match has one.
 */
using System.Collections;
using Gridora.Analytics;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.SeasonPass;
using Gridora.Services;
using Gridora.Shop;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>The result and the rewards of the match selected with <see cref="GR_NavigationManager.SetSelectedMatchResultID"/>.</summary>
public sealed class UIMatchRewardPopup : UIRewardBasePopup, GR_InAppsPricesRefreshListener
{
    [Data]
    public sealed class Row
    {
        public Node container = null!;
        public LocalizedRichText name = null!;
        public RewardTile first = null!;
        public RewardTile second = null!;
    }

    const float DelayBetweenRewardsFeedbacks = 0.2f;
    const float DelayBeforePopupClose = 1.5f;

    public Image nameBg = null!;
    public TeamBadge away = new();
    public TeamBadge home = new();
    public LocalizedRichText awayScore = null!;
    public LocalizedRichText homeScore = null!;
    public LocalizedRichText day = null!;
    public List<Row> rows = [];
    public Node passIncentive = null!;
    public UIButtonWrapper buyPassButton = null!;
    public Node premiumUnlock = null!;

    /// <summary>
    /// Never longer than rows, because Init cuts it to their count. CollectReward and FitPanel rely
    /// on it to know how many rows are in use.
    /// </summary>
    List<PairedMatchRewards> pairedRewards = [];
    string matchId = "";
    string leagueId = "";
    string rewardId = "";

    protected override IEnumerable<string> RewardIds => [rewardId];

    static MatchesManager? Matches => Managers.Get<MatchesManager>();

    /// <summary>Null unless points count now.</summary>
    static GR_SeasonManager? ActiveSeason => GR_SeasonManager.Get() is { IsActive: true } season && !GR_RewardsManager.IsInTutorial ? season : null;

    /// <summary>The tutorial lets the player only collect.</summary>
    public override void OnCloseButton()
    {
        if (!GR_RewardsManager.IsInTutorial)
            base.OnCloseButton();
    }

    public void RefreshPrices() => buyPassButton.EnableIfPassIsAvailable();

    public void OnPlayerBecomePremium()
    {
        // The unlocked strip takes over the state of the offer, so this line must run before the
        // offer is hidden; the other way round it would never appear. As one strip replaces the
        // other, the panel keeps its height.
        premiumUnlock.SetActive(passIncentive.ActiveSelf);
        passIncentive.SetActive(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        buyPassButton.AddListener(UIWrapper.OpenPopup<UISeasonUpsellingPopup>);
    }

    protected override void OnShowStart()
    {
        // The match id and the pass strip are set ahead of the base call because Init depends on
        // both: the id selects the rewards and the strip affects the panel height.
        matchId = Navigation?.GetSelectedMatchResultID() ?? "";
        premiumUnlock.SetActive(false);
        // The pattern also fails on null, so there is no offer without an active season or in the
        // tutorial.
        passIncentive.SetActive(ActiveSeason is { IsPremiumUser: false });
        if (passIncentive.ActiveSelf)
            GR_Analytics.Instance?.OnSeasonPassImpression("MatchRewardPopupSeasonPassIncentive");
        if (GR_SeasonManager.Get() is { } season)
            SubscribeUntilDisabled(() => season.OnPlayerBecomePremium += OnPlayerBecomePremium, () => season.OnPlayerBecomePremium -= OnPlayerBecomePremium);
        this.FollowPrices();
        RefreshPrices();
        base.OnShowStart();
        frame.close.Node.SetActive(!GR_RewardsManager.IsInTutorial);
        ShowMatch();
    }

    protected override bool Init()
    {
        var lines = matchId.Length > 0 ? Rewards.GetMatchRewards(matchId, out _) : [];
        // Reverses the list itself, so the ids below come from the line that the manager listed
        // last.
        lines.Reverse();
        (rewardId, leagueId) = lines is [var first, ..] ? (first.RewardId, first.LeagueId) : ("", "");
        // Pairs beyond the number of built rows are dropped. With three pairs, rows 0 to 2 are
        // filled and the rest are hidden.
        pairedRewards = [.. PairedMatchRewards.Pair(lines).Take(rows.Count)];
        foreach (var (i, row) in rows.Index())
        {
            row.container.SetActive(i < pairedRewards.Count);
            if (i < pairedRewards.Count)
                ShowRow(row, pairedRewards[i]);
        }

        // Has to follow the pairing, whose count sets the height.
        FitPanel();
        return lines.Count > 0;
    }

    protected override IEnumerator CollectReward()
    {
        IncrementRateItDataIfMatchWasWon();
        foreach (var row in rows.Take(pairedRewards.Count))
        {
            // ShowRow hides the first amount when a pair has just one; the second is filled for
            // every pair, so it needs no check.
            if (row.first.Node.ActiveSelf)
                row.first.Fly();
            row.second.Fly();
            yield return Wait.Seconds(DelayBetweenRewardsFeedbacks);
        }

        yield return Wait.Seconds(DelayBeforePopupClose);
        // Only the flag is of interest here. Without a cup reward the routine ends and no event is
        // raised.
        Rewards.GetCupRewardByLeagueAndMatchID((leagueId, matchId), out var hasCupReward);
        if (!hasCupReward)
            yield break;
        // It is offered at once, not on the next home page.
        Rewards.RemoveCupToBeCollected((leagueId, matchId));
        // Raised after the pair has left the pending list, so that a listener which offers the cup
        // reward does not find it still waiting there.
        Rewards.OnMatchRewardsCollected?.Invoke((leagueId, matchId));
    }

    static void ShowRow(Row row, PairedMatchRewards pair)
    {
        var (first, second) = pair.Columns;
        row.name.SetLocalizationId(second.RewardName);
        row.second.Show(second.ProductId, second.Amount);
        if (first is null)
            row.first.Node.SetActive(false);
        else
            row.first.Show(first.ProductId, first.Amount);
    }

    /// <summary>
    /// Tries the uncollected matches, then the ended ones, then those of the old team. A match that
    /// is found but is not a MatchScoreData becomes null in the cast, and the search goes on to the
    /// next source.
    /// </summary>
    MatchScoreData? GetResult() => Rewards.GetUncollectedMatch(matchId) as MatchScoreData ?? Matches?.GetEndedMatchScore(matchId)
        ?? Rewards.UncollectedMatchDataFromOldTeam.FirstOrDefault(match => match.Id == matchId) as MatchScoreData;

    /// <summary>For the rating prompt, a tie counts as a win of the first team.</summary>
    void IncrementRateItDataIfMatchWasWon()
    {
        if ((Matches?.GetEndedMatchScore(matchId) ?? Rewards.GetUncollectedMatch(matchId) as MatchScoreData) is not { } result)
            return;
        // A score of 1:2 makes the second team the winner, while 1:1 and 2:1 give the first. The
        // prompt counts a win only if the match has finished and this is the player's team.
        var winner = result.Score.FirstTeamScore < result.Score.SecondTeamScore ? result.SecondTeamId : result.FirstTeamId;
        GR_RateIt.Instance?.OnMatchRewardCollected(result.HasFinished && winner == result.OwnTeamId);
    }

    void ShowMatch()
    {
        var result = matchId.Length > 0 ? GetResult() : null;
        // A match without a result still supplies its teams and day; only the score and the winner
        // are then missing.
        var match = result ?? (matchId.Length > 0 ? Rewards.FindMatch(matchId) : null);
        away.Show(match?.FirstTeamId ?? "", match?.FirstTeam?.TeamName ?? "", match?.FirstTeam?.Logo);
        home.Show(match?.SecondTeamId ?? "", match?.SecondTeam?.TeamName ?? "", match?.SecondTeam?.Logo);
        var score = result?.Score ?? new MatchScore();
        (awayScore.Text, homeScore.Text) = (score.FirstTeamScoreToString, score.SecondTeamScoreToString);
        ShowDay(match?.MatchLeagueDetails);
        // Without a result there is no winner, so the plate, the title and the reward type are not
        // set from here.
        if (result is null)
            return;
        HighlightWinner(score.FirstTeamScore < score.SecondTeamScore, result.FirstTeamId == result.OwnTeamId, score.FirstTeamScore == score.SecondTeamScore);
    }

    void ShowDay(MatchLeagueDetails? league)
    {
        // Hidden on rest days and also without league details, since null does not match the
        // pattern.
        day.Node.SetActive(league is { LeagueDayType: not Varnu.Tournaments.Day.Types.Type.Rest });
        // League days share one text with the day filled in, while other day types have a text of
        // their own, found by the name of the type.
        if (league is { LeagueDayType: Varnu.Tournaments.Day.Types.Type.League })
        {
            day.SetLocalizationId("league_match_day");
            day.GenericTextReplacement(league.GetLeagueDayString());
        }
        else if (league is not null)
            day.SetLocalizationId(LeagueExtensions.GetDayTranslationId(league.LeagueDayType.ToString()));
    }

    /// <summary>The home team stands on the right.</summary>
    void HighlightWinner(bool isHomeWin, bool isPlayerTeamLeft, bool isTie)
    {
        var (left, right) = isPlayerTeamLeft ? (TeamPlate.Own, TeamPlate.Other) : (TeamPlate.Other, TeamPlate.Own);
        // Copies the current plate and changes its sides and winner, so the measures given in the
        // layout survive. The cast needs the sprite to hold a TeamPlate, as the layout sets it.
        nameBg.Sprite = (TeamPlate)nameBg.Sprite!.Picture with { Left = left, Right = right, Winner = isTie ? Winner.None : isHomeWin ? Winner.Right : Winner.Left };
        // The player has won if the winning side is the player's own: at 1:2 the right side wins,
        // so a player on the left has lost and one on the right has won. The tie test is needed
        // because a tie gives isHomeWin false, which would look like a win for a player on the
        // left.
        var hasWon = !isTie && isHomeWin != isPlayerTeamLeft;
        frame.Celebrate(isTie ? "match_tie" : hasWon ? "match_victory" : "match_lost", hasWon ? Occasion.Victory : Occasion.Nothing);
        SetupRewardType(hasWon);
    }

    void FitPanel() => frame.Resize(UIMatchRewardPopupLayout.HeightFor(pairedRewards.Count, passIncentive.ActiveSelf));
}
