namespace Gridora.Engine;

/// <summary>Explicit size requests. A value set here overrides the requests of the node's other components.</summary>
public class LayoutElement : Component, ILayoutWish
{
    /// <summary>Makes the parent group lay out its other children as if this node weren't there.</summary>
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
        // Node is null while the component is being constructed.
        Node?.Rect.MarkLayout();
    }
}
