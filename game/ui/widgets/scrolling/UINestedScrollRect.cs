/*
 * Chooses the receiving view once, as a drag begins; later drag and end events follow that choice
 * through Target, even if the pointer changes direction.
 */
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>A scroll view nested in another. Drags along an axis that it does not scroll are forwarded to the outer view.</summary>
public sealed class UINestedScrollRect : ScrollView
{
    bool routeDragToParent;
    ScrollView? parentScrolRect;

    /// <summary>
    /// Null also when there is no outer view, in which case this view handles the drag itself.
    /// </summary>
    ScrollView? Target => routeDragToParent ? parentScrolRect ??= Node.Parent?.Above<ScrollView>() : null;

    public override void OnBeginDrag(PointerEvent pointer)
    {
        var way = pointer.Position - pointer.PressPosition;
        var across = Math.Abs(way.X) > Math.Abs(way.Y);
        // A move of (30, 10) counts as horizontal and is forwarded if Horizontal is false; a tie
        // counts as vertical.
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
