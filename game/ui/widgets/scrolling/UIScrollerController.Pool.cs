using Gridora.Engine;

namespace Gridora.Ui;

// Taking items out of the content and putting them back.
public sealed partial class UIScrollerController
{
    readonly List<Node> itemsPool = [];

    /// <summary>Items that are inactive only because they are outside the view.</summary>
    readonly List<Node> itemsOutOfView = [];

    /// <summary>Every child that the content has had at an <see cref="Init"/>.</summary>
    public IReadOnlyList<Node> ItemsPool => itemsPool;

    /// <summary>Puts a pool entry back into the content at its index. Returns null for an index beyond the pool.</summary>
    public Node? GetItemFromPool(int index, bool activate)
    {
        if (itemsPool.ElementAtOrDefault(index) is not { } item)
            return null;
        if (item.Parent != scrollerContent)
        {
            item.SetParent(scrollerContent, keepPlace: false);
            item.SetActive(activate || item.ActiveSelf);
        }

        item.SetIndex(index);
        return item;
    }

    /// <summary>Takes a child out of the content and deactivates it.</summary>
    public void DeattachChild(int index)
    {
        var item = scrollerContent.Children[index];
        itemsOutOfView.Remove(item);
        item.SetParent(Node.Parent, keepPlace: false);
        item.SetActive(false);
    }

    /// <summary>Puts all pool entries back into the content, active.</summary>
    public void RestoreChilds()
    {
        for (var i = 0; i < itemsPool.Count; i++)
            GetItemFromPool(i, activate: true)!.SetActive(true);
    }

    void CollectPool()
    {
        itemsPool.RemoveAll(item => !item.Alive());
        itemsPool.AddRange([.. scrollerContent.Children.Except(itemsPool)]);
        foreach (var item in itemsOutOfView.Intersect(scrollerContent.Children))
            item.SetActive(true);
        itemsOutOfView.Clear();
    }
}
