using System.Diagnostics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Tests.Bench;
using Gridora.Tests.Ui;

namespace Gridora.Tests.MatchPlay;

/// <summary>A throw at 540 x 960, drawn by the processor, from the tap to the arrival of the experience.</summary>
static class MinigameBenchmarks
{
    public static Benchmark[] All { get; } = [new("99th percentile of the frames of a throw, in ms", 1000 / 60.0, SlowFrame)];

    /// <summary>Each frame counts with its best time of three runs, which removes other programs' load.</summary>
    static double SlowFrame()
    {
        var best = Enumerable.Repeat(double.MaxValue, 5 * 60).ToArray();
        for (var run = 0; run < 3; run++)
        {
            using var host = new HeadlessHost(540, 960, CoreHooks.Register);
            UiHost.Start(host);
            FakePlayScreen.Open();
            FakeMinigames.WinThrow(scores: true);
            var screen = FakeMinigames.Open<UiChooseAndTapHandler>();
            host.Steps(90);
            screen.allTargets[1].fieldButton.OnClickInvoke();
            for (var frame = 0; frame < best.Length; frame++)
            {
                var began = Stopwatch.GetTimestamp();
                host.Step(1 / 60f);
                best[frame] = Math.Min(best[frame], Stopwatch.GetElapsedTime(began).TotalMilliseconds);
            }
        }

        return best.Order().ElementAt(best.Length * 99 / 100);
    }
}
