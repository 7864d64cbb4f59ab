/*
 * Tests a vertical scroll view of 800 by 800 units whose content is 2000 high, so its offset runs
 * from 0 to 1200. The constructor builds this page for each test, and the tests send pointer or
 * wheel input, run frames and read the content's position and the view's velocity. Positions are
 * in canvas units while pointer input is in pixels, which doubles each dragged distance.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Lists;

public class ScrollViewTest : EngineTest
{
    static readonly Vector2 middle = Screen.Reference / 4;

    readonly ScrollView view;
    readonly NodeRect content;

    public ScrollViewTest()
    {
        var page = Node.Make("page");
        page.Add<Canvas>();
        view = Make(page, new Vector2(800, 800), new Vector2(1600, 2000));
        view.Horizontal = false;
        content = view.Content!.Rect;
    }

    static ScrollView Make(Node parent, Vector2 size, Vector2 contentSize)
    {
        var view = parent.Child("view").Add<ScrollView>();
        view.Rect.Size = size;
        view.Content = view.Node.Child("content");
        var rect = view.Content.Rect;
        // Anchors and pivot at the top left make position 0 the top of the content; Y grows as the
        // view scrolls down.
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        rect.Size = contentSize;
        return view;
    }

    [Fact]
    public void A_flick_within_a_single_frame_still_gives_momentum()
    {
        // The moves go straight to the platform with no frame run between them, so the speed has
        // to come from the events themselves.
        Host.Down(middle);
        for (var i = 1; i <= 5; i++)
            Host.Platform.Send(new InputEvent.PointerMove(0, middle.X, middle.Y + 20 * i));
        Host.Up(middle + new Vector2(0, 100));
        // Taken after the release, so only momentum counts towards the distance.
        var place = content.Position.Y;
        Host.Steps(60);
        Assert.InRange(content.Position.Y - place, 100, 1000);
    }

    [Fact]
    public void Content_follows_the_drag_keeps_its_momentum_and_stops_on_a_press()
    {
        Host.Down(middle);
        Host.Move(middle + new Vector2(0, 20));
        // Twenty moves of 5 pixels make 100 pixels, or 200 units.
        for (var i = 1; i <= 20; i++)
            Host.Move(middle + new Vector2(0, 20 + 5 * i));
        // One canvas unit is half a pixel. Movement before the drag starts does not count.
        Assert.Equal(200, content.Position.Y, 0.1f);

        Host.Up(middle + new Vector2(0, 120));
        var speed = view.Velocity.Y;
        Assert.InRange(speed, 500, 600);
        var place = content.Position.Y;
        Host.Steps(60);
        // The factor 0.135 is e to the power of -2, what remains after these 60 frames; the
        // distance below uses 1 - 0.135 = 0.865.
        Assert.Equal(speed * 0.135f, view.Velocity.Y, 1f);
        // The distance is the integral of the exponentially decaying speed.
        Assert.Equal(speed * 0.865f / 2, content.Position.Y - place, 1f);

        // Scrolling must go on while game time stands still.
        Time.Scale = 0;
        place = content.Position.Y;
        Host.Steps(2);
        Assert.True(content.Position.Y > place);
        Host.Down(middle);
        place = content.Position.Y;
        Host.Steps(10);
        Assert.Equal(place, content.Position.Y);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Content_returns_from_overscroll_and_comes_to_rest(bool elastic)
    {
        view.Elastic = elastic;
        Host.Down(middle);
        Host.Move(middle - new Vector2(0, 20));
        Host.Move(middle - new Vector2(0, 220));
        // The 200 pixels after the drag starts would be 400 units past the top. An elastic view
        // gives way only partly, a rigid one not at all.
        Assert.InRange(-content.Position.Y, elastic ? 100 : 0, elastic ? 300 : 0);
        Host.Up(middle - new Vector2(0, 220));
        Host.Steps(60);
        Assert.Equal(0, content.Position.Y, 0.01f);

        // Fast enough to run past the lower end at 1200. The last check has no tolerance, so the
        // view must really stop, not creep.
        view.Velocity = new Vector2(0, 20000);
        Host.Steps(90);
        Assert.Equal(1200, content.Position.Y, 0.01f);
        var rest = content.Position;
        Host.Steps(10);
        Assert.Equal((rest, Vector2.Zero), (content.Position, view.Velocity));
    }

    [Fact]
    public void The_wheel_scrolls_the_view_that_moves_on_its_axis_and_never_overscrolls()
    {
        // A horizontal view nested in the vertical one, with 1000 - 800 = 200 units to scroll.
        var row = Make(view.Content!, new Vector2(800, 800), new Vector2(1000, 800));
        (row.Vertical, row.Rect.Pivot, row.Rect.AnchorMin, row.Rect.AnchorMax) = (false, Vector2.UnitY, Vector2.UnitY, Vector2.UnitY);
        row.Rect.Position = Vector2.Zero;
        Host.Wheel(middle, -2);
        Assert.Equal((240, 0), (content.Position.Y, row.Content!.Rect.Position.X));
        // Five notches of 120 would be 600, but the row stops at its limit of 200. The outer view
        // keeps its 240.
        Host.Wheel(middle, 0, 5);
        Assert.Equal((240, -200), (content.Position.Y, row.Content!.Rect.Position.X));
        Host.Wheel(middle, 9);
        Assert.Equal(0, content.Position.Y);
        // Beside the page.
        Host.Wheel(middle with { X = 5 }, -1);
        Assert.Equal(120, content.Position.Y);
    }
}
