namespace Gridora.Engine;

/// <summary>
/// A two-generation cache of recently used values. An entry is evicted if it stays unused for a whole generation of <c>size</c> others.
/// </summary>
sealed class BoundedCache<TKey, TValue>(int size) where TKey : notnull
{
    Dictionary<TKey, TValue> young = [];
    Dictionary<TKey, TValue> old = [];

    internal TValue Get(TKey key, Func<TKey, TValue> make)
    {
        if (young.TryGetValue(key, out var value))
            return value;
        if (!old.TryGetValue(key, out value))
            value = make(key);
        if (young.Count >= size)
        {
            (young, old) = (old, young);
            young.Clear();
        }

        young[key] = value;
        return value;
    }

    internal void Clear()
    {
        young.Clear();
        old.Clear();
    }
}
