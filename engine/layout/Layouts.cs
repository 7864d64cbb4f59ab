namespace Gridora.Engine;

/// <summary>
/// Lays out the nodes marked since the last frame. Widths are measured bottom-up and assigned top-down, then heights likewise, because a
/// text's height depends on its width.
/// </summary>
static class Layouts
{
    readonly record struct Part(Node Node, LayoutGroup? Group, SizeFitter? Fitter);

    static readonly List<Node> marked = [];
    static readonly List<Part> parts = [];
    static bool running;

    static Layouts() => Statics.OnReset(marked.Clear);

    /// <summary>Schedules this node and its subtree for layout.</summary>
    internal static void Mark(Node node)
    {
        if (running || !node.IsLive || node.IsMarked)
            return;
        node.IsMarked = true;
        marked.Add(node);
        Renderer.Touch();
    }

    /// <summary>Called when a node's size or size request changed. Marks it only if it is involved in a layout.</summary>
    internal static void WishChanged(Node node)
    {
        if (!running && node.IsLive
            && (node.Get<LayoutGroup>() is not null || node.Get<SizeFitter>() is not null || node.Parent?.Get<LayoutGroup>() is not null))
            Mark(node);
    }

    /// <summary>Lays out all marked nodes. Inactive ones are skipped; they are marked again when activated.</summary>
    internal static void Run()
    {
        for (var i = 0; i < marked.Count; i++)
        {
            var node = marked[i];
            if (node is { IsMarked: true, IsLive: true, Active: true })
                LayOut(Top(node));
            node.IsMarked = false;
        }

        marked.Clear();
    }

    internal static void Force(Node node)
    {
        if (node.IsLive)
            LayOut(Top(node));
    }

    /// <summary>
    /// A node's size request along an axis (0 = width): the values of its <see cref="LayoutElement"/> where set, else the largest of its
    /// other components'.
    /// </summary>
    internal static Wish WishOf(Node node, int axis)
    {
        var all = Wish.None;
        var set = Wish.None;
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i] is ILayoutWish asking && node.Components[i].Enabled)
            {
                var wish = axis == 0 ? asking.WidthWish : asking.HeightWish;
                ref var target = ref asking is LayoutElement ? ref set : ref all;
                target = new Wish(
                    Math.Max(target.Minimum, wish.Minimum),
                    Math.Max(target.Preferred, wish.Preferred),
                    Math.Max(target.Flexible, wish.Flexible));
            }

        return new Wish(
            set.Minimum >= 0 ? set.Minimum : all.Minimum,
            set.Preferred >= 0 ? set.Preferred : all.Preferred,
            set.Flexible >= 0 ? set.Flexible : all.Flexible);
    }

    /// <summary>The outermost group whose layout depends on this node, or the node itself.</summary>
    static Node Top(Node node)
    {
        while (node.Parent?.Get<LayoutGroup>() is { Enabled: true } && LayoutGroup.Counts(node))
            node = node.Parent!;
        return node;
    }

    static void LayOut(Node top)
    {
        parts.Clear();
        Collect(top);
        if (parts.Count == 0)
            return;
        running = true;
        try
        {
            for (var axis = 0; axis < 2; axis++)
            {
                // The list has parents before their children, so measure in reverse.
                for (var i = parts.Count - 1; i >= 0; i--)
                    parts[i].Group?.Measure(axis);
                foreach (var part in parts)
                {
                    if (part.Fitter?.Fitted(axis) is { } size)
                        part.Node.Rect.SetLength(axis, size);
                    part.Group?.Place(axis);
                }
            }
        }
        finally
        {
            running = false;
        }
    }

    static void Collect(Node node)
    {
        node.IsMarked = false;
        LayoutGroup? group = null;
        SizeFitter? fitter = null;
        for (var i = 0; i < node.Components.Count; i++)
            switch (node.Components[i])
            {
                case LayoutGroup { Enabled: true } g:
                    group = g;
                    break;
                case SizeFitter { Enabled: true } f:
                    fitter = f;
                    break;
            }

        if (group is not null || fitter is not null)
            parts.Add(new Part(node, group, fitter));
        for (var i = 0; i < node.Children.Count; i++)
            if (node.Children[i].ActiveSelf)
                Collect(node.Children[i]);
    }
}
