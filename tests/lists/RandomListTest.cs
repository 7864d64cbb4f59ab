/*
 * Plays 4000 random steps against the list and keeps a parallel item list that must be edited
 * exactly as the list's data is, because rows are matched by index. The expected scroll offset is
 * worked out for each step: inserts and removals should leave it alone, jumps get it from
 * CheckPoint, and wheel turns have their distance tested in Turn. Each path ends in Check, which
 * recomputes content size, scroll position and visible rows from the item lengths.
 */
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Lists;

/// <summary>Applies random changes and, after each, compares the list with a naive model that lays out every row.</summary>
public class RandomListTest : EngineTest
{
    /// <summary>
    /// Equals the height of TestList's row template. The model counts this length for an item that
    /// no row has displayed yet.
    /// </summary>
    const float Guess = 100;
    const float Gap = 7;
    const float Edge = 30;

    readonly TestList list = TestList.Make();
    /// <summary>
    /// The fixed seed repeats the same sequence on each run, so a failing step can be reproduced.
    /// </summary>
    readonly Random random = new(5);
    List<TestItem> items = [];
    int made;

    [Fact]
    public void Random_changes_show_the_same_rows_at_the_same_positions_as_a_full_layout()
    {
        list.Settings.Padding = new Margins(0, Edge, 0, Edge);
        list.Settings.Spacing = Gap;
        list.Elastic = false;
        items = [.. Enumerable.Range(0, 60).Select(_ => New())];
        list.Fill(items);
        Check(0);
        for (var step = 0; step < 4000; step++)
        {
            // Read before the change. The offset counts from the top of the content, so rows
            // inserted above the view push the visible ones down instead of moving the offset.
            var place = Place();
            switch (random.Next(6))
            {
                case 0:
                    var index = random.Next(items.Count + 1);
                    TestItem[] more = [.. Enumerable.Range(0, random.Next(1, 4)).Select(_ => New())];
                    items.InsertRange(index, more);
                    list.Data.Insert(index, more);
                    Check(place);
                    break;
                case 1 when items.Count > 0:
                    var first = random.Next(items.Count);
                    // Cuts the count at the end of the list: with 3 items and first = 2, a draw of
                    // 4 removes 1.
                    var count = Math.Min(random.Next(1, 5), items.Count - first);
                    items.RemoveRange(first, count);
                    list.Data.Remove(first, count);
                    Check(place);
                    break;
                case 2 when items.Count > 0:
                    var changed = list.VisibleRows[random.Next(list.VisibleRows.Count)];
                    // Only the item changes here; its row keeps the old height until Refresh binds
                    // it again. The centre must then be aligned using the new length.
                    items[changed.ItemIndex].Length = random.Next(20, 400);
                    list.ScrollTo(changed.ItemIndex, 0.5f, 0.5f);
                    list.Refresh();
                    CheckPoint(changed.ItemIndex, 0.5f, 0.5f);
                    break;
                case 3 when items.Count > 0:
                    var target = random.Next(items.Count);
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

    /// <summary>Scrolls the wheel. Rows that stay visible must move by exactly that distance, whatever the size of the new rows.</summary>
    void Turn(int notches)
    {
        var before = list.VisibleRows.ToDictionary(r => r.ItemIndex, r => list.TopOf(r.ItemIndex));
        var wanted = Place() - notches * 120;
        // Decided before the wheel turns, because newly shown rows replace their guessed lengths
        // and change Content. Near an end the move is cut short, so the exact distance cannot be
        // expected.
        var reachesEnd = wanted < 0 || wanted > Content - 1000;
        Host.Wheel(Screen.Pixels / 2, notches);
        Check(Place());
        if (reachesEnd)
            return;
        foreach (var (index, top) in before)
            if (list.VisibleRow(index) is not null)
                Assert.Equal(top + notches * 120, list.TopOf(index), 0.01f);
    }

    TestItem New() => new($"item {made++}", random.Next(20, 400));

    float LengthOf(TestItem item) => item.Seen ? item.Length : Guess;

    /// <summary>
    /// With a seen item of 50 followed by an unseen one, Start(2) is 30 + 57 + 107 = 194.
    /// </summary>
    float Start(int index) => Edge + items.Take(index).Sum(l => LengthOf(l) + Gap);

    float Content => items.Count == 0 ? 0 : Start(items.Count) - Gap + Edge;

    /// <summary>The scroll offset, derived from the first visible row.</summary>
    float Place() => list.VisibleRows.Count == 0 ? 0 : Start(list.VisibleRows[0].ItemIndex) - list.TopOf(list.VisibleRows[0].ItemIndex);

    /// <summary>Checks that a point of a row is aligned with a point of the viewport. At either end the padding is included.</summary>
    void CheckPoint(int index, float offset, float pivot)
    {
        var place = Start(index) + LengthOf(items[index]) * pivot - 1000 * offset;
        // A first row aligned with the top gives 30, which becomes 0; a last row aligned with the
        // bottom moves on by 30.
        Check(place == Edge ? 0 : Math.Abs(place + 1000 + Edge - Content) < 0.01f ? place + Edge : place);
    }

    void Check(float place)
    {
        var end = Math.Max(0, Content - 1000);
        place = Math.Clamp(place, 0, end);
        Assert.Equal(Content, list.ContentSize, 0.01f);
        // Position runs from 1 at the top to 0 at the bottom, and is 1 when nothing can scroll.
        Assert.Equal(end == 0 ? 1 : 1 - place / end, list.Position, 0.001f);
        var shown = new List<(string, int)>();
        for (var i = 0; i < items.Count; i++)
            if (Start(i) < place + 1000 && Start(i) + LengthOf(items[i]) > place)
                shown.Add((items[i].Name, (int)MathF.Round(Start(i) - place)));
        Assert.Equal(shown, list.VisibleRows.Select(r => (r.Root.Name, (int)MathF.Round(list.TopOf(r.ItemIndex)))));
        Assert.All(list.VisibleRows, r => Assert.Equal(items[r.ItemIndex].Length, r.Root.Rect.Height));
    }
}
