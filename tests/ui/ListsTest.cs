/*
 * Tests the generic list, which creates row views just for the visible part of its data and reuses
 * them. The constructor builds a 1000 by 1000 list with two registered row types, small rows 50
 * high and large ones 200 high. Tests fill it through Initialize, Reload or the insert methods,
 * step the host so that the rows are laid out, and then inspect the visible rows.
 */
using Gridora.Engine;
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Tests.Ui;

public class ListsTest : UiTest
{
    /// <summary>
    /// The item types carry no data: the list picks the row template by type alone.
    /// </summary>
    sealed class Small : ListItemData;

    sealed class Large : ListItemData;

    sealed class Unknown : ListItemData;

    sealed class Row : UIBaseItem
    {
        /// <summary>
        /// Holds the index from the latest Setup call, which reveals a reused row that was not set
        /// up again for its new item.
        /// </summary>
        public int Shown { get; private set; }

        public override void Setup(IListItemData item, int index) => Shown = index;
    }

    readonly GenericListAdapter list;

    public ListsTest()
    {
        Host.Resize(1080, 1920);
        list = World.Find<CanvasData>()!.elementsContainer.At(0, 0, 1000, 1000).List(10)
            .Rows<Small>(ListParts.Row<Row>("small", 50, (_, _) => { }))
            .Rows<Large>(ListParts.Row<Row>("large", 200, (_, _) => { }));
    }

    /// <summary>
    /// Each fifth item is large, starting with 0, so multiples of five such as 500 are easy to
    /// recognise by their height.
    /// </summary>
    static IListItemData Item(int number) => number % 5 == 0 ? new Large() : new Small();

    [Fact]
    public void Each_row_type_has_its_own_height_and_only_visible_rows_exist()
    {
        list.Initialize(Enumerable.Range(0, 1000).Select(Item));
        Host.Step();
        Assert.Equal([200, 50, 50, 50], list.VisibleRows.Take(4).Select(row => (int)row.Root.Rect.Height));
        // Five rows take at least 400 of the 1000 available, so little more than a dozen fit.
        // Inactive rows are counted as well, to catch views that pile up in reserve.
        Assert.InRange(World.FindAll<Row>(withInactive: true).Count, 10, 40);
        Assert.Equal("item_0", list.VisibleRows[0].Root.Name);
        list.ScrollTo(500);
        Host.Step();
        Assert.Equal((500, 200), (list.VisibleRows[0].ItemIndex, (int)list.VisibleRows[0].Root.Rect.Height));
        Assert.All(list.VisibleRows, row => Assert.Equal(row.ItemIndex, row.Root.Get<Row>()!.Shown));
    }

    [Fact]
    public void Items_are_inserted_at_their_index_and_invalid_indexes_are_ignored()
    {
        list.Initialize([new Small(), new Small()]);
        var (first, last, wrong) = (new Large(), new Large(), new Large());
        list.AddItemsAtStart(first);
        // After the insertion at the start the list holds three items, so index 3 equals the count
        // and is still valid: it appends. Indexes -1 and 9 change nothing, which leaves four.
        list.AddItemAt(3, last);
        list.AddItemAt(-1, wrong);
        list.AddItemAt(9, wrong);
        Assert.Equal([first, last], [list.Data![0], list.Data[3]]);
        Assert.Equal(4, list.Data.Count);
    }

    [Fact]
    public void A_reload_keeps_the_place_or_ends_at_the_last_row_of_a_shorter_list()
    {
        list.Initialize(Enumerable.Range(0, 1000).Select(Item));
        // The extra offset keeps row 501 away from the edge, so the reload must preserve its exact
        // position and not merely the first visible index.
        list.ScrollTo(501, 0.02f);
        Host.Step();
        var before = list.VisibleRow(501)!.Root.Rect.World.Y;
        list.Reload(Enumerable.Range(0, 900).Select(Item));
        Host.Step();
        Assert.Equal(before, list.VisibleRow(501)!.Root.Rect.World.Y, 0.01f);

        // Row 501 no longer exists among 100 items, so the list falls back to its end.
        list.Reload(Enumerable.Range(0, 100).Select(Item));
        Host.Step();
        Assert.Equal(99, list.VisibleRows[^1].ItemIndex);
    }

    [Fact]
    public void An_unregistered_item_type_throws()
    {
        // The error comes from Initialize itself, before any row is laid out.
        var error = Assert.Throws<InvalidOperationException>(() => list.Initialize([new Unknown()]));
        Assert.Equal("Unrecognized model type: Unknown", error.Message);
    }

    [Fact]
    public void Edge_gradients_show_where_the_list_has_more_content()
    {
        (float, float) Shades()
        {
            // The gradients fade, so their alpha is read only after 60 steps.
            Host.Steps(60);
            return (list.topGradient!.Alpha, list.botGradient!.Alpha);
        }

        list.Initialize([new Small()]);
        Assert.Equal((0, 0), Shades());
        list.Initialize(Enumerable.Range(0, 100).Select(Item));
        Assert.Equal((0, 1), Shades());
        // Position runs from 1 at the start of the list to 0 at its end; in the middle there is
        // content on both sides.
        list.Position = 0.5f;
        Assert.Equal((1, 1), Shades());
        list.SetupBotGradientStatus(false);
        // While the gradient logic is skipped, the shades stay as they were. Switching off the
        // bottom one therefore shows only after skipping ends.
        list.SetupSkipGradientsLogic(true);
        Assert.Equal((1, 1), Shades());
        list.SetupSkipGradientsLogic(false);
        Assert.Equal((1, 0), Shades());
        list.SetupBotGradientStatus(true);
        list.Position = 0;
        Assert.Equal((1, 0), Shades());
        list.SetupBotGradientStatus(false);
        list.Position = 0.5f;
        Assert.Equal((1, 0), Shades());
        // A single row would normally give (0, 0), but the skipped logic leaves the earlier (1, 0)
        // in place.
        list.SetupSkipGradientsLogic(true);
        list.Initialize([new Small()]);
        Assert.Equal((1, 0), Shades());
    }

    [Fact]
    public void A_resizable_horizontal_list_derives_its_item_size_from_its_width()
    {
        // The content node is carried over from the old settings, since the list still needs it.
        // The item size is then worked out during Initialize, even with no items.
        list.Settings = new ResizableHorizontalPrefabParams { Content = list.Settings.Content, MaxItemsInOneScreen = 4, Resize = true, Spacing = 10 };
        list.Initialize([]);
        Assert.Equal(210, list.Settings.DefaultSize);
    }

    [Fact]
    public void A_recycled_text_row_returns_to_its_templates_colour()
    {
        list.Rows<ExtraItemData>(ListParts.Row<UIExtraItem>("extra", 50, (row, item) => (item.image = row.Fill().Show(null)).Color = SKColors.Green));
        list.Initialize([new ExtraItemData("", false, SKColors.Red)]);
        // The image is kept from the first row and checked again after the second Initialize, so
        // the test relies on the same view being reused. Without a colour in the data, the
        // template's green has to replace the red.
        var image = list.VisibleRow(0)!.Root.Get<UIExtraItem>()!.image!;
        Assert.Equal(SKColors.Red, image.Color);
        list.Initialize([new ExtraItemData()]);
        Assert.Equal(SKColors.Green, image.Color);
    }
}
