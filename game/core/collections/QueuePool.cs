using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// A pool of copies of a template, such as flying icons or page dots. It grows when no item is free. Release only items taken
/// from this pool, and only once.
/// </summary>
public sealed class QueuePool<T> where T : Component
{
    readonly List<T> poolList = [];
    readonly Queue<T> poolQueue = new();
    readonly T myTemplate;
    readonly Node myParent;

    /// <summary>The template is a component of an inactive tree; the copies become children of the parent.</summary>
    public QueuePool(T template, Node parent, int count)
    {
        (myTemplate, myParent) = (template, parent);
        for (var i = 0; i < count; i++)
            Create();
    }

    public T GetItemFromPool()
    {
        if (poolQueue.Count == 0)
            Create();
        var item = poolQueue.Dequeue();
        item.Node.SetActive(true);
        return item;
    }

    public void ReleaseItem(T item)
    {
        item.Node.SetActive(false);
        poolQueue.Enqueue(item);
    }

    public void ReleaseAllItems()
    {
        poolQueue.Clear();
        poolList.RemoveAll(i => !i.Alive());
        poolList.ForEach(ReleaseItem);
    }

    /// <summary>Destroys the free items; those in use stay.</summary>
    public void Clear()
    {
        foreach (var item in poolQueue)
        {
            poolList.Remove(item);
            if (item.Alive())
                item.Node.DestroyNow();
        }

        poolQueue.Clear();
    }

    public int GetActiveItems() => poolList.Count(i => i.Alive() && i.Node.ActiveSelf);

    public int GetInactiveItems() => poolList.Count(i => i.Alive() && !i.Node.ActiveSelf);

    void Create()
    {
        var item = myTemplate.Node.Copy(myParent).Get<T>()!;
        poolList.Add(item);
        ReleaseItem(item);
    }
}
