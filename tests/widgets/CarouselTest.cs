/*
 * Tests the paged carousel and two other scrolling widgets by touching the screen and reading
 * where things come to rest. Show fills the container, hands it to the carousel and lets it
 * settle, after which Drag or a tap moves it and FromMiddle tells how far a page is from the
 * centre. Touches are in window pixels, which are two canvas units each, so distances are
 * converted between the two. Neighbouring pages lie 828 units apart, the number behind several
 * expected values.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Widgets;

public class CarouselTest : UiTest
{
    readonly Node page;
    readonly Node container;
    readonly UIListScroller carousel;

    public CarouselTest()
    {
        page = Node.Make("page");
        page.Rect.Size = Screen.Size;
        page.Add<Canvas>(c => (c.OwnOrder, c.Order) = (true, 1000));
        container = page.Child("container");
        carousel = page.Carousel(0, 600, 1080, 500, pageWidth: 800);
    }

    UIScrollerController Controller => carousel.scrollerController;

    /// <summary>
    /// The pages must be in the container before InitScroller takes them over. The sixty steps let
    /// the first page come to rest.
    /// </summary>
    void Show(int pages, int first = 0)
    {
        for (var i = 0; i < pages; i++)
            container.Picture(Plate.Slab, 0, 0, 800, 500, $"Page {i}").Node.Label("", Styles.Hero.Centred(), 100, 150, 600).Text = $"{i + 1}";
        carousel.InitScroller(container, first);
        Host.Steps(60);
    }

    /// <summary>Drags by that many canvas units in a fifth of a second. The window is half the size of the page.</summary>
    void Drag(float way, bool stopsFirst = false)
    {
        Host.Down(new Vector2(270, 550));
        // Twelve moves of way / 24 add up to way / 2 pixels, which is way in canvas units. For
        // -300 each move is -12.5 pixels, and the finger ends at 120.
        for (var i = 1; i <= 12; i++)
            Host.Move(new Vector2(270 + way / 24 * i, 550));
        // Holding still for sixty steps uses up the speed, so the release is no flick.
        Host.Steps(stopsFirst ? 60 : 0);
        Host.Up(new Vector2(270 + way / 2, 550));
    }

    /// <summary>The page's horizontal offset from the centre, in canvas units.</summary>
    float FromMiddle(int index) => (Controller.Items[index].Rect.ScreenCentre.X - 270) * 2;

    /// <summary>
    /// Half the distance between pages is 414. A stopped drag of 300 falls back to page 1 and one
    /// of 500 goes on to page 2, while a flick of 300 is enough to change the page either way.
    /// </summary>
    [Theory]
    [InlineData(-300, true, 1)]
    [InlineData(-500, true, 2)]
    [InlineData(-300, false, 2)]
    [InlineData(300, false, 0)]
    public void On_release_it_snaps_to_the_nearest_page_or_follows_a_flick(float way, bool stopsFirst, int shown)
    {
        Show(4, first: 1);
        Assert.Equal(0, FromMiddle(1), 1f);
        Drag(way, stopsFirst);
        Host.Steps(240);
        Assert.Equal((shown, false), (Controller.GetActualItemIdx, Controller.IsMoving));
        Assert.Equal(0, FromMiddle(shown), 1f);
    }

    [Fact]
    public void It_can_not_be_dragged_far_beyond_its_ends()
    {
        Show(3);
        Host.Down(new Vector2(100, 550));
        // The finger travels 430 pixels, or 860 units, but the first page may follow by no more
        // than 0.45 of a page distance, about 373.
        for (var x = 100; x < 540; x += 10)
            Host.Move(new Vector2(x, 550));
        Assert.InRange(FromMiddle(0), 100, 0.45f * 828 + 1);
    }

    [Fact]
    public void Arrows_change_the_page_and_dots_mark_the_current_one()
    {
        Show(3);
        Assert.Equal((false, true), (carousel.btScrollLeft.Node.Active, carousel.btScrollRight.Node.Active));
        Host.Tap(carousel.btScrollRight.Node);
        Host.Steps(90);
        Host.Tap(carousel.btScrollRight.Node);
        Host.Steps(90);
        Assert.Equal((2, true, false), (Controller.GetActualItemIdx, carousel.btScrollLeft.Node.Active, carousel.btScrollRight.Node.Active));
        // At the last page there is no next one, and -1 is no page, so neither call starts a
        // movement.
        Controller.GoToNext();
        Controller.GoToIdx(-1);
        Assert.False(Controller.IsMoving);
        Assert.Equal([false, false, true], carousel.Node.AllBelow<UIDotItem>().Select(d => d.IsFilled));

        carousel.ClearScroller();
        // Clearing the carousel must leave the pages themselves in the container.
        Assert.Equal(3, container.Children.Count);
    }

    [Fact]
    public void A_single_page_has_no_arrows_or_dots_and_does_not_move()
    {
        Show(1);
        Assert.Equal((false, false, false), (carousel.btScrollLeft.Node.Active, carousel.btScrollRight.Node.Active, carousel.dotsContainer!.Active));
        Drag(-400);
        // Checked right after the release, with no steps in which the page could have snapped
        // back.
        Assert.Equal(0, FromMiddle(0), 1f);
    }

    [Fact]
    public void Side_pages_are_smaller_and_closer()
    {
        // Must be set before Show lays the pages out. At 0.8 a page of 800 is 160 narrower, so it
        // moves 80 closer to keep the gap: 828 - 80 = 748.
        Controller.itemsScaleOut = 0.8f;
        Show(3, first: 1);
        Assert.Equal((1, 0.8f), (Controller.Items[1].Rect.Scale.X, MathF.Round(Controller.Items[0].Rect.Scale.X, 3)));
        Assert.Equal(-828 + 80, FromMiddle(0), 1f);
    }

    [Fact]
    public void A_drag_that_an_inner_list_cannot_scroll_moves_the_outer_one()
    {
        var outer = page.At(0, 0, 1080, 500);
        var row = outer.At(0, 0, 3000, 500);
        outer.Add<ScrollView>(s => (s.Content, s.Vertical) = (row, false));
        var inner = row.At(0, 0, 1000, 500);
        var column = inner.At(0, 0, 1000, 2000);
        inner.Add<UINestedScrollRect>(s => (s.Content, s.Horizontal) = (column, false));
        Host.Step();
        var (across, down) = (row.Rect.Position, column.Rect.Position);
        // The inner list scrolls only vertically, so this sideways drag must reach the outer one
        // and leave the column where it was. The second drag goes the other way about.
        Host.Drag(new Vector2(300, 850), new Vector2(200, 850));
        Assert.True(row.Rect.Position.X < across.X - 100);
        Assert.Equal(down, column.Rect.Position);
        Host.Drag(new Vector2(200, 750), new Vector2(200, 850));
        Assert.True(column.Rect.Position.Y > down.Y + 100);
    }

    [Fact]
    public void Items_out_of_view_survive_a_second_layout_and_detached_ones_come_back_in_order()
    {
        Show(5);
        // A copy, because Items changes while pages are detached and restored.
        var pages = Controller.Items.ToList();
        Controller.disactivateItemsOutOfScroll = true;
        Host.Step();
        Assert.False(pages[4].Active);
        Controller.DeattachChild(1);
        // The second layout must count the pages that are inactive out of view: five less the
        // detached one makes four.
        Controller.Init();
        Assert.Equal(4, Controller.Items.Count);
        Controller.RestoreChilds();
        Controller.Init();
        Assert.Equal(pages, Controller.Items);
    }

    [Fact]
    public void The_work_in_progress_band_wraps_around_and_resets_when_disabled()
    {
        var (first, second) = (page.Child("first"), page.Child("second"));
        (first.Rect.Position, second.Rect.Position) = (new(-40, 0), new(-140, 0));
        var band = page.Add<UIWorkInProgressBar>(made => (made.bgImage1, made.bgImage2) = (first, second));
        // In half a second the second image moves 50, from -140 to -90. The first has run past the
        // end and is back at -140.
        Host.Steps(2, 0.25f);
        Assert.Equal((-140, -90), (first.Rect.Position.X, MathF.Round(second.Rect.Position.X)));
        band.Enabled = false;
        Assert.Equal((-40, -140), (first.Rect.Position.X, second.Rect.Position.X));
    }

    [Fact]
    public void Margin_and_item_size_scale_with_the_screen()
    {
        var view = page.At(0, 0, 100, 100);
        var content = view.Fill();
        content.Fill();
        view.Add<ScrollView>(scroll => scroll.Content = content);
        view.Add<UIScrollerController>(made => (made.scrollerContent, made.itemSize, made.itemsMargin, made.autoResizeOnAwake) = (content, 200, 60, true)).Init();
        // The width follows the screen and not the item size of 200 that was set.
        Assert.Equal(Screen.Size.X / 2, content.Rect.Width, 0.01f);
    }
}
