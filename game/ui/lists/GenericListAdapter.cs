using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Maps an item type to its row template.</summary>
public readonly record struct RowKind(Type Item, Template Template);

/// <summary>
/// A list with one row template per item type. The layout registers the templates with <see cref="Rows{T}"/>; the screen fills the
/// list with <see cref="Initialize"/>.
/// </summary>
public class GenericListAdapter : RecyclingList
{
    public List<RowKind> rowKinds = [];

    /// <summary>Gradients at the two ends that indicate more content. Set both or neither.</summary>
    public Group? topGradient;
    public Group? botGradient;

    bool skipGradientsLogic;
    bool skipGradientsReset;
    bool botGradientHasToBeActive = true;

    public ListItems<IListItemData>? Data { get; private set; }

    /// <summary>Invoked with an item's index before the item is bound to its row.</summary>
    public event Action<int>? OnDataSetup;

    public event Action? OnInitialize;

    /// <summary>Registers the row template for an item type.</summary>
    public GenericListAdapter Rows<T>(Template template) where T : IListItemData
    {
        rowKinds.Add(new RowKind(typeof(T), template));
        Settings.ItemTemplate ??= template;
        return this;
    }

    /// <summary>Replaces all items and scrolls to the start.</summary>
    public void Initialize(IEnumerable<IListItemData> items)
    {
        PreInitialize();
        Data = new ListItems<IListItemData>(this);
        Data.Reset(items);
        // Remeasure items that were measured before too, because the list starts with no cached sizes.
        foreach (var item in Data)
            item.HasPendingSizeChanges = true;
        Start();
        ResetGradients();
        ApplySettings();
    }

    /// <summary>Replaces all items and keeps the scroll position.</summary>
    public void Reload(IEnumerable<IListItemData> items)
    {
        var position = FirstVisible;
        Initialize(items);
        RestorePosition(position);
    }

    /// <summary>Returns to an earlier <see cref="RecyclingList.FirstVisible"/>, or to the last row if the list has become shorter.</summary>
    public void RestorePosition((int Index, float Offset) position) => ScrollTo(Math.Min(position.Index, ItemCount - 1), position.Offset);

    /// <summary>The item's index among those of its type, so that headings do not disturb alternating row colours.</summary>
    public int TypeIndexOf(int itemIndex) => Data!.Take(itemIndex).Count(item => item.CachedType == Data![itemIndex].CachedType);

    public void EnableGradients()
    {
        EnableTopGradient(true);
        EnableBottomGradient(true);
    }

    public void DisableGradients()
    {
        EnableTopGradient(false);
        EnableBottomGradient(false);
    }

    public void EnableTopGradient(bool enable) => topGradient?.Node.SetActive(enable);

    public void EnableBottomGradient(bool enable) => botGradient?.Node.SetActive(enable);

    /// <summary>Freezes both gradients as they are.</summary>
    public void SetupSkipGradientsLogic(bool skip) => skipGradientsLogic = skip;

    /// <summary>Makes <see cref="Initialize"/> leave the gradients as they are.</summary>
    public void SetupSkipGradientsReset(bool skip) => skipGradientsReset = skip;

    /// <summary>With false, the bottom gradient stays hidden even if more rows follow.</summary>
    public void SetupBotGradientStatus(bool active) => botGradientHasToBeActive = active;

    public void Clear() => Data?.Reset([]);

    public void AddItemAt(int index, IListItemData item)
    {
        if (Data is not null && index >= 0 && index <= Data.Count)
            Data.Insert(index, item);
    }

    public void AddItemsAtEnd(params IReadOnlyCollection<IListItemData> items) => Data?.AddRange(items);

    public void AddItemsAtStart(params IReadOnlyCollection<IListItemData> items) => Data?.Insert(0, items);

    /// <summary>The first step of <see cref="Initialize"/>.</summary>
    protected virtual void PreInitialize() => OnInitialize?.Invoke();

    /// <summary>The last step of <see cref="Initialize"/>.</summary>
    protected virtual void ApplySettings() => Elastic = Core.Databases.GetSetting<UISettings>().isElastic;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (topGradient is null || botGradient is null || skipGradientsLogic)
            return;
        // The gradients lie along the top and bottom edges.
        if (Data is null || ContentSize <= ViewportSize || Settings.Horizontal)
        {
            topGradient.Alpha = botGradient.Alpha = 0;
            return;
        }

        var step = Time.Delta * Core.Databases.GetSetting<UISettings>().GradientFadeInOutTimeMultipl;
        topGradient.Alpha += Position < 1 ? step : -step;
        botGradient.Alpha += Position > 0 && botGradientHasToBeActive ? step : -step;
    }

    protected override ItemHolder CreateViewsHolder(int itemIndex)
    {
        var type = Data![itemIndex].CachedType;
        var kind = rowKinds.Find(k => k.Item == type);
        if (kind.Template is null)
            throw new InvalidOperationException("Unrecognized model type: " + type.Name);
        var holder = new GenericItemViewsHolder(type);
        holder.Init(kind.Template, Settings.Content!, itemIndex);
        return holder;
    }

    protected override bool IsRecyclable(ItemHolder holder, int itemIndex, float size) =>
        ((GenericItemViewsHolder)holder).CanPresentModelType(Data![itemIndex].CachedType);

    protected override void UpdateViewsHolder(ItemHolder holder)
    {
        var index = holder.ItemIndex;
        if (Data is null || index >= Data.Count || ((GenericItemViewsHolder)holder).baseItem is not { } view)
            return;
        OnDataSetup?.Invoke(index);
        view.Setup(Data[index], index);
        // Other code looks rows up by this name.
        view.Node.Name = $"item_{index}";
        if (!Data[index].HasPendingSizeChanges)
            return;
        holder.MarkForRebuild();
        MeasureAgain();
    }

    protected override void OnItemHeightChangedPreTwinPass(ItemHolder holder)
    {
        base.OnItemHeightChangedPreTwinPass(holder);
        Data![holder.ItemIndex].HasPendingSizeChanges = false;
    }

    protected override void OnItemWidthChangedPreTwinPass(ItemHolder holder)
    {
        base.OnItemWidthChangedPreTwinPass(holder);
        Data![holder.ItemIndex].HasPendingSizeChanges = false;
    }

    protected override void RebuildLayoutDueToScrollViewSizeChange()
    {
        foreach (var item in Data!)
            item.HasPendingSizeChanges = true;
        base.RebuildLayoutDueToScrollViewSizeChange();
    }

    void ResetGradients()
    {
        if (topGradient is null || botGradient is null || skipGradientsLogic || skipGradientsReset)
            return;
        topGradient.Alpha = 0;
        botGradient.Alpha = ContentSize > ViewportSize && botGradientHasToBeActive && !Settings.Horizontal ? 1 : 0;
    }
}
