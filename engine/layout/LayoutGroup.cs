using System.Numerics;

namespace Gridora.Engine;

/// <summary>Places its children side by side, from left to right.</summary>
public sealed class HorizontalGroup() : LayoutGroup(0);

/// <summary>Stacks its children from top to bottom.</summary>
public sealed class VerticalGroup() : LayoutGroup(1);

/// <summary>
/// Distributes its space among its children according to their size requests. A child without a request keeps its size. Inactive children
/// and those that ignore layout are skipped.
/// </summary>
public abstract class LayoutGroup : Component, ILayoutWish
{
    /// <summary>One child's size constraints along one axis. A fixed child keeps its size even in a larger cell.</summary>
    readonly record struct Need(float Minimum, float Preferred, float Flexible, bool Fixed);

    readonly int along;
    Vector2 laidOut = new(-1);
    Wish width;
    Wish height;

    private protected LayoutGroup(int along) => this.along = along;

    public Margins Padding { get; set => Change(ref field, value); }

    public float Spacing { get; set => Change(ref field, value); }

    /// <summary>Alignment of the children in unused space: 0,0 is bottom left and 1,1 top right.</summary>
    public Vector2 Alignment { get; set => Change(ref field, value); } = new(0, 1);

    /// <summary>Whether it sets the children's widths or only positions them.</summary>
    public bool ControlWidth { get; set => Change(ref field, value); } = true;

    public bool ControlHeight { get; set => Change(ref field, value); } = true;

    /// <summary>Whether every child gets a share of the remaining width.</summary>
    public bool ExpandWidth { get; set => Change(ref field, value); }

    public bool ExpandHeight { get; set => Change(ref field, value); }

    public Wish WidthWish => width;

    public Wish HeightWish => height;

    protected internal override void OnEnabled() => Rect.MarkLayout();

    protected internal override void OnDisabled() => Rect.MarkLayout();

    protected internal override void OnRectChanged()
    {
        if (laidOut != Rect.Size)
            Rect.MarkLayout();
    }

    /// <summary>Computes the group's own size request from its children's.</summary>
    internal void Measure(int axis)
    {
        var sum = Total(axis);
        var padding = axis == 0 ? Padding.Horizontal : Padding.Vertical;
        var wish = new Wish(sum.Minimum + padding, sum.Preferred + padding, sum.Flexible);
        if (axis == 0)
            width = wish;
        else
            height = wish;
    }

    /// <summary>Sizes and positions the children within the group's rectangle.</summary>
    internal void Place(int axis)
    {
        laidOut[axis] = Rect.Size[axis];
        var (before, after) = axis == 0 ? (Padding.Left, Padding.Right) : (Padding.Top, Padding.Bottom);
        var available = laidOut[axis] - before - after;
        var align = axis == 0 ? Alignment.X : 1 - Alignment.Y;
        var sum = Total(axis);
        var share = sum.Flexible > 0 ? Math.Max(0, available - sum.Preferred) / sum.Flexible : 0;
        var grown = sum.Preferred > sum.Minimum ? Math.Clamp((available - sum.Minimum) / (sum.Preferred - sum.Minimum), 0, 1) : 1;
        var next = before + (sum.Flexible > 0 ? 0 : Math.Max(0, available - sum.Preferred) * align);
        for (var i = 0; i < Node.Children.Count; i++)
        {
            var child = Node.Children[i];
            if (!Counts(child))
                continue;
            var need = NeedOf(child, axis);
            if (axis != along)
            {
                var across = need.Fixed ? need.Preferred
                    : need.Flexible > 0 ? Math.Max(available, need.Minimum)
                    : Math.Clamp(available, need.Minimum, need.Preferred);
                child.Rect.Span(axis, before + (available - across) * align, across);
                continue;
            }

            var cell = float.Lerp(need.Minimum, need.Preferred, grown) + share * need.Flexible;
            var size = need.Fixed ? need.Preferred : cell;
            child.Rect.Span(axis, next + (cell - size) * align, size);
            next += cell + Spacing;
        }
    }

    /// <summary>Whether this child takes part in its parent's layout.</summary>
    internal static bool Counts(Node child) => child.ActiveSelf && child.Get<LayoutElement>() is not { Enabled: true, IgnoreLayout: true };

    Need Total(int axis)
    {
        float minimum = 0, preferred = 0, flexible = 0;
        var count = 0;
        for (var i = 0; i < Node.Children.Count; i++)
        {
            if (!Counts(Node.Children[i]))
                continue;
            count++;
            var need = NeedOf(Node.Children[i], axis);
            if (axis == along)
            {
                minimum += need.Minimum;
                preferred += need.Preferred;
                flexible += need.Flexible;
            }
            else
            {
                minimum = Math.Max(minimum, need.Minimum);
                preferred = Math.Max(preferred, need.Preferred);
                flexible = Math.Max(flexible, need.Flexible);
            }
        }

        var gaps = axis == along ? Spacing * Math.Max(0, count - 1) : 0;
        return new Need(minimum + gaps, preferred + gaps, flexible, false);
    }

    Need NeedOf(Node child, int axis)
    {
        var (control, expand) = axis == 0 ? (ControlWidth, ExpandWidth) : (ControlHeight, ExpandHeight);
        var least = expand ? 1 : 0;
        if (child.Get<SizeFitter>()?.Fitted(axis) is { } fitted)
            return new Need(fitted, fitted, least, true);
        var wish = Layouts.WishOf(child, axis);
        if (!control || (wish.IsNone && wish.Flexible <= 0 && !expand))
            return new Need(child.Rect.Size[axis], child.Rect.Size[axis], least, true);
        var minimum = Math.Max(0, wish.Minimum);
        return new Need(minimum, Math.Max(minimum, wish.Preferred), Math.Max(least, wish.Flexible), false);
    }

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Node?.Rect.MarkLayout();
    }
}
