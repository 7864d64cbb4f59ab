namespace Gridora.Engine;

/// <summary>Holds a row's view and the index of the item it shows.</summary>
public class ItemHolder
{
    public Node Root { get; private set; } = null!;

    public int ItemIndex { get; internal set; } = -1;

    /// <summary>The row is measured while this fitter is enabled.</summary>
    internal SizeFitter? Fitter => Root.Get<SizeFitter>();

    /// <summary>The item index before an insertion or removal shifted it; otherwise -1.</summary>
    internal int ShiftedFrom { get; set; } = -1;

    /// <summary>Instantiates the row from its template and calls <see cref="CollectViews"/>.</summary>
    public void Init(Template template, Node parent, int itemIndex)
    {
        Root = template.Copy(parent);
        ItemIndex = itemIndex;
        Root.SetActive(true);
        CollectViews();
    }

    /// <summary>Looks up the components of a new row, for later binding.</summary>
    public virtual void CollectViews() { }

    /// <summary>Signals that the row's content changed, so that it is laid out again when next measured.</summary>
    public virtual void MarkForRebuild() => Root.Rect.MarkLayout();
}
