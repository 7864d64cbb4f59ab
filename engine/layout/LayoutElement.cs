namespace Gridora.Engine;

/// <summary>Wishes that are set by hand. Where it has one, it counts instead of what the node's other components ask for.</summary>
public class LayoutElement : Component, ILayoutWish
{
    /// <summary>Lets the group around place the others as if this node weren't there.</summary>
    public bool IgnoreLayout { get; set => Change(ref field, value); }

    public float MinWidth { get; set => Change(ref field, value); } = -1;

    public float MinHeight { get; set => Change(ref field, value); } = -1;

    public float PreferredWidth { get; set => Change(ref field, value); } = -1;

    public float PreferredHeight { get; set => Change(ref field, value); } = -1;

    public float FlexibleWidth { get; set => Change(ref field, value); } = -1;

    public float FlexibleHeight { get; set => Change(ref field, value); } = -1;

    public virtual Wish WidthWish => new(MinWidth, PreferredWidth, FlexibleWidth);

    public virtual Wish HeightWish => new(MinHeight, PreferredHeight, FlexibleHeight);

    protected internal override void OnEnabled() => Rect.MarkLayout();

    protected internal override void OnDisabled() => Rect.MarkLayout();

    void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        // Without a node it is still being made.
        Node?.Rect.MarkLayout();
    }
}
