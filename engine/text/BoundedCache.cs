namespace Gridora.Engine;

/// <summary>
/// Keeps what was used lately. What lies unused while as many others come as it may hold is forgotten.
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
