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
        if (names.Length > 0)
        {
            using var display = new Session.VirtualDisplay();
            foreach (var n in names)
                StartUp.Seconds(display, n.Split());
            var all = names.Select(_ => (new List<double>(), new List<double>())).ToArray();
            for (var i = 0; i < 20; i++)
                for (var j = 0; j < names.Length; j++)
                {
                    all[j].Item1.Add(StartUp.Seconds(display, names[j].Split()));
                    all[j].Item2.Add(StartUp.Cpu);
                }
            for (var j = 0; j < names.Length; j++)
            {
                all[j].Item1.Sort();
                all[j].Item2.Sort();
                Console.WriteLine($"{names[j]}: min {all[j].Item1[0]:0.000} 25% {all[j].Item1[5]:0.000} median {all[j].Item1[10]:0.000}; cpu min {all[j].Item2[0]:0.000} median {all[j].Item2[10]:0.000}");
            }
            return 0;
        }
        foreach (var count in new[] { 10000 })
        {
            using var page = new Page(count);
            page.List.ScrollTo(20);
            for (var i = 0; i < 400; i++)
                Scroll(page, i);
            var times = new List<double>();
            var a = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < 8000; i++)
            {
                var t = Stopwatch.GetTimestamp();
                Scroll(page, i);
                times.Add(Stopwatch.GetElapsedTime(t).TotalMilliseconds);
            }
            a = GC.GetAllocatedBytesForCurrentThread() - a;
            times.Sort();
            Console.WriteLine($"{count}: {times[4000]:0.00} ms, 10% {times[800]:0.00}, alloc {a / 800}");
        }
        foreach (var (w, h) in new (int,int)[0])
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
