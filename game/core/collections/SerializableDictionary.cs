namespace Gridora.Core;

/// <summary>A dictionary of authored data. It enumerates its entries in the order they were written.</summary>
public class SerializableDictionary<TKey, TValue> : OrderedDictionary<TKey, TValue> where TKey : notnull;
