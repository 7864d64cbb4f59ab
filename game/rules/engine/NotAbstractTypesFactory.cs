namespace Gridora.Rules;

/// <summary>The fixed list of class names that a cell may use. Configuration is downloaded, so names are never resolved by reflection.</summary>
public sealed class NotAbstractTypesFactory<T>
{
    readonly Dictionary<string, Func<T>> creators = [];

    public IReadOnlyCollection<string> Names => creators.Keys;

    public void Add(string className, Func<T> create) => creators.Add(className, create);

    public T Create(string className) =>
        creators.TryGetValue(className, out var create) ? create() : throw new FormatException($"Class {className} not found");
}
