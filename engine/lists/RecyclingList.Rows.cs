namespace Gridora.Engine;

// Which rows have a view, what they show and how large they are.
public abstract partial class RecyclingList
{
    const int SmallestReserve = 4;

    /// <summary>A row that never keeps its size must not stop the game.</summary>
    const int MostPasses = 1000;

    readonly List<ItemHolder> rows = [];
    readonly List<ItemHolder> spare = [];
    (int Index, bool WasInsert) change;
    bool arranging;
    bool again;
    bool measure;

    /// <summary>The rows in sight, in their order.</summary>
    public IReadOnlyList<ItemHolder> VisibleRows => rows;

    /// <summary>The view of an item, or none when it is out of sight.</summary>
    public ItemHolder? VisibleRow(int itemIndex)
    {
        var row = rows.Count == 0 ? -1 : itemIndex - rows[0].ItemIndex;
        return row >= 0 && row < rows.Count ? rows[row] : null;
    }

    /// <summary>
    /// Measures the visible rows whose fitter is on: while rows are being bound, after the last of them, else at once.
    /// The start of the content stays where it is.
    /// </summary>
    public void MeasureAgain()
    {
        measure = true;
        if (IsStarted && !arranging)
            Arrange();
    }

    /// <summary>Makes the view of a row that may show this item.</summary>
    protected abstract ItemHolder CreateViewsHolder(int itemIndex);

    /// <summary>Shows the item with the holder's index in it.</summary>
    protected abstract void UpdateViewsHolder(ItemHolder holder);

    /// <summary>Whether a row that is out of sight may show this item.</summary>
    protected virtual bool IsRecyclable(ItemHolder holder, int itemIndex, float size) => true;

    /// <summary>A visible row's item has another index, since others came or went in front of it.</summary>
    protected virtual void OnItemIndexChangedDueInsertOrRemove(ItemHolder holder, int oldIndex, bool wasInsert, int changeIndex) =>
        UpdateViewsHolder(holder);

    /// <summary>A row was measured, and the rows behind it are about to move.</summary>
    protected virtual void OnItemHeightChangedPreTwinPass(ItemHolder holder) => SwitchFitterOff(holder);

    /// <summary>The same in a horizontal list.</summary>
    protected virtual void OnItemWidthChangedPreTwinPass(ItemHolder holder) => SwitchFitterOff(holder);

    /// <summary>The viewport has another size: all rows are bound and measured again.</summary>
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

    /// <summary>Gives the rows behind a change their new indices. Those of removed items are free.</summary>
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
    /// Makes the rows right for the present place. While the list is moving, what was in sight stands still when rows in
    /// front of it turn out larger or smaller; else the content's start does.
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
            var place = Along.Place;
            var beyond = Math.Max(0, place - Along.End);
            for (var pass = 0; pass < MostPasses; pass++)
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
        PutAway();
        TellPosition();
    }

    void ShowRows()
    {
        var first = ItemCount == 0 ? 0 : sizes.At(Along.Place);
        var last = ItemCount == 0 ? -1 : first;
        while (last >= 0 && last < ItemCount - 1 && sizes.StartOf(last + 1) < Along.Place + Along.View)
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
                TellShift(rows[i]);
        }
    }

    /// <summary>One item that can't be shown must not take the others away.</summary>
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

    void TellShift(ItemHolder row)
    {
        var old = row.ShiftedFrom;
        row.ShiftedFrom = -1;
        Guarded.Run(() => OnItemIndexChangedDueInsertOrRemove(row, old, change.WasInsert, change.Index), row.Root.Path);
    }

    /// <summary>A row for this item: best the one that showed it before, else any spare one that can, else a new one.</summary>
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
    /// Takes the sizes of the rows that ask for it. The place moves on with the row that has to stand still. False when all
    /// stays as it is.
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
            row.Root.Rect.Span(Direction, (float)(sizes.StartOf(row.ItemIndex) - Along.Place), sizes[row.ItemIndex]);
    }

    /// <summary>Switches off the rows that nobody took again, and keeps only as many as may soon be needed.</summary>
    void PutAway()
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
