/*
 * Checks how layout groups, layout elements and size fitters compute positions and sizes. The
 * tests share a page with a box of 300 by 100, add a group and children to it, run a layout by
 * stepping the host or by ForceLayout, and compare the result, often as the spans returned by
 * Spans.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Lists;

public class LayoutTest : EngineTest
{
    readonly Node page = Node.Make("page");
    readonly Node box;

    public LayoutTest()
    {
        page.Add<Canvas>();
        box = page.Child("box");
        box.Rect.Size = new Vector2(300, 100);
    }

    /// <summary>
    /// A value of -1 leaves the size unspecified, so the other sizes or the group decide.
    /// </summary>
    static LayoutElement Part(Node parent, float minimum = -1, float preferred = -1, float flexible = -1)
    {
        var part = parent.Child("part").Add<LayoutElement>();
        (part.MinWidth, part.PreferredWidth, part.FlexibleWidth) = (minimum, preferred, flexible);
        return part;
    }

    /// <summary>
    /// Lists inactive and ignored children too, with whatever size they have, so callers pick out
    /// the entries that matter.
    /// </summary>
    static (float Left, float Width)[] Spans(Node node) =>
        [.. node.Children.Select(c => (c.Rect.OffsetMin.X, c.Rect.Width))];

    /// <summary>
    /// Padding takes 10 and spacing 40. Width 150 leaves 100, the sum of the minimums 50, 30 and
    /// 20. Width 200 leaves 150, halfway between the minimum sum 100 and the preferred sum 200,
    /// hence 75, 45 and 30. Width 300 leaves 250, and the surplus of 50 is split 2 : 0.5 into 40
    /// and 10, hence 100, 100 and 50.
    /// </summary>
    [Theory]
    [InlineData(150, new[] { 5f, 50, 75, 30, 125, 20 })]    // below the minimum: each keeps its minimum
    [InlineData(200, new[] { 5f, 75, 100, 45, 165, 30 })]   // between minimum and preferred: all grow proportionally
    [InlineData(300, new[] { 5f, 100, 125, 100, 245, 50 })] // above preferred: split by flexible weight
    public void Space_is_distributed_by_minimum_then_preferred_then_flexible_size(float width, float[] expected)
    {
        var group = box.Add<HorizontalGroup>();
        group.Padding = new Margins(5, 0, 5, 0);
        group.Spacing = 20;
        Part(box, 50, 100);
        Part(box, 30, 60, 2);
        Part(box, 20, 40, 0.5f);
        // This part and the inactive one are large enough to upset the result if the group counted
        // either of them.
        Part(box, 500).IgnoreLayout = true;
        Part(box, 500).Node.SetActive(false);
        box.Rect.Width = width;
        Host.Step();
        Assert.Equal(expected, Spans(box).Take(3).SelectMany(s => new[] { s.Left, s.Width }));
    }

    /// <summary>Gets taller as it gets narrower, like wrapped text.</summary>
    sealed class Wrapping : Component, ILayoutWish
    {
        public Wish WidthWish => new(0, 400);

        /// <summary>
        /// The area stays at 40000: a width of 200 asks for a height of 200, a width of 400 for
        /// 100. It reads the current width, so widths have to be settled before heights are asked
        /// for.
        /// </summary>
        public Wish HeightWish => new(0, 40000 / Rect.Width);
    }

    [Fact]
    public void Heights_follow_from_widths_through_nested_groups_within_one_frame()
    {
        box.Rect.Pivot = new Vector2(0.5f, 1);
        box.Add<VerticalGroup>().Spacing = 10;
        box.Add<SizeFitter>().Height = Fit.Preferred;
        var icon = box.Child("icon");
        icon.Rect.Size = new Vector2(60, 60);
        var line = box.Child("line");
        line.Add<HorizontalGroup>().Padding = new Margins(50, 5, 50, 5);
        var text = line.Child("text");
        text.Add<Wrapping>();
        Host.Step();
        // The text gets 300 - 50 - 50 = 200 in width and therefore 200 in height. The line adds 5
        // above and below, which makes the 210 in the box height.
        Assert.Equal((200, 200), (text.Rect.Width, text.Rect.Height));
        Assert.Equal((60, 60), (icon.Rect.Width, icon.Rect.Height));
        Assert.Equal(60 + 10 + 210, box.Rect.Height);

        box.Rect.Width = 500;
        // Setting the width alone does not lay out the children; they keep their old size until
        // the next layout.
        Assert.Equal(200, text.Rect.Width);
        box.Rect.ForceLayout();
        // ForceLayout works without a step: the text is 500 - 100 = 400 wide and 100 high, so the
        // box needs 60 + 10 + 110 = 180.
        Assert.Equal((400, 100, 180), (text.Rect.Width, text.Rect.Height, box.Rect.Height));
    }

    [Fact]
    public void A_group_updates_its_layout_when_its_children_or_its_parent_change()
    {
        // Stretched over its parent, so the group grows without its own size being set.
        box.Rect.AnchorMin = Vector2.Zero;
        box.Rect.AnchorMax = Vector2.One;
        box.Rect.SizeDelta = Vector2.Zero;
        page.Rect.Size = new Vector2(300, 100);
        var group = box.Add<HorizontalGroup>();
        group.ExpandWidth = true;
        var first = box.Child("first");
        var second = box.Child("second");
        Host.Step();
        Assert.Equal([(0, 150), (150, 150)], Spans(box));

        page.Rect.Width = 600;
        Host.Step();
        Assert.Equal([(0, 300), (300, 300)], Spans(box));

        first.SetActive(false);
        Host.Step();
        // Only the second child is compared, because the group no longer arranges the inactive
        // first one.
        Assert.Equal((0, 600), Spans(box)[1]);

        first.SetActive(true);
        // Spans follow the child order, so the numbers stay the same and only the names show the
        // swap.
        second.SetIndex(0);
        Host.Step();
        Assert.Equal(["second", "first"], box.Children.Select(c => c.Name));
        Assert.Equal([(0, 300), (300, 300)], Spans(box));

        second.Destroy();
        group.ExpandWidth = false;
        // Without control over the width the child keeps its 80, and the alignment centres it:
        // (600 - 80) / 2 = 260. Vertically, (100 - 40) / 2 = 30 remain above it, hence the offset
        // of -30.
        group.ControlWidth = false;
        group.Alignment = new Vector2(0.5f, 0.5f);
        first.Rect.Size = new Vector2(80, 40);
        Host.Step();
        Assert.Equal([(260, 80)], Spans(box));
        Assert.Equal(-30, first.Rect.OffsetMax.Y);
    }
}
