using System.Diagnostics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Bench;
using Gridora.Tests.Ui;

namespace Gridora.Tests.Chat;

/// <summary>Checks that the cost of the chat does not grow with its length.</summary>
static class ChatBenchmarks
{
    const int Frames = 10;
    const int Rounds = 60;

    public static Benchmark[] All { get; } =
    [
        new("frame of a scrolled chat of 5,000 lines, relative to 50 lines", 1.1, () =>
            Ratio((host, frame) => host.Wheel(new(270, 480), frame < Frames / 2 ? 1 : -1))),
        new("adding a line to a chat of 5,000 lines, relative to 50 lines", 1.1, () => Ratio((host, frame) =>
        {
            FakeChat.Live(FakeChat.Said($"new{frame}", 0));
            host.Step();
        })),
    ];

    /// <summary>The ratio of the best times of each frame. Both chats end with the same lines, and filling them is not timed.</summary>
    static double Ratio(Action<HeadlessHost, int> work)
    {
        using var host = new HeadlessHost(before: CoreHooks.Register);
        UiHost.Start(host);
        FakeChat.JoinTeam();
        var list = ClubChat.Open().listAdapter;
        FakeChat.Page(FakeChat.Texts(1, 5000));
        var (held, all) = (FakeChat.Manager.LocalChatMessages, FakeChat.Manager.LocalChatMessages.ToList());
        host.Steps(30);

        var best = new Dictionary<(int Lines, int Frame), double>();
        for (var round = 0; round < Rounds; round++)
        {
            Time(5000);
            Time(50);
        }

        return Total(5000) / Total(50);

        double Total(int lines) => best.Where(time => time.Key.Lines == lines).Sum(time => time.Value);

        void Time(int lines)
        {
            held.Clear();
            held.AddRange(all.TakeLast(lines));
            list.Rebuild(held);
            list.Position = 0;
            host.Steps(2);
            for (var frame = 0; frame < Frames; frame++)
            {
                var began = Stopwatch.GetTimestamp();
                work(host, frame);
                var time = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
                best[(lines, frame)] = Math.Min(time, best.GetValueOrDefault((lines, frame), time));
            }
        }
    }
}
