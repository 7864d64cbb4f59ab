/*
 * Supplies sample screens of the daily rewards page for a middle day, the last day and a page
 * without art. Before a page is shown, ShowDay feeds the manager a state as if the server had
 * answered, and then hands over the bundles if art is wanted.
 */
using Gridora.Bundles;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Tests.Ui;

namespace Gridora.Tests.Rewards;

public sealed class DailyRewardsSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples =>
    [
        ScreenSample.Page<UIDailyRewardsPage>(() => ShowDay(3, withArt: true)),
        ScreenSample.Page<UIDailyRewardsPage>(() => ShowDay(7, withArt: true), "LastDay"),
        ScreenSample.Page<UIDailyRewardsPage>(() => ShowDay(1, withArt: false), "WithoutArt"),
    ];

    static void ShowDay(uint step, bool withArt)
    {
        var manager = Managers.Get<GR_DailyRewardsManager>()!.Manager;
        // The prizes come from the client's own set 1, so the state always agrees with the
        // configuration.
        var prizes = manager.ConfigDataDict[1].SelectMany(day => day.Rewards)
            .Select(prize => new DailyRewardState.Types.Prize { Step = (uint)prize.Step, ProductId = prize.Id, Quantity = (ulong)prize.Quantity });
        manager.ReceiveDailyRewardsStateResponse(new() { Set = 1, Step = step, Prizes = { prizes } });
        if (!withArt)
            return;
        var folder = Path.Combine(Files.Data, "Android_" + DailyRewardsBundles.Name);
        Start.Features.BundlePacker.Pack(folder, default);
        // Days can share a bundle, so each name is delivered once.
        foreach (var name in manager.ConfigDataDict[1].SelectMany(day => day.BundleNames).Distinct())
            DailyRewardsDownloadManager.Get()!.OnRequestedBundleLoaded(name, new ContentBundleLoadedData(Bundle.Open(Path.Combine(folder, name))!.LoadAll()));
    }
}
