using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Lists;

/// <summary>Compares the list with a naive one that lays out every row, after every kind of change in any order.</summary>
public class RandomListTest : EngineTest
{
    const float Guess = 100;
    const float Gap = 7;
    const float Edge = 30;

    readonly TestList list = TestList.Make();
    readonly Random random = new(5);
    List<Line> lines = [];
    int made;

    [Fact]
    public void Any_series_of_changes_shows_the_same_rows_at_the_same_places_as_laying_out_all_of_them()
    {
        list.Settings.Padding = new Margins(0, Edge, 0, Edge);
        list.Settings.Spacing = Gap;
        list.Elastic = false;
        lines = [.. Enumerable.Range(0, 60).Select(_ => New())];
        list.Fill(lines);
        Check(0);
        for (var step = 0; step < 4000; step++)
        {
            var place = Place();
            switch (random.Next(6))
            {
                case 0:
                    var index = random.Next(lines.Count + 1);
                    Line[] more = [.. Enumerable.Range(0, random.Next(1, 4)).Select(_ => New())];
                    lines.InsertRange(index, more);
                    list.Data.Insert(index, more);
                    Check(place);
                    break;
                case 1 when lines.Count > 0:
                    var first = random.Next(lines.Count);
                    var count = Math.Min(random.Next(1, 5), lines.Count - first);
                    lines.RemoveRange(first, count);
                    list.Data.Remove(first, count);
                    Check(place);
                    break;
                case 2 when lines.Count > 0:
                    var changed = list.VisibleRows[random.Next(list.VisibleRows.Count)];
                    lines[changed.ItemIndex].Length = random.Next(20, 400);
                    list.ScrollTo(changed.ItemIndex, 0.5f, 0.5f);
                    list.Refresh();
                    CheckPoint(changed.ItemIndex, 0.5f, 0.5f);
                    break;
                case 3 when lines.Count > 0:
                    var target = random.Next(lines.Count);
                    var (offset, pivot) = (random.Next(5) / 4f, random.Next(5) / 4f);
                    list.ScrollTo(target, offset, pivot);
                    CheckPoint(target, offset, pivot);
                    break;
                default:
                    Turn(random.Next(-6, 7));
                    break;
            }
        }
    }

    /// <summary>Turns the wheel: what stays in sight moves by just that way, whatever the rows that come measure.</summary>
    void Turn(int notches)
    {
        var before = list.VisibleRows.ToDictionary(r => r.ItemIndex, r => list.TopOf(r.ItemIndex));
        var wanted = Place() - notches * 120;
        var reachesEnd = wanted < 0 || wanted > Content - 1000;
        Host.Wheel(Screen.Pixels / 2, notches);
        Check(Place());
        if (reachesEnd)
            return;
        foreach (var (index, top) in before)
            if (list.VisibleRow(index) is not null)
                Assert.Equal(top + notches * 120, list.TopOf(index), 0.01f);
    }

    Line New() => new($"line {made++}", random.Next(20, 400));

    float LengthOf(Line line) => line.Seen ? line.Length : Guess;

    float Start(int index) => Edge + lines.Take(index).Sum(l => LengthOf(l) + Gap);

    float Content => lines.Count == 0 ? 0 : Start(lines.Count) - Gap + Edge;

    /// <summary>Where the list's view is, told from its first row.</summary>
    float Place() => list.VisibleRows.Count == 0 ? 0 : Start(list.VisibleRows[0].ItemIndex) - list.TopOf(list.VisibleRows[0].ItemIndex);

    /// <summary>The list has put a point of a row at a point of its viewport. The outermost edges come with their padding.</summary>
    void CheckPoint(int index, float offset, float pivot)
    {
        var place = Start(index) + LengthOf(lines[index]) * pivot - 1000 * offset;
        Check(place == Edge ? 0 : Math.Abs(place + 1000 + Edge - Content) < 0.01f ? place + Edge : place);
    }

    void Check(float place)
    {
        var end = Math.Max(0, Content - 1000);
        place = Math.Clamp(place, 0, end);
        Assert.Equal(Content, list.ContentSize, 0.01f);
        Assert.Equal(end == 0 ? 1 : 1 - place / end, list.Position, 0.001f);
        var shown = new List<(string, int)>();
        for (var i = 0; i < lines.Count; i++)
            if (Start(i) < place + 1000 && Start(i) + LengthOf(lines[i]) > place)
                shown.Add((lines[i].Name, (int)MathF.Round(Start(i) - place)));
        Assert.Equal(shown, list.VisibleRows.Select(r => (r.Root.Name, (int)MathF.Round(list.TopOf(r.ItemIndex)))));
        Assert.All(list.VisibleRows, r => Assert.Equal(lines[r.ItemIndex].Length, r.Root.Rect.Height));
    }
}
