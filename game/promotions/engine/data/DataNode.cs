using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A node of a decision tree over the game's data.</summary>
[Data]
public sealed class DataNode
{
    /// <summary>If present, the node reads a game value and takes the first entry whose condition accepts it.</summary>
    public List<DataNode>? Entries { get; set; }

    /// <summary>Taken if no entry applies.</summary>
    public DataNode? Default { get; set; }

    /// <summary>The result if there is neither an applying entry nor a default.</summary>
    public DataValue? Value { get; set; }

    /// <summary>For an entry: the condition on its parent's game value.</summary>
    public UserPropertyInfo? UserPropertyInfo { get; set; }

    /// <summary>Which game value the data-access delegate reads.</summary>
    public int MethodId { get; set; }

    public DataValue[] Parameters { get; set; } = [];

    /// <summary>If present, the first game value read is frozen under this key until one of the reset events is published.</summary>
    public string? PersistenceKey { get; set; }

    public string[] PersistenceResetEvents { get; set; } = [];

    public object? Resolve()
    {
        if (Entries is not null && (string.IsNullOrEmpty(PersistenceKey) ? ReadGameValue() : GetPersistenceKeyValue(PersistenceKey)) is { } value)
            foreach (var entry in Entries)
                if (entry.UserPropertyInfo?.Check(value) == true)
                    return entry.Resolve();
        return Default is null ? Value?.Content : Default.Resolve();
    }

    /// <summary>Everything that <see cref="Resolve"/> can return.</summary>
    public IEnumerable<object?> GetPossibleValues() =>
        (Entries ?? []).SelectMany(entry => entry.GetPossibleValues()).Concat(Default?.GetPossibleValues() ?? [Value?.Content]);

    object? GetPersistenceKeyValue(string key)
    {
        var frozen = PromoSystem.Instance.DataAccessPersistenceManager;
        if (frozen.TryToGetPersistenceInfo(key, out var info))
            return info.Value?.Content;
        var value = ReadGameValue();
        frozen.StoreDataAccessPersistenceInfo(key, PersistenceResetEvents, value);
        return value;
    }

    object? ReadGameValue() =>
        PromoManager.DataAccessDelegate?.Execute(MethodId, Parameters.Length == 0 ? [] : Array.ConvertAll(Parameters, parameter => parameter.Content));
}
