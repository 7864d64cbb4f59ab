/*
 * Tests how buttons respond to simulated pointers: clicks, cancelled presses, hit areas, press
 * animation and hover. The constructor puts a large and a small button on the canvas, and their
 * listeners write to a shared list that the tests compare. The test framework makes a new instance
 * for each case, so the list starts empty.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Ui;

public class ButtonTest : UiTest
{
    readonly List<string> clicks = [];
    readonly UIButtonWrapper first;
    readonly UIButtonWrapper second;

    public ButtonTest()
    {
        var page = World.Find<CanvasData>()!.elementsContainer;
        first = page.Button(ButtonKind.Go, "menu_yes", 100, 600, 300, 104);
        second = page.IconButton(ButtonKind.Quiet, "back", 500, 600, 40);
        first.AddListener(() => clicks.Add("first"));
        second.AddListener(() => clicks.Add("second"));
    }

    [Theory]
    [InlineData(0.15f, "first")]
    [InlineData(0.25f, "first second")]
    public void A_click_right_after_a_click_on_another_button_is_ignored(float between, string expected)
    {
        // The program has run for long.
        Host.Platform.Advance(TimeSpan.FromDays(100).TotalSeconds);
        // After 100 days the clock stands at 8,640,000 s, where a float can no longer hold
        // fractions of a second. Gaps of 0.15 and 0.25 would be lost if click times were kept that
        // way.
        Host.Down(first.Node, 0);
        Host.Up(first.Rect.ScreenCentre, 0);
        // The second press uses another pointer and begins before the gap is over; its release is
        // what makes the click.
        Host.Down(second.Node, 1);
        // Two frames of 1/60 s are taken off, so 0.15 becomes about 0.117 and 0.25 about 0.217.
        Host.Step(between - 2 / 60f);
        Host.Up(second.Rect.ScreenCentre, 1);
        Assert.Equal(expected, string.Join(' ', clicks));
    }

    [Fact]
    public void Moving_off_the_button_cancels_the_click()
    {
        Host.Down(first.Node);
        Host.Move(first.Rect.ScreenCentre + new System.Numerics.Vector2(0, 150));
        // Coming back before the release does not revive the press.
        Host.Move(first.Rect.ScreenCentre);
        Host.Up(first.Rect.ScreenCentre);
        Assert.Empty(clicks);
    }

    [Fact]
    public void A_small_button_has_an_enlarged_hit_area()
    {
        // The button is 40 wide, so it reaches 20 from its centre; this tap lands 40 away on both
        // axes. ScaleFactor turns layout units into screen units.
        Host.Tap(second.Rect.ScreenCentre + new System.Numerics.Vector2(40, -40) * Screen.ScaleFactor);
        Assert.Equal(["second"], clicks);
    }

    [Theory]
    [InlineData(true, true, "first")]
    [InlineData(true, false, "")]
    [InlineData(false, true, "other")]
    public void A_click_on_a_row_goes_to_its_shown_button(bool isShown, bool isInteractable, string expected)
    {
        var row = World.Find<CanvasData>()!.elementsContainer.At(0, 900, 1000, 100);
        var own = row.Button(ButtonKind.Ok, "menu_yes", 780, 15, 200, 70).CoversRow(row);
        own.AddListener(() => clicks.Add("first"));
        row.Button(ButtonKind.Ok, "menu_no", 560, 15, 200, 70).CoversRow(row).AddListener(() => clicks.Add("other"));
        own.Node.SetActive(isShown);
        own.Interactable = isInteractable;
        Host.Step();
        // The row's centre is at x 500, left of both buttons, which start at 560 and 780. A
        // disabled button that is shown still takes the tap, so it does not fall through to the
        // other one; a hidden button gives way.
        Host.Tap(row.Rect.ScreenCentre);
        Assert.Equal(expected, string.Join(' ', clicks));
    }

    [Fact]
    public void The_content_moves_down_while_pressed_and_springs_back()
    {
        var content = first.look!.content!.Rect;
        var rest = content.Position.Y;
        Host.Down(first.Node);
        Host.Steps(6);
        Assert.Equal(rest - 8, content.Position.Y, 0.01f);
        Host.Up(first.Rect.ScreenCentre);
        Host.Steps(4);
        // After the release the content first rises above its resting place, then settles on
        // exactly that value, hence no tolerance below.
        Assert.True(content.Position.Y > rest);
        Host.Steps(6);
        Assert.Equal(rest, content.Position.Y);
    }

    [Fact]
    public void The_mouse_causes_a_hover_state_and_a_touch_does_not()
    {
        // Pointer 1 acts as a touch here, while the moves below, given no pointer number, act as
        // the mouse.
        Host.Tap(first.Node, 1);
        Assert.Equal(ButtonState.Idle, State());
        Host.Steps(10);
        Host.Move(first.Rect.ScreenCentre);
        Assert.Equal(ButtonState.Hovered, State());
        Host.Move(second.Rect.ScreenCentre);
        Assert.Equal(ButtonState.Idle, State());

        ButtonState State() => ((ButtonFace)first.buttonBg!.Sprite!.Picture).State;
    }

    [Fact]
    public void A_disabled_button_ignores_taps()
    {
        first.Interactable = false;
        Host.Tap(first.Node);
        Assert.Empty(clicks);
    }
}
