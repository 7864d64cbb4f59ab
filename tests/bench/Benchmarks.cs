using System.Diagnostics;

namespace Gridora.Tests.Bench;

static class Benchmarks
{
    static void Scroll(Page page, int i)
    {
        page.List.Velocity = new(0, i / 200 % 2 == 0 ? 3000 : -3000);
        page.Host.Step();
    }

    public static int Run(string[] names)
    {
        foreach (var count in new[] { 100, 10000 })
        {
            using var page = new Page(count);
            page.List.ScrollTo(20);
            for (var i = 0; i < 400; i++)
                Scroll(page, i);
            var times = new List<double>();
            var a = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 800; i++)
            {
                var t = Stopwatch.GetTimestamp();
                Scroll(page, i);
                times.Add(Stopwatch.GetElapsedTime(t).TotalMilliseconds);
            }
            a = GC.GetAllocatedBytesForCurrentThread() - a;
            times.Sort();
            Console.WriteLine($"{count}: {times[400]:0.00} ms, 10% {times[80]:0.00}, alloc {a / 800}");
        }
        foreach (var (w, h) in new[] { (540, 960), (1080, 1920) })
        {
            using var page = new Page(1000, w, h);
            using var direct = new DirectPage(MatchRow.Matches(1000), new(w, h));
            page.List.ScrollTo(20);
            page.Host.Step();
            direct.DrawAll();
            var times = new List<double>();
            var times2 = new List<double>();
            for (var i = 0; i < 1000; i++)
            {
                var t = Stopwatch.GetTimestamp();
                Scroll(page, i);
                times.Add(Stopwatch.GetElapsedTime(t).TotalMilliseconds);
                var first = page.List.VisibleRows[0];
                t = Stopwatch.GetTimestamp();
                direct.Scroll(first.ItemIndex, -first.Root.Rect.OffsetMax.Y);
                times2.Add(Stopwatch.GetElapsedTime(t).TotalMilliseconds);
            }
            times.Sort();
            times2.Sort();
            Console.WriteLine($"{w}: {times[500]:0.00} ms, 10% {times[100]:0.00}, rows {page.List.VisibleRows.Count} direct: {times2[500]:0.00} ms, 10% {times2[100]:0.00}");
            page.Host.Shot($"/tmp/bench-{w}.png");
            using var image = direct.Shot();
            using var data = image.Encode();
            File.WriteAllBytes($"/tmp/direct-{w}.png", data.ToArray());
        }
        return 0;
    }
}
