using System.Collections;

namespace Gridora.Core;

/// <summary>The shipped databases while the features fill them. Several features may add to the same one.</summary>
public sealed class DatabaseSet : IEnumerable<IDatabase>
{
    readonly List<IDatabase> databases = [];

    /// <summary>The database of that type, created on first use.</summary>
    public T Of<T>() where T : class, IDatabase, new()
    {
        if (databases.OfType<T>().FirstOrDefault() is not { } database)
            databases.Add(database = new T());
        return database;
    }

    public IEnumerator<IDatabase> GetEnumerator() => databases.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
