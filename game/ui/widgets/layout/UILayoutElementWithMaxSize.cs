using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Limits its node's size, whether the node is on its own or in a layout group. 0 means no limit.</summary>
public sealed class UILayoutElementWithMaxSize : LayoutElement
{
    public float maxWidth = 70;
    public float maxHeight = 70;

    public override Wish WidthWish => Limited(base.WidthWish, maxWidth, other => other.WidthWish);

    public override Wish HeightWish => Limited(base.HeightWish, maxHeight, other => other.HeightWish);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Limit();
    }

    protected override void OnRectChanged() => Limit();

    Wish Limited(Wish own, float most, Func<ILayoutWish, Wish> of)
    {
        if (most <= 0)
            return own;
        var preferred = own.Preferred >= 0
            ? own.Preferred
            : Node.GetAll<ILayoutWish>().Where(w => w != this).Select(w => of(w).Preferred).DefaultIfEmpty(-1).Max();
        return new Wish(Math.Min(own.Minimum, most), Math.Min(preferred, most));
    }

    void Limit()
    {
        // A layout group already respects the limit through WidthWish and HeightWish.
        if (Node.Parent?.Get<LayoutGroup>() is not null)
            return;
        if (maxWidth > 0 && Rect.Width > maxWidth)
            Rect.Width = maxWidth;
        if (maxHeight > 0 && Rect.Height > maxHeight)
            Rect.Height = maxHeight;
    }
}
