/*
 * Presents a cup result and lets the player collect its reward. Init looks the reward up by the
 * league and match pair selected in navigation, keeps it in rewardData and fills the nodes, or
 * hides them and returns false if the pair is unknown. The reward ids, the closing step and the
 * collection all work on what Init prepared. A close without collection hands the pair back to the
 * rewards manager.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Position = Gridora.CupRewards.Types.Position;

namespace Gridora.Rewards;

/// <summary>The cup result selected with <see cref="GR_NavigationManager.SetSelectedLeagueResultID"/>, and its reward.</summary>
public sealed class UICupRewardPopup : UIRewardBasePopup
{
    const float DelayBetweenRewards = 0.3f;
    const float DelayBeforePopupClose = 1;

    public Node container = null!;
    public TrophyView cupIcon = null!;
    public TeamBadge team = new();
    public LocalizedRichText message = null!;
    public List<RewardTile> cupRewardContainers = [];

    /// <summary>
    /// Null until Init has run. RewardIds reads it without a check and so needs Init first; Close
    /// tolerates null.
    /// </summary>
    CupRewardData? rewardData;

    /// <summary>
    /// Refused in the minigame and club states, during the minigame flow and while one of the three
    /// listed popups is current. Without a navigation manager the flow test passes, since null is
    /// not true.
    /// </summary>
    public override bool CanBeTriggered =>
        !GameState.Is<MinigameState>() && !GameState.Is<ClubState>() && Navigation?.GetIsMinigameFlow() != true
        && UIWrapper.CurrentPopup is not (UIMatchRewardPopup or UILevelLeaderboardPopup or UILevelProgressionPopup);

    protected override IEnumerable<string> RewardIds => [rewardData!.RewardId];

    public override void OnCloseButton() => Close();

    /// <summary>A reward that was not collected is offered again on the home page.</summary>
    protected override void Close()
    {
        base.Close();
        // The two ids together are the key under which Init finds the reward, so a reward that
        // lacks either one is not put back.
        if (!IsCollected && rewardData is { LeagueId.Length: > 0, MatchId.Length: > 0 })
            Rewards.AddCupRewardToBeCollected(rewardData.Pair);
    }

    protected override bool Init()
    {
        // Without a navigation manager a pair of empty ids is looked up, and isKnown decides what
        // happens next.
        var data = rewardData = Rewards.GetCupRewardByLeagueAndMatchID(Navigation?.GetSelectedLeagueResultID() ?? ("", ""), out var isKnown);
        container.SetActive(isKnown);
        frame.emblem.SetActive(isKnown);
        if (!isKnown)
            return false;

        var cup = LeaguesManager.GetLeagueConfigInfo(data.League);
        // Second place is a loss only in a one-shot cup. In other cups it keeps the "title_effort"
        // title but gets the season celebration; a missing cup config counts as no loss.
        var isLoss = cup is { IsOneShot: true } && data.Position == Position.Second;
        frame.Celebrate(data.Position is Position.Second or Position.Fourth ? "title_effort" : "title_congrats", isLoss ? Occasion.Nothing : Occasion.Season);
        team.Show(data);
        cupIcon.Show(new LeagueCareerInfo(data.League, data.Division, (int)data.Position + 1, HasWonTrophy: true));
        ShowMessage(data.Position, isLoss, cup?.LeagueTitleId ?? "");
        cupRewardContainers.Show(data.Rewards);
        SetupRewardType(!isLoss);
        return true;
    }

    protected override IEnumerator CollectReward()
    {
        yield return RewardTile.FlyInTurn(cupRewardContainers, DelayBetweenRewards);
        yield return Wait.Seconds(DelayBeforePopupClose);
    }

    /// <summary>
    /// Position.Quarter, for example, takes the second congratulation text with "menu_semifinals"
    /// as a text id to translate. A position with no entry in the switch puts its number plus one
    /// in as plain text. A loss changes only the sentence, and Localize comes last, when the id and
    /// both replacements are set.
    /// </summary>
    void ShowMessage(Position position, bool isLoss, string cupTitleId)
    {
        // A position beyond the fourth names the round that was won.
        var nextRound = position switch
        {
            Position.SemiFinals => "menu_final",
            Position.Quarter => "menu_semifinals",
            Position.RoundOf16 => "menu_quarterfinals",
            _ => null,
        };
        message.SetLocalizationId(isLoss ? "cup_rewards_better_luck" : nextRound is null ? "cup_rewards_congratulations_1" : "cup_rewards_congratulations_2");
        message.GenericTextReplacement(nextRound ?? $"{(int)position + 1}", isLocalID: nextRound is not null);
        message.AddReplacementConfiguration("&", cupTitleId, isLocaleId: true);
        message.Localize();
    }
}
