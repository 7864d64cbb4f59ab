using System.Diagnostics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Ui;

namespace Gridora.Tests.Bench;

/// <summary>Auto-attack at 540 x 960, drawn by the processor, with triples, flying goods and a moving field.</summary>
static class PlayScreenBenchmarks
{
    const float Frame = 1 / 60f;

    static readonly (string Cards, (string, uint)[] Rewards)[] spins =
    [
        ("progression gold gift", [("progression", 20), ("xp", 20)]),
        ("progression progression progression", [("progression", 200), ("xp", 100)]),
        ("energy_1 energy_1 defence", [("progression", 20), ("energy", 10)]),
        ("experience_1 attack experience_1", [("progression", 20), ("xp", 120)]),
        ("gold gold gold", [("progression", 40), ("hard_currency", 10)]),
    ];

    public static Benchmark[] All { get; } =
    [
        new("99th percentile of a minute's frames of auto-attack, in ms", 16.66, SlowFrame),
        new("memory after 2,000 spins, relative to 200", 1.05, MemoryGrowth),
    ];

    /// <summary>The same minute is played three times and each frame counts with its best time, which removes other programs' load.</summary>
    static double SlowFrame()
    {
        var best = Enumerable.Repeat(double.MaxValue, 60 * 60).ToArray();
        for (var run = 0; run < 3; run++)
            AutoAttack(Frame, (frame, _, milliseconds) =>
            {
                best[frame] = Math.Min(best[frame], milliseconds);
                return frame + 1 < best.Length;
            });
        return best.Order().ElementAt(best.Length * 99 / 100);
    }

    static double MemoryGrowth()
    {
        static long Memory()
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
            return Environment.WorkingSet;
        }

        long early = 0, late = 0;
        AutoAttack(Time.MaxDelta, (_, spun, _) =>
        {
            if (spun == 200 && early == 0)
                early = Memory();
            if (spun == 2000)
                late = Memory();
            return late == 0;
        });
        return (double)late / early;
    }

    /// <summary>Plays for as long as the callback, given the frame's number, the spins so far and the frame's time, returns true.</summary>
    static void AutoAttack(float frameSeconds, Func<int, int, double, bool> afterFrame)
    {
        using var host = new HeadlessHost(540, 960, CoreHooks.Register);
        UiHost.Start(host);
        var page = FakePlayScreen.Open(secondsLeft: 86_400);
        host.Steps(30);

        var spun = 0;
        page.attackButton.OnClick = () =>
        {
            if (page.IsSlotsFlowActive)
                return;
            var (cards, rewards) = spins[spun++ % spins.Length];
            FakePlayScreen.Reply(cards, rewards);
        };
        page.attackButton.CurrentStatus = UIAttackButton.Status.AutoActivated;

        var framesPerGain = (int)(3 / frameSeconds);
        for (var (frame, goesOn) = (0, true); goesOn; frame++)
        {
            var began = Stopwatch.GetTimestamp();
            if (frame % framesPerGain == 0)
                FakePlayScreen.Gain(FakePlayScreen.Other, frame / framesPerGain % 2 == 0 ? "Tilda" : "Yuri", 55);
            host.Step(frameSeconds);
            goesOn = afterFrame(frame, spun, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
    }
}
