using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Lays out equally sized items in a row or column, and snaps the scroll view on the same node so that one item is centred.
/// Normalized positions run from 0 at the first item to 1 at the last; the current item is the nearest one.
/// </summary>
public sealed partial class UIScrollerController : Component, IDrag
{
    public Node scrollerContent = null!;
    public bool horizontal = true;
    public int scrollTotItems = 1;

    /// <summary>Lays out all active children at the start.</summary>
    public bool initOnStart = true;

    /// <summary>The least space before the first and after the last item.</summary>
    public float itemsMargin;
    public float itemsSpace;
    public float itemSize;

    /// <summary>Scales margin, space and size at creation, from a design for a screen of 640 by 960.</summary>
    public bool autoResizeOnAwake;

    /// <summary>The offset from the view's centre at which the current item rests.</summary>
    public float offset;

    /// <summary>Snapping starts below this speed, in units per second.</summary>
    public float slideVelThreshold = 500;
    public float lerpCoeff = 7.5f;

    /// <summary>Above this speed, it snaps to the next item if it has already passed the nearest one.</summary>
    public float speedThreshold = 10;
    public bool snappingOn = true;
    public float snapError = 0.0003f;

    /// <summary>The scale of items away from the centre.</summary>
    public float itemsScaleOut = 1;

    /// <summary>Whether the current item is drawn on top of the others.</summary>
    public bool changeLastSiblingEnabled;
    public bool disactivateItemsOutOfScroll = true;
    public CallList<int> onActualItemIdxChanged = new();

    Node[] items = [];
    ScrollView scroll = null!;
    bool lerping;
    bool dragging;
    bool haveToSnap;
    bool checkVel;
    float snapValueTo;
    float maxVel;
    int scrollActualItemIdx;
    (float From, float To)? dragLimit;
    bool? useInertia;

    public bool IsMoving => lerping || dragging;

    public bool IsDragging => dragging;

    public int GetActualItemIdx => scrollActualItemIdx;

    public IReadOnlyList<Node> Items => items;

    public ScrollView ScrollView => scroll;

    /// <summary>The normalized distance between adjacent items.</summary>
    float Step => scrollTotItems > 1 ? 1f / (scrollTotItems - 1) : 1;

    /// <summary>Lays out the active children in <paramref name="preSize"/> slots, or in one slot each by default.</summary>
    public void Init(int preSize = -1)
    {
        CollectPool();
        items = [.. scrollerContent.Children.Where(c => c.ActiveSelf)];
        scrollTotItems = preSize >= 0 ? preSize : items.Length;
        dragging = haveToSnap = lerping = false;
        scroll = Get<ScrollView>()!;
        // Leave the mouse wheel to the enclosing view; here it would only fight the snapping.
        scroll.ScrollEnabled = false;
        scroll.Inertia = useInertia ??= scroll.Inertia;
        scrollActualItemIdx = 0;
        SetLength();
        for (var i = 0; i < items.Length; i++)
        {
            items[i].Rect.AnchorMin = items[i].Rect.AnchorMax = new Vector2(0.5f);
            items[i].Rect.Position = Along(PlaceOf(i));
        }

        SetNormalizedScrollPos(0);
    }

    /// <summary>Animates to an item. An index out of range is ignored.</summary>
    public void GoToIdx(int index)
    {
        if (index < 0 || index >= scrollTotItems)
            return;
        lerping = true;
        snapValueTo = index * Step;
    }

    public void GoToNext() => GoToIdx(GetNearestIdx(GetNormalizedScrollPos()) + 1);

    public void GoToPrevious() => GoToIdx(GetNearestIdx(GetNormalizedScrollPos()) - 1);

    /// <summary>Jumps to an item.</summary>
    public void SetScrollActualItemIdx(int index)
    {
        SetNormalizedScrollPos(scrollTotItems < 2 ? 0 : index * Step);
        SetActual(index);
        ScaleOut();
        scroll.Velocity = Vector2.Zero;
        maxVel = 0;
        lerping = checkVel = false;
        haveToSnap = true;
    }

    /// <summary>Limits dragging to a range of item indices, which may be fractional.</summary>
    public void SetupMinMaxDragIdx(float minDragIdx, float maxDragIdx) => dragLimit = (minDragIdx, maxDragIdx);

    public void OnBeginDrag(PointerEvent pointer)
    {
        lerping = false;
        dragging = true;
        scroll.Inertia = useInertia ?? true;
    }

    public void OnDrag(PointerEvent pointer) => lerping = false;

    public void OnEndDrag(PointerEvent pointer)
    {
        dragging = checkVel = false;
        haveToSnap = true;
        maxVel = 0;
        scroll.Inertia = useInertia ?? true;
    }

    protected override void OnCreated()
    {
        if (!autoResizeOnAwake)
            return;
        var scale = horizontal ? Screen.Size.X / 640 : Screen.Size.Y / 960;
        (itemsMargin, itemsSpace, itemSize) = (itemsMargin * scale, itemsSpace * scale, itemSize * scale);
    }

    protected override void OnStarted()
    {
        if (initOnStart)
            Init();
    }

    protected override void OnLateUpdate()
    {
        if (!snappingOn || scrollTotItems < 1 || scroll is null)
            return;
        var moves = haveToSnap || IsMoving;
        if (haveToSnap && !dragging)
            ChooseSnapTarget();
        if (lerping)
            Snap();
        KeepInLimit();
        if (moves)
            ScaleOut();
        if (GetNearestIdx(GetNormalizedScrollPos()) is var nearest && nearest != scrollActualItemIdx)
            SetActual(nearest);
        if (disactivateItemsOutOfScroll)
            ShowItemsInView();
    }

    /// <summary>After a drag, waits for the content to slow down and then chooses the item to snap to.</summary>
    void ChooseSnapTarget()
    {
        if (!checkVel)
        {
            checkVel = true;
            return;
        }

        var speed = scroll.Velocity.Length();
        var back = horizontal ? scroll.Velocity.X > 0 : scroll.Velocity.Y < 0;
        maxVel = back ? Math.Max(speed, maxVel) : Math.Min(-speed, maxVel);
        if (speed >= slideVelThreshold)
            return;
        haveToSnap = false;
        lerping = true;
        scroll.Inertia = false;
        var (least, most) = dragLimit ?? (0, scrollTotItems - 1);
        var place = GetNormalizedScrollPos();
        var target = (int)Math.Clamp(GetNearestIdx(place), least, most);
        if (Math.Abs(maxVel) > speedThreshold)
        {
            if (place > target * Step && maxVel < 0 && target < scrollTotItems - 1 && target + 1 <= most)
                target++;
            else if (place < target * Step && maxVel > 0 && target > 0 && target - 1 >= least)
                target--;
        }

        snapValueTo = target * Step;
    }

    void Snap()
    {
        var place = float.Lerp(GetNormalizedScrollPos(), snapValueTo, Math.Clamp(Time.Delta * lerpCoeff, 0, 1));
        if (Math.Abs(place - snapValueTo) < snapError)
        {
            place = snapValueTo;
            lerping = false;
        }

        scroll.Velocity = Vector2.Zero;
        SetNormalizedScrollPos(place);
    }

    void KeepInLimit()
    {
        if (dragLimit is not var (least, most))
            return;
        var place = GetNormalizedScrollPos();
        var kept = Math.Clamp(place, least * Step, most * Step);
        if (kept == place)
            return;
        SetNormalizedScrollPos(kept);
        scroll.Velocity = Vector2.Zero;
    }

    void SetActual(int index)
    {
        scrollActualItemIdx = index;
        onActualItemIdxChanged.Invoke(index);
        if (changeLastSiblingEnabled && index < items.Length)
            items[index].SetIndex(int.MaxValue);
    }

    void ScaleOut()
    {
        if (itemsScaleOut == 1)
            return;
        for (var i = 0; i < items.Length; i++)
        {
            var fromMiddle = PlaceInView(i);
            var scale = float.Lerp(1, itemsScaleOut, Math.Min(1, Math.Abs(fromMiddle) / itemSize));
            var inwards = -Math.Sign(fromMiddle) * itemSize * (1 - scale) / 2;
            items[i].Rect.Position = Along(PlaceOf(i) + inwards);
            items[i].Rect.Scale = new Vector3(scale);
        }
    }

    void ShowItemsInView()
    {
        var reach = ViewLength / 2 + itemSize * (horizontal ? 0.5f : 2.5f);
        itemsOutOfView.Clear();
        for (var i = 0; i < items.Length; i++)
        {
            if (items[i].Parent != scrollerContent)
                continue;
            items[i].SetActive(Math.Abs(PlaceInView(i)) <= reach);
            if (!items[i].ActiveSelf)
                itemsOutOfView.Add(items[i]);
        }
    }
}
