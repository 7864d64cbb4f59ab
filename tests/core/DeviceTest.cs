/*
 * Checks what the game derives from the device it runs on: the safe area, the frame rate, the
 * performance group, the real-time clock and the saved service environments. Components are
 * created with Make, which can set their fields, and Host then resizes, steps, pauses or resumes
 * the simulated application. Tests that involve PlayerPrefWrapper create its initializer first or
 * let it finish in real time. Frame rates are fed in by hand through AddSample.
 */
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

        // Entries for other models must leave the margins at 0.
        notch.Add([new("", new NotchData(NotchPosition.Top, 9)), new("another", new NotchData(NotchPosition.Top, 9))]);
        Assert.Equal((0, 0), (notch.TopMargin, notch.BottomMargin));
        notch.internalOverrideData = new() { notchDeviceData = [new(Device.Model, NotchData.Parse("9-Top"))] };
        notch.projectOverrideData = new() { notchDeviceData = [new(Device.Model, NotchData.Parse("65-Top"), NotchData.Parse("70"))] };
        // Initialization runs again after the override tables are assigned. The project table then
        // wins over the internal one, 65 against 9.
        notch.ForceInitialization();
        Assert.Equal((65, "65-Top"), (notch.TopMargin, new NotchData(NotchPosition.Top, 65).ToString()));
        notch.Add([new(Device.Model, new(NotchPosition.Top, 60), new(NotchPosition.Top, 80), new(NotchPosition.Left, 70), new(NotchPosition.Bottom, 40))]);
        // Of the two top notches the 80 counts, and the left one changes neither margin. The
        // height is 1200 - 80 - 40 = 1080.
        Assert.Equal((80, 40, 1080f), (notch.TopMargin, notch.BottomMargin, notch.SafeArea.Height));
        Host.Resize(500, 1000);
        // Margins are pixels and do not scale with the window: 1000 - 120 = 880.
        Assert.Equal(880, notch.SafeArea.Height);
    }

    [Fact]
    public void The_reference_frame_rate_changes_only_when_the_average_changes_significantly()
    {
        // The highest and lowest samples are left out: (30 + 31 + 30) / 3 = 30.33, where a plain
        // mean would give 36.
        Assert.Equal(30.33f, FPSAnalyzer.GetAverage([30, 31, 60, 29, 30]), 0.01f);
        Assert.Equal(30, FPSAnalyzer.GetAverage([30, 30, 30, 30]));
        var changes = new List<(float, float)>();
        var analyzer = Make<FPSAnalyzer>(a => a.iterationsBeforeEvaluateChange = 1);
        analyzer.OnFpsChanged = (now, old) => changes.Add((now, old));
        foreach (var fps in new[] { 45, 47, 49 })
            analyzer.AddSample(fps);
        // Samples are compared with the reference and not with their predecessor. 47 is too close
        // to 45 to replace it, but 49 is far enough away.
        Assert.Equal([(49, 45)], changes);
        Assert.Equal([FpsVariation.Improvent, FpsVariation.Steady], analyzer.GetVariations);

        analyzer.AddSample(48.5f);
        analyzer.Enabled = false;
        analyzer.Enabled = true;
        // Enabling the analyzer again clears the average but keeps the reference of 49.
        Assert.Equal((48, 0f, 49f), (analyzer.GetIntFps, analyzer.GetFpsAvg, analyzer.GetCurrentRefFps));
    }

    [Fact]
    public void The_performance_group_follows_the_frame_rate_a_limited_number_of_times()
    {
        Make<VXAsynchPersistenceInitializer>();
        // The preferences load asynchronously, so this pumps them until they are ready to take the
        // saved group.
        Host.RunReal(() =>
        {
            PlayerPrefWrapper.OnUpdate();
            return PlayerPrefWrapper.IsInitialized;
        });
        PlayerPrefWrapper.SaveSharedInt("device_perf_group", 2);
        var analyzer = Make<FPSAnalyzer>(a => a.iterationsBeforeEvaluateChange = 1);
        var evaluator = Make<DevicePerformanceEvaluator>(e => (e.fpsAnalyzer, e.performanceGroups, e.evaluateAtStart) = (analyzer, 3, true));
        Host.Steps(3);
        // Only the samples added below should count, not the frame rate of the simulated frames.
        analyzer.Enabled = false;

        var groups = new List<int>();
        foreach (var fps in new[] { 60, 20, 60, 20 })
        {
            analyzer.AddSample(fps);
            // Gives the evaluator 45 * 0.25 = 11.25 simulated seconds to react to the sample.
            Host.Steps(45, 0.25f);
            groups.Add(evaluator.GetPerformanceGroup);
        }

        // From the saved group 2, 60 fps leads to 3 and 20 fps back to 2. After that the group no
        // longer moves.
        Assert.Equal([3, 2, 2, 2], groups);
        Assert.Equal(2, PlayerPrefWrapper.GetSharedInt("device_perf_group"));
        Assert.Equal(0.5f, evaluator.GetPerformanceMark);
    }

    /// <summary>
    /// No frame has run when the mark is read, so nothing has been measured yet.
    /// </summary>
    [Fact]
    public void An_early_query_gives_the_best_performance_group() =>
        Assert.Equal(1, Make<DevicePerformanceEvaluator>(e => e.performanceGroups = 3).GetPerformanceMark);

    [Fact]
    public void The_real_time_clock_is_current_in_resume_handlers()
    {
        var times = new List<float>();
        ApplicationEvents.Instance!.Paused += _ => times.Add(Utils.General.NativeRealtimeSinceStartup);
        Host.Pause();
        Host.Step(60);
        Host.Resume();
        // The event is raised for both pausing and resuming, so the second entry is the time seen
        // by the resume handler.
        Assert.Equal(60, times[1] - times[0], 0.1f);
    }

    [Fact]
    public void A_service_environment_is_saved_under_the_service_name()
    {
        var services = Make<ServicesEnvironments>();
        Make<VXAsynchPersistenceInitializer>();
        services.SetEnvironmentForService(ServicesEnvironments.Service.GDPR, ServicesEnvironments.ServiceEnvironment.Development);
        Assert.Equal(ServicesEnvironments.ServiceEnvironment.Development, services.GetEnvironment(ServicesEnvironments.Service.GDPR));
        PlayerPrefWrapper.Shutdown();
        // The key starts with the service name in lower case, and the value is the name of the
        // enum member, so renaming either loses saved settings.
        Assert.Equal(("Development", 3), (PlayerPrefWrapper.GetSharedString("gdpr_ppk_env"), services.GetAllServicesStatus().Count));
    }
}
