/*
 * Caches a row's view and its size fitter, which stays off until MarkForRebuild enables it.
 */
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Holds a row created for one item type.</summary>
public sealed class GenericItemViewsHolder(Type itemType) : ItemHolder
{
    public UIBaseItem? baseItem;

    SizeFitter? fitter;

    /// <summary>
    /// Compares exactly, so a row for ExtraItemData is refused for the derived
    /// ExtraItemAltenativeData.
    /// </summary>
    public bool CanPresentModelType(Type type) => type == itemType;

    public override void CollectViews()
    {
        baseItem = Root.Get<UIBaseItem>();
        fitter = Root.Get<SizeFitter>();
        fitter?.Enabled = false;
    }

    public override void MarkForRebuild()
    {
        base.MarkForRebuild();
        fitter?.Enabled = true;
    }
}
