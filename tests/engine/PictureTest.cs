/*
 * Checks what a canvas draws and what the pointer hits: order, masks, cached pictures, redrawn
 * areas and the layout of rectangles. Tests change nodes under the page, step the host so that the
 * change is drawn, and then read pixels with At. Two units of measure meet here: At takes canvas
 * units from the centre, Input.Hits takes window pixels. In the default window of 540 by 960 one
 * pixel is two units.
 */
using System.Numerics;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Engine;

public class PictureTest : PageTest
{
    [Fact]
    public void A_canvas_with_its_own_order_is_drawn_and_hit_above_later_siblings()
    {
        var high = Square(Page, "high", SKColors.Red);
        var canvas = high.Node.Add<Canvas>();
        (canvas.OwnOrder, canvas.Order) = (true, 5);
        // Squares are 100 units wide, so this one spans -20 to 80 and the red one -50 to 50. Both
        // cover x = 20, which is 10 pixels from the centre.
        var later = Square(Page, "later", SKColors.Blue, 30, 0);
        Host.Step();
        Assert.Equal(SKColors.Red, At(20, 0));
        Assert.Equal([high, later], Input.Hits(Screen.Pixels / 2 + new Vector2(10, 0)));

        canvas.OwnOrder = false;
        Host.Step();
        Assert.Equal(SKColors.Blue, At(20, 0));

        // A disabled canvas hides its whole node. At -40 only the red square could be seen, so
        // black proves that it is gone.
        canvas.Enabled = false;
        Host.Step();
        Assert.Equal(SKColors.Black, At(-40, 0));
        Assert.Equal([later], Input.Hits(Screen.Pixels / 2 + new Vector2(10, 0)));
    }

    [Fact]
    public void A_mask_clips_drawing_and_hit_testing_including_rotated_children()
    {
        var window = Page.Child("window");
        window.Rect.Size = new Vector2(100, 100);
        window.Add<Mask>();
        var wide = Square(window, "wide", SKColors.Red);
        wide.Rect.Size = new Vector2(400, 40);
        Host.Step();
        // The mask ends 50 units from the centre and the image 200, so 40 is red and 80 is
        // clipped.
        Assert.Equal((SKColors.Red, SKColors.Black), (At(40, 0), At(80, 0)));
        // 40 pixels are 80 units: inside the image but outside the mask.
        Assert.Empty(Input.Hits(Screen.Pixels / 2 + new Vector2(40, 0)));

        wide.Rect.Rotation = new Vector3(0, 0, 90);
        Host.Step();
        // The turned bar reaches 20 units sideways, so x = 40 is now empty. Upwards it reaches
        // 200, but the mask still cuts it at 50.
        Assert.Equal((SKColors.Black, SKColors.Red, SKColors.Black), (At(40, 0), At(0, 40), At(0, 80)));
    }

    sealed record CachedPicture(SKColor Colour) : Picture
    {
        public override void Draw(SKCanvas canvas, SKSize size) => canvas.Clear(Colour);
    }

    [Fact]
    public void A_picture_hidden_during_a_window_resize_is_drawn_again()
    {
        var hidden = Square(Page, "hidden", default);
        hidden.Sprite = new CachedPicture(SKColors.Red);
        Square(Page, "other", default, 200, 0).Sprite = new CachedPicture(SKColors.Blue);
        Host.Step();
        // Hidden through both resizes, so it misses the change to the other size and the return to
        // the first one.
        hidden.Node.SetActive(false);
        Host.Resize(1080, 1920);
        Host.Resize(540, 960);
        hidden.Node.SetActive(true);
        Host.Step();
        Assert.Equal((SKColors.Red, SKColors.Blue), (At(0, 0), At(200, 0)));
    }

    /// <summary>
    /// Records compare by value, so a new picture with the same list and id equals the earlier one
    /// and can use what was cached for it.
    /// </summary>
    sealed record CountedPicture(List<int> Draws, int Id) : Picture
    {
        public override void Draw(SKCanvas canvas, SKSize size) => Draws.Add(Id);
    }

    [Fact]
    public void Backgrounds_of_a_very_wide_window_stay_cached()
    {
        Host.Resize(2560, 480);
        List<int> draws = [];
        var ground = Square(Page, "ground", default);
        ground.Rect.Stretch();
        foreach (var id in (int[])[1, 2, 3, 1, 2, 3])
        {
            ground.Sprite = new CountedPicture(draws, id);
            Host.Step();
        }

        // Six frames show a picture, but the second round of ids draws nothing anew.
        Assert.Equal([1, 2, 3], draws);
    }

    /// <summary>
    /// Two ways to stop covering the centre: half transparent in place, or opaque but moved by 400
    /// units, so that it spans 200 to 600.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0)]
    [InlineData(1, 400)]
    public void A_background_that_stops_being_opaque_leaves_no_old_pixels(float alpha, float x)
    {
        var ground = Square(Page, "ground", default);
        ground.Sprite = new CachedPicture(SKColors.Red);
        ground.Rect.Size = new Vector2(400);
        Host.Step();
        ground.Node.Add<Group>().Alpha = alpha;
        ground.Rect.Position = new Vector2(x, 0);
        Host.Step();
        // Half of 255 over black is about 128, and after the move red is 0. Old pixels below would
        // push the value above 129.
        Assert.InRange(At(0, 0).Red, 0, 129);
    }

    [Fact]
    public void Only_changed_areas_are_redrawn_and_a_static_screen_is_not_redrawn()
    {
        var counting = Page.Child("counting").Add<Counting>();
        // Far from the other square, so changes over there do not touch its area.
        counting.Rect.Position = new Vector2(-300, 0);
        var other = Square(Page, "other", SKColors.Red, 300, 0);
        Host.Steps(5);
        Assert.Equal(1, counting.Times);

        other.Rect.Position = new Vector2(300, 200);
        Host.Step();
        Assert.Equal((SKColors.Black, SKColors.Red), (At(300, 0), At(300, 200)));
        other.Node.Destroy();
        Host.Step();
        Assert.Equal(SKColors.Black, At(300, 200));
        // Moving and destroying the other square repainted its old and new places without painting
        // this one again.
        Assert.Equal(1, counting.Times);

        Page.Get<Group>();
        // The transparency of the page applies to all its children, so even the unchanged one must
        // be painted again.
        Page.Add<Group>().Alpha = 0.5f;
        Host.Step();
        Assert.Equal(2, counting.Times);
    }

    sealed class Counting : Graphic
    {
        public int Times { get; private set; }

        protected override void Paint(SKCanvas canvas, SKSize size, float alpha) => Times++;
    }

    [Fact]
    public void Rectangles_follow_their_parents_and_can_keep_their_position_when_reparented()
    {
        var box = Page.Child("box");
        box.Rect.AnchorMin = new Vector2(0, 0.5f);
        box.Rect.AnchorMax = Vector2.One;
        box.Rect.OffsetMin = new Vector2(10, 20);
        box.Rect.OffsetMax = new Vector2(-30, -40);
        // The page is 1080 by 1920 units. The width is 1080 - 10 - 30 = 1040; the anchors span the
        // upper half, so the height is 960 - 20 - 40 = 900.
        Assert.Equal(new Vector2(1040, 900), box.Rect.Size);

        var child = box.Child("child");
        child.Rect.Position = new Vector2(100, 0);
        var place = child.Rect.ScreenCentre;
        child.SetParent(Page, keepPlace: true);
        Assert.Equal(place, child.Rect.ScreenCentre);
        child.SetParent(null, keepPlace: true);
        Assert.Equal(place, child.Rect.ScreenCentre);
        Assert.Null(child.Parent);
        Assert.Equal(new Vector2(100, 100), child.Rect.Size);

        Host.Resize(600, 800);
        // The height stays 1920 units, so 800 pixels make 2.4 units each, and 600 pixels become
        // 1440. The box then is 1440 - 40 = 1400 wide.
        Assert.Equal(new Vector2(1440, 1920), Screen.Size);
        Assert.Equal(new Vector2(1400, 900), box.Rect.Size);
        Assert.Equal(5, new Vector2(0, Screen.ToWorld(new Vector2(0, 800)).Y).Y, 3);
    }
}
