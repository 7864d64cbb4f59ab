using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A scroll view inside another one: what is dragged in a direction that it does not scroll in moves the outer one.</summary>
public sealed class UINestedScrollRect : ScrollView
{
    bool routeDragToParent;
    ScrollView? parentScrolRect;

    ScrollView? Target => routeDragToParent ? parentScrolRect ??= Node.Parent?.Above<ScrollView>() : null;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        var way = pointer.Place - pointer.PressPlace;
        var across = Math.Abs(way.X) > Math.Abs(way.Y);
        routeDragToParent = across ? !Horizontal : !Vertical;
        if (Target is { } outer)
        {
            outer.OnPotentialDrag(pointer);
            outer.OnBeginDrag(pointer);
        }
        else
            base.OnBeginDrag(pointer);
    }

    public override void OnDrag(PointerEvent pointer)
    {
        if (Target is { } outer)
            outer.OnDrag(pointer);
        else
            base.OnDrag(pointer);
    }

    public override void OnEndDrag(PointerEvent pointer)
    {
        if (Target is { } outer)
            outer.OnEndDrag(pointer);
        else
            base.OnEndDrag(pointer);
    }
}
