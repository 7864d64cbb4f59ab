using Gridora.Analytics;
using Gridora.Config;
using Gridora.Core;

namespace Gridora.SeasonPass;

/// <summary>An offer of the gold pass that lists the totals of the gold track.</summary>
public sealed class UISeasonGoldPassPopup : UISeasonOfferPopup
{
    /// <summary>In the order of <see cref="SeasonParts.GoldProducts"/>.</summary>
    public LocalizedRichText[] prizeTexts = [];

    protected override void OnShowStart()
    {
        base.OnShowStart();
        if (buy.Interactable)
            GR_Analytics.Instance?.OnSeasonPassImpression("SeasonGoldPassPopup");
        var totals = Season.GetStackedSPPrizes(PrizeType.PREMIUM1);
        foreach (var (text, product) in prizeTexts.Zip(SeasonParts.GoldProducts))
            text.Text = "+" + GrammaticalUtils.ConvertToThousandsShortenFormula((decimal)totals.GetValueOrDefault(product), 10, decimalFormatting: true);
    }
}
