/*
 * Collects screens as they are shown and hidden, and reindexes their nodes in UpdateHierarchy, so
 * several additions between two calls cost one sort.
 */
namespace Gridora.Ui;

/// <summary>Keeps the nodes of all visible screens sorted by their offsets.</summary>
public sealed class UISortingSystem
{
    readonly List<UIObject> activeObjects = [];
    bool isHierarchyDirty;

    public IReadOnlyList<UIObject> ActiveObjects => activeObjects;

    public void AddUIObject(UIObject screen)
    {
        activeObjects.Add(screen);
        isHierarchyDirty = true;
    }

    /// <summary>
    /// The remaining screens keep their relative order, so a removal needs no new sort.
    /// </summary>
    public void RemoveUIObject(UIObject screen) => activeObjects.Remove(screen);

    public void UpdateHierarchy()
    {
        if (!isHierarchyDirty)
            return;
        isHierarchyDirty = false;
        activeObjects.Sort((a, b) => a.Offset.CompareTo(b.Offset));
        for (var i = 0; i < activeObjects.Count; i++)
            activeObjects[i].Node.SetIndex(i);
    }
}
