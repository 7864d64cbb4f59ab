using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Tests.Text;

namespace Gridora.Tests.Lists;

public class ControlsTest : EngineTest
{
    static readonly Template option = Template.Of("option", row =>
    {
        row.Rect.Height = 90;
        row.Add<Image>();
        row.Child("label").Add<Gridora.Engine.Text>();
    });

    readonly Node page = Node.Make("page");
    readonly List<float> told = [];

    public ControlsTest()
    {
        page.Rect.Size = Screen.Reference;
        page.Add<Canvas>(c => (c.OwnOrder, c.Order) = (true, 5));
    }

    [Fact]
    public void A_toggle_tells_of_clicks_and_of_changes_by_code_but_never_twice()
    {
        var toggle = page.Child("toggle").Add<Toggle>();
        toggle.Node.Add<Image>();
        toggle.ValueChanged.Add(on => told.Add(on ? 1 : 0));
        Host.Step();
        Host.Tap(toggle.Node);
        toggle.Value = true;
        toggle.Value = false;
        toggle.Interactable = false;
        Host.Tap(toggle.Node);
        Assert.Equal([1, 0], told);
    }

    [Fact]
    public void A_slider_follows_the_pointer_between_its_ends_in_whole_steps()
    {
        var slider = page.Child("slider").Add<Slider>();
        slider.Rect.Size = new Vector2(400, 50);
        slider.Node.Add<Image>();
        (slider.Minimum, slider.Maximum, slider.WholeNumbers) = (2, 6, true);
        slider.Fill = slider.Node.Child("fill").Add<Image>();
        slider.ValueChanged.Add(told.Add);
        Host.Step();
        var middle = Screen.Pixels / 2;
        Host.Drag(middle, middle + new Vector2(300, 0));
        Assert.Equal([4, 5, 6], told);
        slider.Maximum = 3;
        Assert.Equal((3, 1), (slider.Value, slider.Fill.Amount));
    }

    [Fact]
    public void A_drop_down_opens_above_everything_in_its_screen_and_closes_beside_it()
    {
        TextTest.LoadFonts();
        var menu = page.Child("menu").Add<DropDown>();
        menu.Node.Add<Image>();
        menu.Caption = menu.Node.Child("caption").Add<Gridora.Engine.Text>();
        menu.ItemTemplate = option;
        menu.Options = ["low", "middle", "high"];
        menu.ValueChanged.Add(v => told.Add(v));
        var cover = page.Child("cover");
        cover.Rect.Size = Screen.Reference;
        cover.Rect.Position = new Vector2(0, -1920 / 2 - 60);
        cover.Add<Canvas>(c => (c.OwnOrder, c.Order) = (true, 7));
        cover.Add<Image>();
        Host.Step();
        Host.Tap(menu.Node);
        Host.Tap(page.Find("Options/Panel/Content")!.Children[2]);
        Assert.Equal(("high", 2, false), (menu.Caption.Content, menu.Value, menu.IsOpen));

        Host.Tap(menu.Node);
        Assert.True(menu.IsOpen);
        Host.Tap(new Vector2(10, 10));
        Assert.False(menu.IsOpen);
        Assert.Equal([2], told);
    }
}
