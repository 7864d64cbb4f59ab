using System.Diagnostics;
using Gridora.Engine;
using Gridora.Tests.Bench;

namespace Gridora.Tests.Chat;

/// <summary>Checks that the cost of the chat does not grow with its length.</summary>
static class ChatBenchmarks
{
    const int Frames = 10;
    const int Rounds = 201;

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

    /// <summary>
    /// The ratio of the median times. The chats are measured alternately, so that the machine's load affects both alike. Both end with the
    /// same lines, and filling them is not timed.
    /// </summary>
    static double Ratio(Action<HeadlessHost, int> work)
    {
        using var game = WholeGame.AtHome();
        var host = game.Host;
        var list = ClubChat.Open().listAdapter;
        game.Pass(1);
        FakeChat.Page(FakeChat.Texts(1, 5000));
        var (held, all) = (FakeChat.Manager.LocalChatMessages, FakeChat.Manager.LocalChatMessages.ToList());
        if (all.Count < 5000)
            throw new InvalidOperationException("The chat did not take the lines");
        host.Steps(30);

        var times = new Dictionary<int, List<double>> { [5000] = [], [50] = [] };
        for (var round = 0; round < Rounds; round++)
            foreach (var lines in (int[])(round % 2 == 0 ? [5000, 50] : [50, 5000]))
                times[lines].Add(Time(lines));
        // The median of the rounds' ratios would be biased: the times repeat in a pattern of three, such as 10, 9 and 8 ms, so that even for
        // equal chats it can reach 1.1.
        return Median(times[5000]) / Median(times[50]);

        double Time(int lines)
        {
            held.Clear();
            held.AddRange(all.TakeLast(lines));
            list.Rebuild(held);
            list.Position = 0;
            host.Steps(2);
            var began = Stopwatch.GetTimestamp();
            for (var frame = 0; frame < Frames; frame++)
                work(host, frame);
            return Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        }
    }

    static double Median(List<double> times) => times.Order().ElementAt(times.Count / 2);
}
