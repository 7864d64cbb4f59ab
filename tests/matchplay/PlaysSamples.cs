using Gridora.MatchPlay;
using Gridora.Tests.Ui;

namespace Gridora.Tests.MatchPlay;

sealed class PlaysSamples : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples => [ScreenSample.Page<UIActionsPage>(FollowLiveMatch)];

    public static void FollowLiveMatch()
    {
        HomeRowSamples.Fill();
        FakePlays.Follow("day 7", FakePlays.Match());
    }
}
