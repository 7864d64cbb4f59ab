using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>The shop's carousel of offers.</summary>
public sealed class UIShopOfferSection : UIOfferSection
{
    static UIShopOfferSection() => Statics.OnReset(() => FirstPromoBannerToShow = "");

    /// <summary>Part of the name of the banner to open on. It stays set until such a banner is found.</summary>
    public static string FirstPromoBannerToShow { get; set; } = "";

    public void SelectFirstShownPromoBanner()
    {
        if (FirstPromoBannerToShow.Length == 0
            || cyclicTableComponent.GetOrderedLayoutsToShow().FindIndex(visual => visual.Name.Contains(FirstPromoBannerToShow)) is not (>= 0 and var index))
            return;
        badgeScrollerController.SetScrollActualItemIdx(index);
        FirstPromoBannerToShow = "";
    }
}
