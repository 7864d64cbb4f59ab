/*
 * Checks how presses, drags and clicks find their handlers. The constructor builds a draggable
 * list with a pressable button in its middle, whose label is what the pointer hits. Tests send
 * input through the host, mostly at the centre of the window, and the components log the calls
 * they get in a static list. The expected lists therefore show both which node was chosen and in
 * what order press, release, drag and click arrive.
 */
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Tests.Engine;

public class PointerTest : EngineTest
{
    sealed class Pressable : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick, IPointerCursor
    {
        public bool ShowsHand { get; set; } = true;

        public void OnPointerDown(PointerEvent pointer) => seen.Add("down");

        public void OnPointerUp(PointerEvent pointer) => seen.Add("up");

        public void OnPointerExit(PointerEvent pointer) => seen.Add("exit");

        public void OnPointerClick(PointerEvent pointer) => seen.Add("click");
    }

    sealed class Draggable : Component, IDrag
    {
        /// <summary>
        /// Only the begin and the end of a drag are logged, so the expected lists do not depend on
        /// how many moves lie between them.
        /// </summary>
        public void OnBeginDrag(PointerEvent pointer) => seen.Add("begin drag");

        public void OnDrag(PointerEvent pointer) { }

        public void OnEndDrag(PointerEvent pointer) => seen.Add("end drag");
    }

    static readonly List<string> seen = [];
    readonly Node list = Node.Make("list");
    readonly Node button;

    public PointerTest()
    {
        // The list is static and outlives the instance that xUnit makes for each test.
        seen.Clear();
        list.Rect.Size = new Vector2(1000, 1000);
        list.Add<Canvas>();
        list.Add<Image>();
        list.Add<Draggable>();
        button = list.Child("button");
        button.Add<Pressable>();
        // The button has no image of its own. The pointer hits the label, and the events must
        // climb from there to the button.
        button.Child("label").Add<Image>();
        Host.Step();
    }

    [Fact]
    public void A_click_bubbles_to_the_nearest_handler()
    {
        Host.Tap(button.Find("label")!);
        Assert.Equal(["down", "up", "click"], seen);
    }

    [Fact]
    public void The_cursor_is_a_hand_only_over_what_can_be_clicked()
    {
        Assert.True(IsHandAt(0));
        // 200 pixels to the side is off the label but still over the list, which can be dragged
        // but not clicked.
        Assert.False(IsHandAt(200));
        Assert.True(IsHandAt(0));

        button.Get<Pressable>()!.ShowsHand = false;
        // The pointer stays still here: the cursor must follow the changed property without a new
        // move, within ten frames.
        for (var i = 0; i < 10; i++)
            Host.Step();
        Assert.False(Host.Platform.HandCursor);

        bool IsHandAt(float x)
        {
            Host.Move(Screen.Pixels / 2 + new Vector2(x, 0));
            Host.Step();
            return Host.Platform.HandCursor;
        }
    }

    [Fact]
    public void A_press_that_becomes_a_drag_of_the_list_is_not_a_click()
    {
        var middle = Screen.Pixels / 2;
        // 15 pixels are enough for a drag, while the 9 further down still count as a click. The
        // button gets its "up" before the drag begins, so it does not stay pressed.
        Host.Drag(middle, middle + new Vector2(0, 15));
        Assert.Equal(["down", "up", "begin drag", "end drag"], seen);

        seen.Clear();
        Host.Drag(middle, middle + new Vector2(0, 9));
        Assert.Equal(["down", "up", "click"], seen);
    }

    /// <summary>Handles both press and drag for all its children, as a map does.</summary>
    sealed class Map : Component, IPointerDown, IDrag
    {
        public void OnPointerDown(PointerEvent pointer) { }

        public void OnDrag(PointerEvent pointer) { }
    }

    sealed class Pin : Component, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer) => seen.Add("pin");
    }

    [Fact]
    public void Dragging_a_node_that_also_handles_the_press_does_not_click_its_children()
    {
        // The press and the drag go to the same node here, so no change of handler cancels the
        // click of the pin; it must be dropped all the same.
        var map = list.Child("map");
        map.Add<Map>();
        map.Child("pin").Add<Image>().Node.Add<Pin>();
        var middle = Screen.Pixels / 2;
        Host.Drag(middle, middle + new Vector2(0, 15));
        Assert.Empty(seen);
        Host.Tap(middle);
        Assert.Equal(["pin"], seen);
    }

    /// <summary>
    /// The values are the seconds between the clicks, whether they pass without a frame, the pixels
    /// between them, and the result. A second click after 0.4 s and 5 pixels aside is ignored; 15
    /// pixels or 0.6 s make it a new one. Two seconds without a frame do not, as the popup has not
    /// been shown yet.
    /// </summary>
    [Theory]
    [InlineData(0.4f, false, 5, "")]
    [InlineData(0.4f, false, 15, "pin")]
    [InlineData(0.6f, false, 5, "pin")]
    [InlineData(2, true, 5, "")]
    public void The_second_click_of_a_double_click_does_not_reach_what_the_first_one_brought(float after, bool inOneFrame, float aside, string expected)
    {
        // The program has run for long, and the hand trembles.
        Host.Platform.Advance(TimeSpan.FromDays(100).TotalSeconds);
        var middle = Screen.Pixels / 2;
        // Moves 9 pixels during the press, which is still a click and ends at the middle.
        Host.Drag(middle - new Vector2(9, 0), middle);
        // Stands for something that the first click opened right under the pointer.
        var popup = list.Child("popup").Add<Image>().Node;
        popup.Add<Pin>();
        seen.Clear();
        // Either the clock jumps with no frame between, or frames run at 60 a second: 24 for 0.4
        // s, 36 for 0.6 s.
        if (inOneFrame)
            Host.Platform.Advance(after);
        else
            Host.Steps((int)(after * 60));
        Host.Tap(middle + new Vector2(aside, 0));
        Assert.Equal(expected, string.Join(' ', seen));
    }

    [Fact]
    public void Both_clicks_of_a_double_click_count_for_one_control()
    {
        Host.Tap(Screen.Pixels / 2);
        Host.Tap(Screen.Pixels / 2);
        // Nothing new has appeared under the pointer, so the second click is not held back.
        Assert.Equal(["down", "up", "click", "down", "up", "click"], seen);
    }

    [Fact]
    public void Each_finger_clicks_independently_unless_multitouch_is_off()
    {
        var second = list.Child("second");
        second.Rect.Position = new Vector2(300, 0);
        second.Add<Image>();
        second.Add<Pin>();
        Host.Down(button.Find("label")!, id: 1);
        Host.Tap(second, id: 2);
        Host.Up(Screen.Pixels / 2, id: 1);
        // The second finger clicks while the first is still down, and neither ends the press of
        // the other.
        Assert.Equal(["down", "pin", "up", "click"], seen);

        seen.Clear();
        Input.MultiTouch = false;
        Host.Down(button.Find("label")!, id: 1);
        Host.Tap(second, id: 2);
        Host.Up(Screen.Pixels / 2, id: 1);
        // With multitouch off, the tap of the second finger leaves no trace while the first one is
        // down.
        Assert.Equal(["down", "up", "click"], seen);
    }

    [Fact]
    public void No_events_reach_a_non_interactable_group_or_a_node_hidden_during_the_press()
    {
        var group = list.Add<Group>();
        group.Interactable = false;
        Host.Tap(button.Find("label")!);
        Assert.Empty(seen);

        group.Interactable = true;
        Host.Down(Screen.Pixels / 2);
        // Hidden for one frame and shown again before the release: the press is lost for good, so
        // neither "up" nor "click" follows.
        button.SetActive(false);
        Host.Step();
        button.SetActive(true);
        Host.Up(Screen.Pixels / 2);
        Assert.Equal(["down"], seen);
    }

    [Fact]
    public void A_press_ends_when_the_window_is_minimised()
    {
        var middle = Screen.Pixels / 2;
        Host.Down(middle);
        Host.Pause();
        Host.Resume();
        Host.Move(middle + new Vector2(0, 50));
        // Pausing releases the button without a click. The move of 50 pixels afterwards begins no
        // drag, because no press is left.
        Assert.Equal(["down", "up"], seen);
    }

    [Fact]
    public void Tapping_a_covered_node_throws_and_names_the_covering_node()
    {
        // Added after the button, so it lies above it. A tap meant for the button must fail loudly
        // instead of landing on the cover.
        var cover = list.Child("cover").Add<Image>();
        var fault = Assert.Throws<InvalidOperationException>(() => Host.Tap(button));
        Assert.Contains(cover.Node.Path, fault.Message);
    }
}
