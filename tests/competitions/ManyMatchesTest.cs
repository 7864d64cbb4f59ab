/*
 * Guards the home page's match list against work that grows with its data. The same measurement
 * runs with 5 and then with 200 matches, and both must show equally many rows, while the bytes
 * allocated per frame may grow by half at most. Measure replaces the fake data, checks that the
 * list has taken it over, and counts.
 */
using Gridora.Competitions;
using Gridora.Home;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

public class ManyMatchesTest : UiTest
{
    const int Frames = 120;

    /// <summary>Timing is unreliable on a busy machine, so this measures row count and allocations, which correlate with it.</summary>
    [Fact]
    public void Hundreds_of_matches_cost_no_more_per_frame_than_a_few()
    {
        FakeSeason.Session(FakeSeason.Own);
        UIWrapper.OpenPage<UIMainPage>();
        var few = Measure(matches: 5, leagues: 5);
        var many = Measure(matches: 200, leagues: 50);
        Assert.Equal(few.Rows, many.Rows);
        Assert.InRange(many.Bytes, 0, few.Bytes * 1.5);
    }

    (int Rows, double Bytes) Measure(int matches, int leagues)
    {
        FakeSeason.Leagues(Enumerable.Range(0, leagues).Select(number => FakeSeason.LeagueOf($"main_league_{number}")));
        FakeServer.Matches(Enumerable.Range(0, matches).Select(number => FakeSeason.Match($"match {number}", number * 60 - 30)));
        var list = ((UIMainPage)UIWrapper.CurrentPage!).osa;
        Assert.Equal(matches, list.Data!.OfType<MatchData>().Count());
        // These 120 frames stay outside the count, so that building rows for the new data does not
        // raise the average.
        Host.Steps(Frames);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.Steps(Frames);
        return (list.VisibleRows.Count, (double)(GC.GetAllocatedBytesForCurrentThread() - before) / Frames);
    }
}
