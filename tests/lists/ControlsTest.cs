/*
 * Checks toggle, slider and drop-down with simulated input and with changes from code. Each test
 * builds its control on the shared page node, steps the host once so that the layout is in place,
 * and compares the values its listener has put into the changes list.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Tests.Text;

namespace Gridora.Tests.Lists;

public class ControlsTest : EngineTest
{
    /// <summary>
    /// The drop-down creates its rows from this template; each has a picture to tap and a child for
    /// the option's text.
    /// </summary>
    static readonly Template option = Template.Of("option", row =>
    {
        row.Rect.Height = 90;
        row.Add<Image>();
        row.Child("label").Add<Gridora.Engine.Text>();
    });

    readonly Node page = Node.Make("page");
    readonly List<float> changes = [];

    public ControlsTest()
    {
        page.Rect.Size = Screen.Reference;
        // A draw order of its own, 5, gives the drop-down test something definite to exceed.
        page.Add<Canvas>(c => (c.OwnOrder, c.Order) = (true, 5));
    }

    [Fact]
    public void A_toggle_raises_ValueChanged_once_per_change_from_a_click_or_from_code()
    {
        var toggle = page.Child("toggle").Add<Toggle>();
        toggle.Node.Add<Image>();
        toggle.ValueChanged.Add(on => changes.Add(on ? 1 : 0));
        Host.Step();
        Host.Tap(toggle.Node);
        // The tap has already switched the toggle on, so this assignment changes nothing and
        // raises no event. Only the next one adds a 0, and the tap on the disabled toggle adds
        // nothing.
        toggle.Value = true;
        toggle.Value = false;
        toggle.Interactable = false;
        Host.Tap(toggle.Node);
        Assert.Equal([1, 0], changes);
    }

    [Fact]
    public void A_slider_follows_the_pointer_within_its_range_in_whole_steps()
    {
        var slider = page.Child("slider").Add<Slider>();
        slider.Rect.Size = new Vector2(400, 50);
        slider.Node.Add<Image>();
        (slider.Minimum, slider.Maximum, slider.WholeNumbers) = (2, 6, true);
        slider.Fill = slider.Node.Child("fill").Add<Image>();
        slider.ValueChanged.Add(changes.Add);
        Host.Step();
        var middle = Screen.Pixels / 2;
        // The press in the middle of the range 2 to 6 gives 4. The drag ends beyond the right
        // edge, where the value stops at 6, and the fraction in between is rounded to 5.
        Host.Drag(middle, middle + new Vector2(300, 0));
        Assert.Equal([4, 5, 6], changes);
        slider.Maximum = 3;
        // Lowering the maximum pulls the value from 6 to 3, and the fill is (3 - 2) / (3 - 2) = 1.
        Assert.Equal((3, 1), (slider.Value, slider.Fill.Amount));
    }

    [Fact]
    public void A_drop_down_opens_on_top_of_its_screen_and_closes_on_a_tap_outside()
    {
        TextTest.LoadFonts();
        var menu = page.Child("menu").Add<DropDown>();
        menu.Node.Add<Image>();
        menu.Caption = menu.Node.Child("caption").Add<Gridora.Engine.Text>();
        menu.ItemTemplate = option;
        menu.Options = ["low", "middle", "high"];
        menu.ValueChanged.Add(v => changes.Add(v));
        var cover = page.Child("cover");
        cover.Rect.Size = Screen.Reference;
        // Shifted down so that the menu itself can still be tapped while the cover lies over the
        // area where the options open. With order 7 it is above the page, so the tap on an option
        // succeeds only if the options are above both.
        cover.Rect.Position = new Vector2(0, -1920 / 2 - 60);
        cover.Add<Canvas>(c => (c.OwnOrder, c.Order) = (true, 7));
        cover.Add<Image>();
        Host.Step();
        Host.Tap(menu.Node);
        Host.Tap(page.Find("Options/Panel/Content")!.Children[2]);
        Assert.Equal(("high", 2, false), (menu.Caption.Content, menu.Value, menu.IsOpen));

        Host.Tap(menu.Node);
        Assert.True(menu.IsOpen);
        // A tap near the corner, outside the options, closes the list without a choice, so changes
        // still holds just the 2.
        Host.Tap(new Vector2(10, 10));
        Assert.False(menu.IsOpen);
        Assert.Equal([2], changes);
    }
}
