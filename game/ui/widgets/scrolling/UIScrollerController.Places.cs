using System.Numerics;

namespace Gridora.Ui;

// Position calculations. Distances are measured along the scroll axis, from the content's centre towards its end.
public sealed partial class UIScrollerController
{
    float ViewLength => Of(scrollerContent.Parent!.Rect.Size);

    /// <summary>The position of the view's centre on the content.</summary>
    float ViewPlace
    {
        get
        {
            var (content, view) = (scrollerContent.Rect, scrollerContent.Parent!.Rect);
            var contentMiddle = content.LocalPosition + (new Vector2(0.5f) - content.Pivot) * content.Size;
            var viewMiddle = (new Vector2(0.5f) - view.Pivot) * view.Size;
            return offset - Towards(contentMiddle - viewMiddle);
        }
    }

    public float GetNormalizedScrollPos() => scrollTotItems < 2
        ? ViewPlace / Math.Max(itemSize, 1)
        : (ViewPlace - PlaceOf(0)) / (PlaceOf(scrollTotItems - 1) - PlaceOf(0));

    public void SetNormalizedScrollPos(float place) => scrollerContent.Rect.Position = NormalizedToPosition(place);

    /// <summary>The content position for a normalized scroll position.</summary>
    public Vector2 NormalizedToPosition(float place)
    {
        var wanted = scrollTotItems < 2 ? place * itemSize : float.Lerp(PlaceOf(0), PlaceOf(scrollTotItems - 1), place);
        return scrollerContent.Rect.Position + Along(ViewPlace - wanted);
    }

    /// <summary>The content position that centres an item. The index may be fractional.</summary>
    public Vector2 IdxToPosition(float index) => NormalizedToPosition(index * Step);

    /// <summary>An item's position within the content.</summary>
    public Vector2 IdxToLocalPosition(float index) => Along(PlaceOf(index));

    public float GetNormalizedSnap(int index) => index * Step;

    public int GetNearestIdx(float place) =>
        Math.Clamp((int)MathF.Ceiling(Math.Clamp(place, 0, 1) / Step - 0.5f), 0, Math.Max(0, scrollTotItems - 1));

    float PlaceOf(float index) => (itemSize + itemsSpace) * (index - (scrollTotItems - 1) / 2f);

    float PlaceInView(int index) => PlaceOf(index) - ViewPlace;

    /// <summary>Pads both ends so that the first and last items can be centred.</summary>
    void SetLength()
    {
        var length = (itemSize + itemsSpace) * (scrollTotItems - 1) + Math.Max(ViewLength, itemSize + 2 * itemsMargin);
        scrollerContent.Rect.Size = horizontal
            ? scrollerContent.Rect.Size with { X = length }
            : scrollerContent.Rect.Size with { Y = length };
    }

    float Of(Vector2 size) => horizontal ? size.X : size.Y;

    // The positive direction is right for a row and down for a column.
    float Towards(Vector2 way) => horizontal ? way.X : -way.Y;

    Vector2 Along(float way) => horizontal ? new Vector2(way, 0) : new Vector2(0, -way);
}
