using System.Collections;
using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>A table that <see cref="Databases"/> holds.</summary>
public interface IDatabase;

/// <summary>Assets by their names, in any letter case. A later one takes the place of an earlier one of the same name.</summary>
public class DictionaryDatabase<T> : IDatabase, IEnumerable<T> where T : Asset
{
    readonly Dictionary<string, T> allocatedResources = new(StringComparer.OrdinalIgnoreCase);

    public void Add(T resource) => allocatedResources[resource.Name] = resource;

    public T? Get(string? name) => name is null ? null : allocatedResources.GetValueOrDefault(name);

    public bool TryGet(string? name, [NotNullWhen(true)] out T? resource) => (resource = Get(name)) is not null;

    public IEnumerator<T> GetEnumerator() => allocatedResources.Values.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
