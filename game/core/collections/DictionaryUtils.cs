namespace Gridora.Core;

public static class DictionaryUtils
{
    /// <summary>The first key with this value, or the default key if there is none.</summary>
    public static TKey? KeyByValue<TKey, TValue>(this IEnumerable<KeyValuePair<TKey, TValue>> dictionary, TValue value) =>
        dictionary.FirstOrDefault(entry => EqualityComparer<TValue>.Default.Equals(entry.Value, value)).Key;
}
