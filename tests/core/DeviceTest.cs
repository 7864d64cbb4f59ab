using System.Drawing;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

public class DeviceTest : CoreTest
{
    [Fact]
    public void The_safe_area_is_the_whole_window_unless_the_device_is_listed()
    {
        var notch = Make<NotchManager>();
        Host.Resize(600, 1200);
        Assert.Equal(new RectangleF(0, 0, 600, 1200), notch.SafeArea);

        notch.Add([new("", new NotchData(NotchPosition.Top, 9)), new("another", new NotchData(NotchPosition.Top, 9))]);
        Assert.Equal((0, 0), (notch.TopMargin, notch.BottomMargin));
        notch.Add([new(Device.Model, new(NotchPosition.Top, 60), new(NotchPosition.Top, 80), new(NotchPosition.Left, 70), new(NotchPosition.Bottom, 40))]);
        Assert.Equal((80, 40, 1080f), (notch.TopMargin, notch.BottomMargin, notch.SafeArea.Height));
        Host.Resize(500, 1000);
        Assert.Equal(880, notch.SafeArea.Height);
    }

    [Fact]
    public void The_reference_frame_rate_changes_only_when_the_average_changes_significantly()
    {
        Assert.Equal(30.33f, FPSAnalyzer.GetAverage([30, 31, 60, 29, 30]), 0.01f);
        Assert.Equal(30, FPSAnalyzer.GetAverage([30, 30, 30, 30]));
        var changes = new List<(float, float)>();
        var analyzer = Make<FPSAnalyzer>(a => a.iterationsBeforeEvaluateChange = 1);
        analyzer.OnFpsChanged = (now, old) => changes.Add((now, old));
        foreach (var fps in new[] { 45, 47, 49 })
            analyzer.AddSample(fps);
        Assert.Equal([(49, 45)], changes);
        Assert.Equal([FpsVariation.Improvent, FpsVariation.Steady], analyzer.GetVariations);
    }

    [Fact]
    public void The_performance_group_follows_the_frame_rate_a_limited_number_of_times()
    {
        Make<VXAsynchPersistenceInitializer>();
        Host.RunReal(() =>
        {
            PlayerPrefWrapper.OnUpdate();
            return PlayerPrefWrapper.IsInitialized;
        });
        PlayerPrefWrapper.SaveSharedInt("device_perf_group", 2);
        var analyzer = Make<FPSAnalyzer>(a => a.iterationsBeforeEvaluateChange = 1);
        var evaluator = Make<DevicePerformanceEvaluator>(e => (e.fpsAnalyzer, e.performanceGroups, e.evaluateAtStart) = (analyzer, 3, true));
        Host.Steps(3);
        analyzer.Enabled = false;

        var groups = new List<int>();
        foreach (var fps in new[] { 60, 20, 60, 20 })
        {
            analyzer.AddSample(fps);
            Host.Steps(45, 0.25f);
            groups.Add(evaluator.GetPerformanceGroup);
        }

        Assert.Equal([3, 2, 2, 2], groups);
        Assert.Equal(2, PlayerPrefWrapper.GetSharedInt("device_perf_group"));
        Assert.Equal(0.5f, evaluator.GetPerformanceMark);
    }
}
