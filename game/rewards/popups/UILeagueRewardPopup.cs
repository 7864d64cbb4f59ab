/*
 * Shows how a league season ended for the club and pays out its reward. Init takes the next league
 * reward from the rewards manager, and the two divisions in it decide the title, colours, medals
 * and celebration through ShowDivisions. ShowGoods fills up to two tiles, the prize and the season
 * bonus, and CollectReward later flies whichever of them it left visible.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>The club's final place in its league, its next division and the reward. Closing the popup also collects.</summary>
public sealed class UILeagueRewardPopup : UIRewardBasePopup
{
    const float DelayBetweenRewards = 0.3f;
    const float DelayBeforePopupClose = 1.5f;

    public Node container = null!;
    public TeamBadge team = new();
    public LocalizedRichText description1 = null!;
    public LocalizedRichText description2 = null!;
    public LocalizedRichText resultText = null!;
    public Image prevDivisionItem = null!;
    public Image arrowItem = null!;
    public Image newDivisionItem = null!;
    public Node newDivisionRays = null!;
    public RewardTile reward = null!;
    public RewardTile seasonBonus = null!;

    LeagueRewardData? rewardData;

    /// <summary>
    /// Needs a finished Init, which sets rewardData.
    /// </summary>
    protected override IEnumerable<string> RewardIds => [rewardData!.RewardId];

    protected override float? WaitTime => 3;

    public override void OnCloseButton() => Signal_OnCollectButton();

    protected override bool Init()
    {
        var data = rewardData = Rewards.GetNextLeagueRewards();
        // An empty league id means that there is no reward to show.
        var isKnown = data.LeagueId.Length > 0;
        container.SetActive(isKnown);
        frame.emblem.SetActive(isKnown);
        if (!isKnown)
            return false;

        // A larger number is a lower division: from 3 to 4 is a relegation, from 3 to 2 a
        // promotion. Staying in the division is not a relegation, so it gets the congratulations.
        var isRelegation = data.FromDiv < data.ToDiv;
        frame.Celebrate(isRelegation ? "title_kicked" : "division_reward_congratulations", isRelegation ? Occasion.Nothing : Occasion.Season);
        team.Show(data);
        description1.GenericTextReplacement($"{data.Position}");
        // The sentence marks its highlighted part with # and @, which become the opening and
        // closing colour tags. Its text id comes from the layout.
        description1.AddReplacementConfiguration("#", "<color=#FFC945ff>");
        description1.AddReplacementConfiguration("@", "</color>");
        description1.Localize();
        ShowDivisions(data.FromDiv, data.ToDiv);
        ShowGoods(data);
        SetupRewardType(!isRelegation);
        return true;
    }

    protected override IEnumerator CollectReward()
    {
        if (reward.Node.ActiveSelf)
            reward.Fly();
        // The short delay separates two flights, so it is skipped when there is no bonus. With a
        // bonus the routine takes 0.3 + 1.5 = 1.8 seconds, otherwise 1.5.
        if (seasonBonus.Node.ActiveSelf)
        {
            yield return Wait.Seconds(DelayBetweenRewards);
            seasonBonus.Fly();
        }

        yield return Wait.Seconds(DelayBeforePopupClose);
    }

    /// <summary>
    /// Relegation is red, retention yellow and promotion green, for both the result text and the
    /// arrow.
    /// </summary>
    void ShowDivisions(int from, int to)
    {
        var (isRetain, isRelegation) = (from == to, from < to);
        var colour = isRelegation ? Palette.Red.Light : isRetain ? Palette.Yellow.Light : Palette.Green.Light;
        description2.SetLocalizationId(isRetain ? "division_result_description_3" : "division_result_description_2");
        resultText.SetLocalizationId(isRelegation ? "division_result_relegated" : isRetain ? "division_result_retain" : "division_result_promoted");
        resultText.GenericTextReplacement(GrammaticalUtils.ConvertToRomanFormula(to));
        resultText.GetTMP().Color = arrowItem.Color = colour;
        // When the division is retained, the old medal and the arrow disappear with their parent
        // nodes and the new medal stands alone.
        prevDivisionItem.Node.Parent!.SetActive(!isRetain);
        arrowItem.Node.Parent!.SetActive(!isRetain);
        prevDivisionItem.Sprite = new Medal(from, PinScheme.Silver);
        newDivisionItem.Sprite = new Medal(to, isRelegation ? PinScheme.Attack : PinScheme.Gold);
        // After a relegation the new medal shrinks to 196, the size of the old one, and loses its
        // rays; otherwise it fills its 284 cell.
        newDivisionItem.Rect.SizeDelta = new(isRelegation ? 196 : 284);
        newDivisionRays.SetActive(!isRelegation);
    }

    void ShowGoods(LeagueRewardData data)
    {
        // Both tiles start hidden, so an early return leaves no tile visible from an earlier
        // showing.
        reward.Node.SetActive(false);
        seasonBonus.Node.SetActive(false);
        if (data.Rewards is not [var first, ..])
            return;
        reward.Show(first.ProductId, first.Amount);
        // The first line is the prize for the place, also when the bonus is of the same product.
        var bonusProduct = Managers.Get<DivisionsManager>()?.GetDivisionData(data.ToDiv - 1).SeasonBonusType;
        // Skipping the first line keeps the prize from being taken for the bonus. If the lines are
        // 50 and 20 of the same bonus product, the first tile shows 50 and the second 20. A bonus
        // that is absent or zero leaves the second tile hidden.
        if (data.Rewards.Skip(1).FirstOrDefault(line => line.ProductId == bonusProduct && line.Amount > 0) is not { Amount: > 0 } bonus)
            return;
        seasonBonus.Show(bonus.ProductId, bonus.Amount);
        seasonBonus.caption!.SetLocalizationId("division_reward_season_bonus");
    }
}
