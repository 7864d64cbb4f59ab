/*
 * Draws one picture per product for each of three bundles, nine in all, which
 * DailyRewardsDownloadManager loads when the sheet names their bundle.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>The calendar's art. The "bundleNames" column of its sheet chooses the size of each prize's pile.</summary>
public sealed class DailyRewardsBundles : BundleSource
{
    public const string Name = "dailyRewards";

    static readonly (string Bundle, int Pins, int Width, int Height)[] piles =
        [("daily_small", 1, 292, 224), ("daily_large", 3, 292, 224), ("daily_combo", 5, 306, 172)];

    /// <summary>
    /// ProductId names the picture, and GetSprite looks sprites up by that name, so it must match
    /// the prize's product id; hard_currency, for example, uses the icon gold.
    /// </summary>
    static readonly (string ProductId, string Icon)[] goods = [("energy", "energy"), ("hard_currency", "gold"), ("xp", "experience")];

    public override string Category => Name;

    public override void Fill(BundleBuilder bundles, DateTimeOffset now)
    {
        foreach (var (bundle, pins, width, height) in piles)
            foreach (var (productId, icon) in goods)
                bundles[bundle].AddPicture(productId, new GoodsPicture(icon, pins), width, height);
    }
}
