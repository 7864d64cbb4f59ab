/*
 * Measures scrolling in three ways: against the same list drawn by DirectPage, with many rows
 * against few, and by the memory that a frame allocates. Each measurement gets a page of its own
 * from WithPage.
 */
namespace Gridora.Tests.Bench;

/// <summary>Measures the cost of scrolling a page.</summary>
static class DrawingBenchmarks
{
    static readonly Match[] few = MatchRow.Matches(100), many = MatchRow.Matches(10_000);

    public static Benchmark[] All { get; } =
    [
        new("frame of a scrolled page, relative to drawing without the engine", 1.25, () => WithPage(AgainstByHand)),
        new("scrolling 10,000 rows, relative to 100 rows", 1.05, () =>
            WithPage(page => Stopwatches.Ratio(() => Scroll(page, many), () => Scroll(page, few)))),
        new("bytes allocated per scrolled frame", 1024, () => WithPage(Allocated)),
    ];

    static double WithPage(Func<Page, double> measure)
    {
        using var page = new Page();
        return measure(page);
    }

    static double AgainstByHand(Page page)
    {
        page.Fill(few);
        using var direct = new DirectPage(few);
        var places = new List<(int Row, float Below)>();
        // Records the top row and its offset during one scroll, so that the direct drawing repeats
        // the same positions. The offset changes sign because DirectPage counts downwards.
        page.Scroll(() => places.Add((page.List.VisibleRows[0].ItemIndex, -page.List.VisibleRows[0].Root.Rect.OffsetMax.Y)));
        return Stopwatches.Ratio(() => page.Scroll(), () =>
        {
            foreach (var (row, below) in places)
                direct.Scroll(row, below);
        });
    }

    /// <summary>
    /// Filling is part of the measured work, so a list whose setup grows with its row count would
    /// also fail the comparison.
    /// </summary>
    static void Scroll(Page page, Match[] matches)
    {
        page.Fill(matches);
        page.Scroll();
    }

    static double Allocated(Page page)
    {
        const int frames = 3000;
        page.List.Initialize(many);
        // These frames are not counted; they let caches and reused rows settle before the
        // measurement.
        for (var i = 0; i < frames; i++)
            page.Scroll(Page.Speed);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < frames; i++)
            page.Scroll(Page.Speed);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / frames;
    }
}
