using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Marks a database that <see cref="Databases"/> can hold.</summary>
public interface IDatabase;

/// <summary>Assets by case-insensitive name. Adding an asset replaces an earlier one of the same name.</summary>
public class DictionaryDatabase<T> : IDatabase, IEnumerable<T> where T : Asset
{
    readonly Dictionary<string, T> allocatedResources = new(StringComparer.OrdinalIgnoreCase);

    public void Add(T resource) => allocatedResources[resource.Name] = resource;

    public void AddRange(IEnumerable<T> resources)
    {
        foreach (var resource in resources)
            Add(resource);
    }

    public T? Get(string? name) => name is null ? null : allocatedResources.GetValueOrDefault(name);

    public bool TryGet(string? name, [NotNullWhen(true)] out T? resource) => (resource = Get(name)) is not null;

    public IEnumerator<T> GetEnumerator() => allocatedResources.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
