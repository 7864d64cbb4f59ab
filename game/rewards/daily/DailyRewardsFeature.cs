/*
 * Supplies the calendar's bundles and adds its manager, with the art downloader on a child node.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>The daily calendar. The home feature opens it.</summary>
public sealed class DailyRewardsFeature : Feature
{
    public override IEnumerable<BundleSource> BundleSources => [new DailyRewardsBundles()];

    protected override void AddObjects(Node node)
    {
        node.Add<GR_DailyRewardsManager>();
        // The identifier is the same constant as the bundle source's Category.
        node.Child("art").Add<DailyRewardsDownloadManager>(art => art.identifierName = DailyRewardsBundles.Name);
    }
}
