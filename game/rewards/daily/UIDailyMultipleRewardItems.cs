/*
 * Fills up to three prize slots for one day and picks a gold frame by state. The base tile calls
 * SetupPrizes before it sets the state, because only the slots activated here get a look and are
 * paid out.
 */
using Gridora.Core;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>The last day, with up to three prizes: gold first and energy last. An exclusive day keeps its amounts secret.</summary>
public sealed class UIDailyMultipleRewardItems : UIDailyRewardTile
{
    static readonly Plate gold = Plate.GoldPass with
    {
        Face = new(Palette.Rgb(0x7E5A1C), Palette.Rgb(0x4A320E)), Border = new(6, Palette.Yellow.Neutral),
    };

    static readonly Plate claimable = gold with { Outline = new(8, Palette.Green.Light), Glow = new(0, 20, Palette.Green.Light.Fade(0.45f)) };
    static readonly Plate countdown = gold with { Outline = new(4, Palette.Green.Light) };

    protected override void SetupPrizes(GR_DailyRewardsStatus status, GR_DailyRewardConfigData row)
    {
        // The sort is stable, so prizes of equal rank keep their configured order.
        var rewards = row.Rewards.OrderBy(reward => reward.Id.ConvertToProduct() switch { Product.HardCurrency => 0, Product.Energy => 2, _ => 1 }).ToList();
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].Node.SetActive(i < rewards.Count);
            // Hides only the number; the picture still shows.
            slots[i].tfQuantity.Node.SetActive(!row.IsExclusive);
            if (i < rewards.Count)
                slots[i].Setup(rewards[i], status, row.BundleNames.ElementAtOrDefault(i) ?? "", row.IsCombo.ElementAtOrDefault(i));
        }
    }

    /// <summary>
    /// Claimable wins over the countdown, which only the next day's tile asks for.
    /// </summary>
    protected override void ShowFrame(bool hasCountdown) => frame.Sprite = State == RewardType.Claimable ? claimable : hasCountdown ? countdown : gold;
}
