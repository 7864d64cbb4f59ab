using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>The list of chat lines. Line types that share a template also share their rows.</summary>
public sealed class ChatListAdapter : GenericListAdapter
{
    /// <summary>Raised when the mouse wheel is turned upwards at the top: the desktop's equivalent of pulling.</summary>
    public event Action? OnWheelAtTop;

    public bool IsBuilt => Data is not null;

    public bool IsLastRowVisible => VisibleRow(ItemCount - 1) is not null;

    /// <summary>Replaces all rows.</summary>
    public void Rebuild(IEnumerable<IListItemData> items, bool keepGradients = false)
    {
        SetupSkipGradientsLogic(keepGradients);
        Initialize(items);
        SetupSkipGradientsLogic(false);
    }

    public void SetScrollerElastic(bool elastic) => Elastic = elastic;

    public void ShowBottomGradient(bool show) => botGradient!.Alpha = show ? 1 : 0;

    public override void OnWheel(PointerEvent pointer)
    {
        base.OnWheel(pointer);
        if (pointer.Wheel.Y > 0 && Position == 1)
            OnWheelAtTop?.Invoke();
    }

    /// <summary>Unlike other lists, the chat is elastic only once it is dragged.</summary>
    protected override void ApplySettings() => SetScrollerElastic(false);

    protected override bool IsRecyclable(ItemHolder holder, int itemIndex, float size)
    {
        var template = rowKinds.Find(kind => kind.Item == Data![itemIndex].CachedType).Template;
        return rowKinds.Exists(kind => kind.Template == template && ((GenericItemViewsHolder)holder).CanPresentModelType(kind.Item));
    }

    protected override void UpdateViewsHolder(ItemHolder holder)
    {
        // The height of a line also depends on the language and on which names are highlighted, so every binding is measured.
        if (holder.ItemIndex < Data!.Count)
            Data[holder.ItemIndex].HasPendingSizeChanges = true;
        base.UpdateViewsHolder(holder);
    }
}
