namespace Gridora.Engine;

// Creating, binding, measuring and recycling the rows' views.
public abstract partial class RecyclingList
{
    const int SmallestReserve = 4;

    /// <summary>Limits the layout passes, so that a row whose size never settles cannot hang the game.</summary>
    const int MaxPasses = 1000;

    readonly List<ItemHolder> rows = [];
    readonly List<ItemHolder> spare = [];
    (int Index, bool WasInsert) change;
    bool arranging;
    bool again;
    bool measure;

    /// <summary>The visible rows, in order.</summary>
    public IReadOnlyList<ItemHolder> VisibleRows => rows;

    /// <summary>The view of an item, or null if it is not visible.</summary>
    public ItemHolder? VisibleRow(int itemIndex)
    {
        var row = rows.Count == 0 ? -1 : itemIndex - rows[0].ItemIndex;
        return row >= 0 && row < rows.Count ? rows[row] : null;
    }

    /// <summary>
    /// Measures the visible rows whose fitter is enabled: immediately, or after the last row if rows are being bound. The scroll offset is
    /// kept.
    /// </summary>
    public void MeasureAgain()
    {
        measure = true;
        if (IsStarted && !arranging)
            Arrange();
    }

    /// <summary>Creates a row view suitable for this item.</summary>
    protected abstract ItemHolder CreateViewsHolder(int itemIndex);

    /// <summary>Binds the holder to the item at its index.</summary>
    protected abstract void UpdateViewsHolder(ItemHolder holder);

    /// <summary>Whether an off-screen row can be reused for this item.</summary>
    protected virtual bool IsRecyclable(ItemHolder holder, int itemIndex, float size) => true;

    /// <summary>A visible row's index changed because items were inserted or removed before it.</summary>
    protected virtual void OnItemIndexChangedDueInsertOrRemove(ItemHolder holder, int oldIndex, bool wasInsert, int changeIndex) =>
        UpdateViewsHolder(holder);

    /// <summary>A row was measured, and the rows after it are about to move.</summary>
    protected virtual void OnItemHeightChangedPreTwinPass(ItemHolder holder) => SwitchFitterOff(holder);

    /// <summary>The equivalent of <see cref="OnItemHeightChangedPreTwinPass"/> for a horizontal list.</summary>
    protected virtual void OnItemWidthChangedPreTwinPass(ItemHolder holder) => SwitchFitterOff(holder);

    /// <summary>The viewport was resized: all rows are bound and measured again.</summary>
    protected virtual void RebuildLayoutDueToScrollViewSizeChange() => Rebind();

    static void SwitchFitterOff(ItemHolder holder)
    {
        if (holder.Fitter is { } fitter)
            fitter.Enabled = false;
    }

    void Rebind()
    {
        RetireAll();
        Arrange();
    }

    void RetireAll()
    {
        spare.AddRange(rows);
        rows.Clear();
    }

    /// <summary>Updates the indices of the rows after an insertion or removal, and recycles the rows of removed items.</summary>
    void ShiftRows(int index, int by)
    {
        change = (index, by > 0);
        pin = null;
        for (var i = rows.Count - 1; i >= 0; i--)
        {
            var row = rows[i];
            if (row.ItemIndex < index)
                break;
            if (row.ItemIndex < index - by)
            {
                spare.Add(row);
                rows.RemoveAt(i);
                continue;
            }

            if (row.ShiftedFrom < 0)
                row.ShiftedFrom = row.ItemIndex;
            row.ItemIndex += by;
        }

        Arrange();
    }

    /// <summary>
    /// Updates the rows for the current scroll offset. While scrolling, the visible rows stay in place when earlier rows are measured as
    /// larger or smaller; otherwise the scroll offset is kept.
    /// </summary>
    void Arrange(bool moving = false)
    {
        if (arranging)
        {
            again = true;
            return;
        }

        arranging = true;
        try
        {
            var place = Along.Position;
            var beyond = Math.Max(0, place - Along.End);
            for (var pass = 0; pass < MaxPasses; pass++)
            {
                again = false;
                Along.View = ViewportSize;
                Along.End = Math.Max(0, sizes.Content - Along.View);
                Along.Put(pin is { } wanted ? PlaceFor(wanted)
                    : Elastic ? Math.Min(place, Along.End + beyond)
                    : Math.Clamp(place, 0, Along.End));
                var still = moving && rows.Count > 0 ? rows[0].ItemIndex : 0;
                ShowRows();
                if (!Measure(still, ref place) && !again)
                    break;
            }
        }
        finally
        {
            arranging = false;
        }

        PlaceRows();
        TrimSpareRows();
        NotifyPosition();
    }

    void ShowRows()
    {
        var first = ItemCount == 0 ? 0 : sizes.At(Along.Position);
        var last = ItemCount == 0 ? -1 : first;
        while (last >= 0 && last < ItemCount - 1 && sizes.StartOf(last + 1) < Along.Position + Along.View)
            last++;
        for (var i = rows.Count - 1; i >= 0; i--)
            if (rows[i].ItemIndex < first || rows[i].ItemIndex > last)
            {
                spare.Add(rows[i]);
                rows.RemoveAt(i);
            }

        for (var i = 0; i <= last - first; i++)
        {
            if (i == rows.Count || rows[i].ItemIndex != first + i)
            {
                rows.Insert(i, Take(first + i, i < rows.Count));
                Bind(rows[i]);
            }
            else if (rows[i].ShiftedFrom >= 0)
                NotifyShift(rows[i]);
        }
    }

    /// <summary>An exception in one row must not prevent the others from being shown.</summary>
    void Bind(ItemHolder row)
    {
        try
        {
            UpdateViewsHolder(row);
        }
        catch (Exception e)
        {
            Log.Error(e, row.Root.Path);
        }
    }

    void NotifyShift(ItemHolder row)
    {
        var old = row.ShiftedFrom;
        row.ShiftedFrom = -1;
        Guarded.Run(() => OnItemIndexChangedDueInsertOrRemove(row, old, change.WasInsert, change.Index), row.Root.Path);
    }

    /// <summary>Gets a row for this item: preferably the one that showed it before, else any reusable one, else a new one.</summary>
    ItemHolder Take(int itemIndex, bool inFront)
    {
        var found = -1;
        for (var i = spare.Count - 1; i >= 0 && (found < 0 || spare[found].ItemIndex != itemIndex); i--)
            if ((found < 0 || spare[i].ItemIndex == itemIndex) && IsRecyclable(spare[i], itemIndex, sizes[itemIndex]))
                found = i;
        ItemHolder row;
        if (found < 0)
            row = CreateViewsHolder(itemIndex);
        else
        {
            row = spare[found];
            spare.RemoveAt(found);
        }

        row.ItemIndex = itemIndex;
        row.ShiftedFrom = -1;
        row.Root.SetIndex(inFront ? 0 : int.MaxValue);
        var padding = Settings.Padding;
        if (Settings.Horizontal)
            row.Root.Rect.Fill(1, padding.Top, padding.Bottom);
        else
            row.Root.Rect.Fill(0, padding.Left, padding.Right);
        row.Root.SetActive(true);
        return row;
    }

    /// <summary>
    /// Measures the rows that need it, adjusting the scroll offset so that row <paramref name="still"/> stays in place. False if no size
    /// changed.
    /// </summary>
    bool Measure(int still, ref double place)
    {
        if (!measure)
            return false;
        measure = false;
        var changed = false;
        foreach (var row in rows)
        {
            if (row.Fitter is not { Enabled: true })
                continue;
            row.Root.Rect.ForceLayout();
            var size = Math.Max(1, row.Root.Rect.Size[Direction]);
            if (Settings.Horizontal)
                OnItemWidthChangedPreTwinPass(row);
            else
                OnItemHeightChangedPreTwinPass(row);
            var more = size - sizes[row.ItemIndex];
            if (more == 0)
                continue;
            changed = true;
            sizes[row.ItemIndex] = size;
            if (row.ItemIndex < still)
                place += more;
        }

        return changed;
    }

    void PlaceRows()
    {
        foreach (var row in rows)
            row.Root.Rect.Span(Direction, (float)(sizes.StartOf(row.ItemIndex) - Along.Position), sizes[row.ItemIndex]);
    }

    /// <summary>Deactivates the unused rows and trims the pool.</summary>
    void TrimSpareRows()
    {
        while (spare.Count > Math.Max(SmallestReserve, rows.Count))
        {
            spare[0].Root.Destroy();
            spare.RemoveAt(0);
        }

        for (var i = spare.Count - 1; i >= 0; i--)
            spare[i].Root.SetActive(false);
    }
}
