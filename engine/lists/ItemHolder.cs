namespace Gridora.Engine;

/// <summary>Holds a row's view and knows which item it shows.</summary>
public class ItemHolder
{
    public Node Root { get; private set; } = null!;

    public int ItemIndex { get; internal set; } = -1;

    /// <summary>The fitter that measures the row while it is on.</summary>
    internal SizeFitter? Fitter => Root.Get<SizeFitter>();

    /// <summary>The item it showed before others came or went in front of it; else -1.</summary>
    internal int ShiftedFrom { get; set; } = -1;

    /// <summary>Makes the row from its template and finds its parts.</summary>
    public void Init(Template template, Node parent, int itemIndex)
    {
        Root = template.Copy(parent);
        ItemIndex = itemIndex;
        Root.SetActive(true);
        CollectViews();
    }

    /// <summary>Finds the parts of a fresh row that later bindings fill.</summary>
    public virtual void CollectViews() { }

    /// <summary>Says that the row's content changed, so that the next measuring lays it out again.</summary>
    public virtual void MarkForRebuild() => Root.Rect.MarkLayout();
}
