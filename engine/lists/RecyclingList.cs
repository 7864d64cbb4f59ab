using System.Numerics;

namespace Gridora.Engine;

/// <summary>
/// A virtualized list: only the visible rows have views, which are recycled while scrolling. Rows may have any size and are measured when
/// first shown.
/// </summary>
public abstract partial class RecyclingList : ScrollView
{
    /// <summary>Keeps a point of a row (0 = its start, 1 = its end) at a point of the viewport.</summary>
    readonly record struct Pin(int Index, float Offset, float Pivot);

    sealed class SmoothScroll(Pin target, float seconds, Func<float, bool>? progress, Action? done)
    {
        internal Pin Target { get; } = target;
        internal float Seconds { get; } = seconds;
        internal Func<float, bool>? Progress { get; } = progress;
        internal Action? Done { get; } = done;
        internal float Passed { get; set; }
    }

    readonly RowSizes sizes = new();
    Pin? pin;
    SmoothScroll? smooth;
    Vector2 viewport;
    float notifiedPosition = float.NaN;

    public ListSettings Settings { get; set; } = new();

    /// <summary>Raised with the new <see cref="Position"/>, and once after the first rows are shown.</summary>
    public Action<float>? PositionChanged;

    public bool IsStarted { get; private set; }

    public int ItemCount { get; private set; }

    public float ContentSize => (float)sizes.Content;

    public float ViewportSize => Viewport?.Rect.Size[Direction] ?? 0;

    /// <summary>
    /// The normalized scroll position: 1 at the start, 0 at the end. Also 1 when overscrolled at the start or when the content fits the
    /// viewport.
    /// </summary>
    public float Position
    {
        get => Along.Position <= 0 || Along.End <= 0 ? 1 : (float)Math.Max(0, 1 - Along.Position / Along.End);
        set
        {
            if (!IsStarted || ItemCount == 0)
                return;
            EndSmoothScroll();
            pin = value >= 1 ? new Pin(0, 0, 0) : value <= 0 ? new Pin(ItemCount - 1, 1, 1) : null;
            Along.Put((1 - Math.Clamp(value, 0, 1)) * Along.End);
            Arrange();
        }
    }

    /// <summary>
    /// The first row that starts inside the viewport and its offset, as arguments for <see cref="ScrollTo"/>. Unlike
    /// <see cref="Position"/>, this identifies the same place after the measured sizes have been discarded.
    /// </summary>
    public (int Index, float Offset) FirstVisible
    {
        get
        {
            if (rows.Count == 0 || Along.View <= 0)
                return (0, 0);
            var index = (rows.Find(row => sizes.StartOf(row.ItemIndex) >= Along.Position) ?? rows[0]).ItemIndex;
            return (index, OffsetOf(index));
        }
    }

    public override bool Elastic
    {
        get => Settings.Elastic;
        set => Settings.Elastic = value;
    }

    public override bool DragEnabled
    {
        get => Settings.DragEnabled;
        set => Settings.DragEnabled = value;
    }

    public override bool ScrollEnabled
    {
        get => Settings.ScrollEnabled;
        set => Settings.ScrollEnabled = value;
    }

    ScrollAxis Along => Settings.Horizontal ? across : down;

    int Direction => Settings.Horizontal ? 0 : 1;

    /// <summary>Where a row starts, as an argument for <see cref="ScrollTo"/>.</summary>
    public float OffsetOf(int itemIndex) => (float)((sizes.StartOf(itemIndex) - Along.Position) / Along.View);

    /// <summary>Shows the items from the first one on and discards all measured sizes. The visible rows are bound synchronously.</summary>
    public void Start()
    {
        TakeContent();
        Settings.OnListStart(this);
        var (before, after) = Settings.Horizontal
            ? (Settings.Padding.Left, Settings.Padding.Right)
            : (Settings.Padding.Top, Settings.Padding.Bottom);
        sizes.Reset(ItemCount, Settings.DefaultSize, before, after, Settings.Spacing);
        EndSmoothScroll();
        pin = null;
        notifiedPosition = float.NaN;
        Velocity = Vector2.Zero;
        Along.Put(0);
        IsStarted = true;
        Rebind();
    }

    /// <summary>Rebinds all visible rows synchronously. By default it also stops the scrolling.</summary>
    public void Refresh(bool keepVelocity = false)
    {
        if (!keepVelocity)
            Velocity = Vector2.Zero;
        if (IsStarted)
            Rebind();
    }

    /// <summary>
    /// Aligns a point of the row (pivot: 0 = its start, 1 = its end) with a point of the viewport, clamped to the scroll range. The
    /// alignment holds while rows are measured, until the list is scrolled.
    /// </summary>
    public virtual void ScrollTo(int itemIndex, float offset = 0, float pivot = 0)
    {
        if (!IsStarted || itemIndex < 0 || itemIndex >= ItemCount)
            return;
        EndSmoothScroll();
        Velocity = Vector2.Zero;
        pin = new Pin(itemIndex, offset, pivot);
        Arrange();
    }

    /// <summary>
    /// Scrolls to a row over the given time. A press, or <paramref name="progress"/> returning false, cancels it; <paramref name="done"/>
    /// is called either way. Returns false if there is no such row, or if another smooth scroll is running and <paramref name="replace"/>
    /// is false.
    /// </summary>
    public virtual bool SmoothScrollTo(int itemIndex, float seconds, float offset = 0, float pivot = 0,
        Func<float, bool>? progress = null, Action? done = null, bool replace = false)
    {
        if (!IsStarted || itemIndex < 0 || itemIndex >= ItemCount || (smooth is not null && !replace))
            return false;
        EndSmoothScroll();
        Velocity = Vector2.Zero;
        smooth = new SmoothScroll(new Pin(itemIndex, offset, pivot), Math.Max(seconds, 1e-3f), progress, done);
        return true;
    }

    /// <summary>Scrolls over the given time, just far enough to show the whole row within the padding.</summary>
    public void ScrollIntoView(int itemIndex, float seconds)
    {
        if (itemIndex < 0 || itemIndex >= ItemCount)
            return;
        var (first, last) = (sizes.Before, Along.View - sizes.After);
        var start = sizes.StartOf(itemIndex) - Along.Position;
        if (start < first)
            SmoothScrollTo(itemIndex, seconds, (float)(first / Along.View));
        else if (start + sizes[itemIndex] > last)
            SmoothScrollTo(itemIndex, seconds, (float)(last / Along.View), 1);
    }

    public override void OnPotentialDrag(PointerEvent pointer)
    {
        base.OnPotentialDrag(pointer);
        EndSmoothScroll();
    }

    protected internal override void OnUpdate()
    {
        if (!IsStarted)
        {
            TrimSpareRows();
            return;
        }

        FollowViewport();
        // The target row may have been removed on the way.
        if (smooth?.Target.Index >= ItemCount)
            EndSmoothScroll();
        if (smooth is null)
            base.OnUpdate();
        else
            MoveSmoothly(smooth);
    }

    protected internal override void OnRectChanged() => FollowViewport();

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        EndSmoothScroll();
    }

    /// <summary>Nothing to read: the list tracks its rows' sizes itself.</summary>
    private protected override void ReadContent() { }

    private protected override void Show()
    {
        EndSmoothScroll();
        pin = null;
        Arrange(moving: true);
    }

    internal void Clear()
    {
        ItemCount = 0;
        IsStarted = false;
        EndSmoothScroll();
        RetireAll();
    }

    internal void ItemsReset(int count)
    {
        ItemCount = count;
        if (!IsStarted)
            return;
        sizes.Remove(0, sizes.Count);
        sizes.Insert(0, count, Settings.DefaultSize);
        pin = null;
        Rebind();
    }

    internal void ItemsInserted(int index, int count)
    {
        ItemCount += count;
        if (!IsStarted || count == 0)
            return;
        sizes.Insert(index, count, Settings.DefaultSize);
        ShiftRows(index, count);
    }

    internal void ItemsRemoved(int index, int count)
    {
        ItemCount -= count;
        if (!IsStarted || count == 0)
            return;
        sizes.Remove(index, count);
        ShiftRows(index, -count);
    }

    void TakeContent()
    {
        Content = Settings.Content ??= Node.Child("Content");
        Content.Rect.Stretch();
        Viewport!.GetOrAdd<Mask>();
        viewport = Viewport!.Rect.Size;
        (Horizontal, Vertical) = (Settings.Horizontal, !Settings.Horizontal);
    }

    void FollowViewport()
    {
        if (!IsStarted || viewport == Viewport!.Rect.Size)
            return;
        viewport = Viewport.Rect.Size;
        RebuildLayoutDueToScrollViewSizeChange();
    }

    void MoveSmoothly(SmoothScroll scroll)
    {
        var left = 1 - scroll.Passed;
        scroll.Passed = Math.Min(1, scroll.Passed + Time.UnscaledDelta / scroll.Seconds);
        if (scroll.Passed < 1)
        {
            // Move by a fraction of the remaining distance, which stays correct when rows on the way turn out larger than estimated.
            var share = Math.Pow((1 - scroll.Passed) / left, 2);
            var target = PlaceFor(scroll.Target);
            Along.Put(target + (Along.Position - target) * share);
            pin = null;
            Arrange(moving: true);
        }
        else
        {
            pin = scroll.Target;
            Arrange();
        }

        if (scroll.Progress?.Invoke(scroll.Passed) == false || scroll.Passed >= 1)
            if (smooth == scroll)
                EndSmoothScroll();
    }

    void EndSmoothScroll()
    {
        var ended = smooth;
        smooth = null;
        ended?.Done?.Invoke();
    }

    /// <summary>The scroll offset that satisfies a pin.</summary>
    double PlaceFor(Pin wanted)
    {
        var place = sizes.StartOf(wanted.Index) + (double)wanted.Pivot * sizes[wanted.Index] - wanted.Offset * Along.View;
        // Aligning the first row with the top scrolls to the very start, including the padding; likewise at the end.
        if (Math.Abs(place - sizes.Before) < 0.01)
            return 0;
        return Math.Abs(place + sizes.After - Along.End) < 0.01 ? Along.End : Math.Clamp(place, 0, Along.End);
    }

    void NotifyPosition()
    {
        if (notifiedPosition == Position)
            return;
        notifiedPosition = Position;
        PositionChanged?.Invoke(notifiedPosition);
    }
}
