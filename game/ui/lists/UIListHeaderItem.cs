namespace Gridora.Ui;

/// <summary>Shows a <see cref="ListHeaderData"/>. Its look and text come from the template.</summary>
public sealed class UIListHeaderItem : UIBaseItem
{
    public override void Setup(IListItemData item, int index) { }
}
