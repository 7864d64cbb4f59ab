using System.Numerics;
using Gridora.Engine;

namespace Gridora.Tests.Engine;

public class PointerTest : EngineTest
{
    sealed class Pressable : Component, IPointerDown, IPointerUp, IPointerExit, IPointerClick
    {
        public void OnPointerDown(PointerEvent pointer) => seen.Add("down");

        public void OnPointerUp(PointerEvent pointer) => seen.Add("up");

        public void OnPointerExit(PointerEvent pointer) => seen.Add("exit");

        public void OnPointerClick(PointerEvent pointer) => seen.Add("click");
    }

    sealed class Draggable : Component, IDrag
    {
        public void OnBeginDrag(PointerEvent pointer) => seen.Add("begin drag");

        public void OnDrag(PointerEvent pointer) { }

        public void OnEndDrag(PointerEvent pointer) => seen.Add("end drag");
    }

    static readonly List<string> seen = [];
    readonly Node list = Node.Make("list");
    readonly Node button;

    public PointerTest()
    {
        seen.Clear();
        list.Rect.Size = new Vector2(1000, 1000);
        list.Add<Canvas>();
        list.Add<Image>();
        list.Add<Draggable>();
        button = list.Child("button");
        button.Add<Pressable>();
        button.Child("label").Add<Image>();
        Host.Step();
    }

    [Fact]
    public void A_click_reaches_the_nearest_handler_above_what_was_hit()
    {
        Host.Tap(button.Find("label")!);
        Assert.Equal(["down", "up", "click"], seen);
    }

    [Fact]
    public void A_press_that_becomes_a_drag_of_the_list_is_no_click()
    {
        var middle = Screen.Pixels / 2;
        Host.Drag(middle, middle + new Vector2(0, 15));
        Assert.Equal(["down", "up", "begin drag", "end drag"], seen);

        seen.Clear();
        Host.Drag(middle, middle + new Vector2(0, 9));
        Assert.Equal(["down", "up", "click"], seen);
    }

    [Fact]
    public void Nothing_answers_below_a_group_that_is_switched_off_or_after_being_hidden()
    {
        var group = list.Add<Group>();
        group.Interactable = false;
        Host.Tap(button.Find("label")!);
        Assert.Empty(seen);

        group.Interactable = true;
        Host.Down(Screen.Pixels / 2);
        button.SetActive(false);
        Host.Step();
        button.SetActive(true);
        Host.Up(Screen.Pixels / 2);
        Assert.Equal(["down"], seen);
    }

    [Fact]
    public void A_press_ends_when_the_window_goes_away()
    {
        var middle = Screen.Pixels / 2;
        Host.Down(middle);
        Host.Pause();
        Host.Resume();
        Host.Move(middle + new Vector2(0, 50));
        Assert.Equal(["down", "up"], seen);
    }

    [Fact]
    public void Tapping_what_lies_behind_something_names_the_cover()
    {
        var cover = list.Child("cover").Add<Image>();
        var fault = Assert.Throws<InvalidOperationException>(() => Host.Tap(button));
        Assert.Contains(cover.Node.Path, fault.Message);
    }
}
