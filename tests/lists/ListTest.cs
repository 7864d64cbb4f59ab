/*
 * Checks the recycling list: inserting and removing items, position, smooth scrolling, reuse of
 * row views and the horizontal direction. Each test fills a TestList, whose viewport is 1000 long,
 * changes its data or simulates input, and compares the visible rows and their places. Position is
 * 1 at the start and 0 at the end, while TopOf measures a row from the top of the viewport.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Lists;

public class ListTest : EngineTest
{
    /// <summary>
    /// In pointer coordinates, of which one covers two layout units here: the horizontal test drags
    /// by 200 and the row moves by about 400.
    /// </summary>
    static readonly Vector2 middle = Screen.Reference / 4;

    readonly TestList list = TestList.Make();

    static TestItem[] Items(int count, string name = "old", float length = 300) =>
        [.. Enumerable.Range(0, count).Select(i => new TestItem($"{name} {i}", length))];

    [Fact]
    public void Items_can_be_inserted_above_and_remeasured_while_the_current_row_keeps_its_position()
    {
        list.Fill(Items(20));
        list.Data.Insert(0, Items(30, "older", 170));
        // The scroll offset is unchanged, so the inserted items are now visible.
        Assert.Equal(("older 0", 0), (list.VisibleRows[0].Root.Name, list.TopOf(0)));

        // The 30 inserted items push the former first item to index 30.
        list.ScrollTo(30);
        Assert.Equal(("old 0", 0), (list.VisibleRow(30)!.Root.Name, list.TopOf(30)));

        // Remeasuring rows does not move the top row.
        list.Data[30].Length = 500;
        list.Data[31].Length = 20;
        // The new lengths are picked up when the list is laid out again, which the changed height
        // causes in the next step.
        list.Rect.Height = 600;
        Host.Step();
        Assert.Equal((0, 500, 20), (list.TopOf(30), list.VisibleRow(30)!.Root.Rect.Height, list.VisibleRow(31)!.Root.Rect.Height));
    }

    [Fact]
    public void Position_is_exactly_1_at_the_start_in_overscroll_and_when_everything_fits()
    {
        var changes = new List<float>();
        list.PositionChanged = changes.Add;
        list.Fill(Items(20));
        Assert.Equal([1], changes);

        Host.Down(middle);
        // The pointer's y axis points up, so these moves pull the content down past its start. The
        // position stays at 1 and PositionChanged is not raised again.
        Host.Move(middle - new Vector2(0, 60));
        Host.Move(middle - new Vector2(0, 100));
        Assert.True(list.TopOf(0) > 0, "pulled down");
        Assert.Equal([1], changes);

        Host.Up(middle - new Vector2(0, 100));
        Host.Steps(60);
        Assert.Equal((0, 1), (list.TopOf(0), list.Position));

        list.ScrollTo(19);
        Assert.Equal(0, list.Position);
        // The last row cannot reach the top, as nothing follows it; the list stops where the row's
        // end meets the viewport's end at 1000.
        Assert.Equal(1000, list.TopOf(19) + 300);
        // Two rows of 300 remain and fit into 1000, so the position returns to 1, and setting it
        // to 0 has no effect.
        list.Data.Remove(2, 18);
        Assert.Equal([1, 0, 1], changes);

        list.Position = 0;
        Assert.Equal(1, list.Position);
    }

    [Fact]
    public void Rows_that_shift_show_their_item_under_its_new_index()
    {
        list.Fill(Items(20));
        var second = list.VisibleRow(1)!;
        list.Data.Insert(1, new TestItem("new", 50));
        // The same view object moves along with its item instead of being filled anew for another
        // one.
        Assert.Same(second, list.VisibleRow(2));
        Assert.Equal(["old 0", "new", "old 1", "old 2", "old 3"], list.VisibleRows.Select(r => r.Root.Name));

        list.Data.RemoveAt(0);
        Assert.Same(second, list.VisibleRow(1));
        // The new first row is 50 long and the others 300, so the fifth starts at 950 and is just
        // visible.
        Assert.Equal([0, 50, 350, 650, 950], list.VisibleRows.Select(r => list.TopOf(r.ItemIndex)));
    }

    [Fact]
    public void A_smooth_scroll_reaches_its_target_despite_underestimated_rows_and_a_press_cancels_it()
    {
        list.Fill(Items(100));
        var ended = 0;
        // Index 100 is one past the last of 100 items, so the scroll is refused.
        Assert.False(list.SmoothScrollTo(100, 0.2f));
        Assert.True(list.SmoothScrollTo(60, 0.2f, 0.5f, 0.5f, done: () => ended++));
        // A scroll is already running, and without replace a second one is refused.
        Assert.False(list.SmoothScrollTo(10, 0.2f));
        Host.Steps(6);
        Assert.InRange(list.VisibleRows[0].ItemIndex, 20, 59);
        Assert.Equal(0, ended);
        Host.Steps(7);
        // Both factors of 0.5 put the row's middle at the viewport's middle: (1000 - 300) / 2 =
        // 350.
        Assert.Equal((350, 1), (list.TopOf(60), ended));

        Assert.True(list.SmoothScrollTo(0, 1));
        Assert.True(list.SmoothScrollTo(0, 1, done: () => ended++, replace: true));
        Host.Steps(10);
        Host.Down(middle);
        var place = list.Position;
        Host.Steps(10);
        // The press stops the list where it is and still calls done, which raises the count to 2.
        Assert.Equal((place, 2), (list.Position, ended));
    }

    [Fact]
    public void A_smooth_scroll_ends_when_its_row_is_removed()
    {
        list.Fill(Items(100));
        var ended = 0;
        list.SmoothScrollTo(99, 0.2f, done: () => ended++);
        Host.Steps(2);
        // Row 99 no longer exists. The scroll must still call done once, so that a caller waiting
        // for it is not left hanging.
        list.Fill(Items(3));
        Host.Steps(20);
        Assert.Equal((1, 0), (ended, list.VisibleRows[0].ItemIndex));
    }

    [Fact]
    public void Ten_thousand_rows_need_no_more_views_than_fit_on_the_screen()
    {
        list.Fill(Items(10000, length: 90));
        for (var i = 0; i < 300; i++)
        {
            // Scrolls forward for 200 steps and back for 100, so that views are recycled at both
            // ends.
            list.Velocity = new Vector2(0, i < 200 ? 20000 : -20000);
            Host.Step();
        }

        Assert.InRange(list.VisibleRows[0].ItemIndex, 100, 9000);
        // Rows of 90 in a viewport of 1000 need 12 or 13 views at a time; the upper limit of 20
        // leaves little room for views that are made but not reused.
        Assert.InRange(list.Made, 12, 20);
        Assert.InRange(list.Content!.Children.Count(c => c.ActiveSelf), 11, 13);
    }

    [Fact]
    public void A_list_can_be_horizontal()
    {
        list.Settings.Horizontal = true;
        list.Settings.Padding = new Margins(10, 20, 30, 40);
        list.Fill([new TestItem("wide", 400), .. Items(20, length: 250)]);
        var second = list.VisibleRow(1)!.Root.Rect;
        // The second row starts after the left padding and the first item, 10 + 400, and its
        // height is 1000 less the paddings 20 and 40.
        Assert.Equal((410, 250, 940, -20), (second.OffsetMin.X, second.Width, second.Height, second.OffsetMax.Y));

        Host.Drag(middle, middle - new Vector2(200, 0));
        Assert.InRange(second.OffsetMin.X, 0, 50);
        // Dragging to the left gives a negative velocity, which the list keeps after the release.
        Assert.InRange(list.Velocity.X, -2100, -1500);
    }
}
