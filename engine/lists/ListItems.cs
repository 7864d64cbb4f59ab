using System.Collections;

namespace Gridora.Engine;

/// <summary>
/// The items of a recycling list. The list reflects every change immediately, without animation, keeping its scroll offset and velocity.
/// </summary>
[Data]
public sealed class ListItems<T> : IReadOnlyList<T>
{
    readonly RecyclingList list;
    readonly List<T> items = [];

    /// <summary>Attaches to a list, which stays empty until it is started again.</summary>
    public ListItems(RecyclingList list)
    {
        this.list = list;
        list.Clear();
    }

    public int Count => items.Count;

    public T this[int index] => items[index];

    public void Reset(IEnumerable<T> newItems)
    {
        items.Clear();
        items.AddRange(newItems);
        list.ItemsReset(items.Count);
    }

    public void Add(T item) => Insert(Count, [item]);

    public void AddRange(IReadOnlyCollection<T> newItems) => Insert(Count, newItems);

    public void Insert(int index, T item) => Insert(index, [item]);

    public void Insert(int index, IReadOnlyCollection<T> newItems)
    {
        items.InsertRange(index, newItems);
        list.ItemsInserted(index, newItems.Count);
    }

    public void RemoveAt(int index) => Remove(index, 1);

    public void Remove(int index, int count)
    {
        items.RemoveRange(index, count);
        list.ItemsRemoved(index, count);
    }

    public IEnumerator<T> GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
