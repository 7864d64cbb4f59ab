using System.Diagnostics;


namespace Gridora.Tests.Bench;

static class Benchmarks
{
    public static int Run(string[] names)
    {
        foreach (var (w, h) in new[] { (540, 960), (1080, 1920) })
        {
            using var page = new Page(1000, w, h);
            page.List.ScrollTo(20);
            page.Host.Step();
            var times = new List<double>();
            for (var i = 0; i < 400; i++)
            {
                page.List.ScrollTo(20, -(i * 7 % 500) / 1500f);
                var t = Stopwatch.GetTimestamp();
                page.Host.Step();
                times.Add(Stopwatch.GetElapsedTime(t).TotalMilliseconds);
            }
            times.Sort();
            Console.WriteLine($"{w}: {times[200]:0.00} ms, 10% {times[40]:0.00}, rows {page.List.VisibleRows.Count}");
            page.Host.Shot($"/tmp/bench-{w}.png");
        }
        Console.WriteLine(SkiaSharp.SKImageInfo.PlatformColorType);
        return 0;
    }
}
