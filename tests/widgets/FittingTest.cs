/*
 * Checks how widgets fit and fill themselves: a size limit on elements, a group that builds its
 * children from presets, and an image that finds its sprite by id. The tests share no state of
 * their own; each builds its nodes, triggers the update by frames, activation or a direct call,
 * and reads the result.
 */
using Gridora.Engine;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Widgets;

public class FittingTest : UiTest
{
    [Fact]
    public void An_element_does_not_exceed_its_maximum_size()
    {
        var row = Node.Make("row");
        row.Rect.Size = new(600, 100);
        row.Add<HorizontalGroup>();
        var free = Node.Make("free");
        free.Rect.Size = new(300, 50);
        // Covers both an element sized by a HorizontalGroup and one that stands alone.
        foreach (var node in (Node[])[row.Child("text"), free])
        {
            node.Write("", Styles.Line).Text = "A name that is far too long";
            // A maximum of 0 means no limit: the heights 50 and 90 survive below, while the width
            // 300 is cut to 200.
            node.Add<UILayoutElementWithMaxSize>(l => (l.maxWidth, l.maxHeight) = (200, 0));
        }

        Host.Steps(3);
        Assert.Equal((200, 200, 50), (row.Children[0].Rect.Width, free.Rect.Width, free.Rect.Height));
        // A width of 120 is under the limit and must stay, so the maximum does not stretch smaller
        // elements.
        free.Rect.Size = new(120, 90);
        Host.Step();
        Assert.Equal((120, 90), (free.Rect.Width, free.Rect.Height));
    }

    [Fact]
    public void A_group_builds_each_preset_with_its_own_contents()
    {
        var node = Node.Make("group");
        // While the node is inactive the group merely collects its contents; SetActive(true)
        // builds the children.
        node.SetActive(false);
        var group = node.Add<UIGroupElement>();
        group.AddText("one");
        group.AddText("two");
        group.AddImage(Sprite.White);
        group.AddElement(Presets.CopiedToast, 1);
        // An unknown preset yields null and leaves no gap in the list of children checked below.
        Assert.Null(group.AddElement("no such preset", 1));
        Assert.Contains(Presets.CopiedToast, UIGroupElement.GetPresetNames()!);
        node.SetActive(true);
        // The order is not that of the calls: the toast was added last but comes first.
        Assert.Equal(["CopiedToast(Clone)", "GenericText(Clone)", "GenericText(Clone)", "GenericImage(Clone)"], node.Children.Select(c => c.Name));
        Assert.Equal(["one", "two"], node.Children.Skip(1).Take(2).Select(c => c.Get<Gridora.Engine.Text>()!.Content));
        Assert.NotNull(node.Get<HorizontalGroup>());
        // Changing the layout removes the built children and the old HorizontalGroup within the
        // call, without a frame.
        group.CreateLayout(LayoutType.VerticalLayout);
        Assert.Empty(node.Children);
        Assert.Null(node.Get<HorizontalGroup>());
    }

    [Fact]
    public void A_sprite_is_found_by_its_id_or_is_null()
    {
        var image = Node.Make("image").Add<Image>();
        var setter = image.Node.Add<UIImageSetterSimple>(s => s.spriteName = "gift");
        Assert.Equal("sp_slot_gift", image.Sprite!.Name);
        // Setting the name alone leaves the old sprite in place; UpdateSprite does the lookup and
        // sets null when nothing matches.
        setter.SetSpriteName("no such picture");
        Assert.NotNull(image.Sprite);
        setter.UpdateSprite();
        Assert.Null(image.Sprite);
    }
}
