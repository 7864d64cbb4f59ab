using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Binds a property to the result of a decision tree. <see cref="BindableProperties"/> lists the properties.</summary>
[Data]
public sealed class DataAccess : IJsonOnDeserialized
{
    /// <summary>The kinds of values that a tree in XML may contain. XML has one form for lists and arrays of strings.</summary>
    public static IEnumerable<Type> DataAccessableTypes => DataValueConverter.Kinds.Where(kind => kind != typeof(string[]));

    /// <summary>For layouts: the node or component to set. By default, the target is the owner of the data access.</summary>
    [JsonIgnore]
    public object? TargetObject { get; set; }

    public string PropertyName { get; set; } = "";

    public DataNode? RootNode { get; set; }

    /// <summary>The tree in the older XML form. It is read only if there is no <see cref="RootNode"/>.</summary>
    public byte[]? SerializedData { get; set; }

    /// <summary>Processes those of the given keys that have an entry.</summary>
    public static void Process(Dictionary<string, DataAccess> accesses, object owner, ReadOnlySpan<string> keys)
    {
        foreach (var key in keys)
            if (accesses.TryGetValue(key, out var access))
                access.Process(owner);
    }

    /// <summary>Sets the property. It stays unchanged if the result does not suit it or the player's data is missing.</summary>
    public void Process(object owner)
    {
        if (PromoManager.DataAccessDelegate is { HasData: false })
            return;
        var target = TargetObject ?? owner;
        if (BindableProperties.Find(target, PropertyName) is not { } property)
            Log.Warning("DataAccess: PropertyInfo not defined");
        else if (RootNode is not null)
            property.Set(target, RootNode.Resolve());
    }

    /// <exception cref="System.Text.Json.JsonException">The XML is not a valid tree.</exception>
    public void OnAfterDeserialize()
    {
        if (SerializedData is { Length: > 0 })
            RootNode ??= DataNodeXml.Read(SerializedData);
    }

    void IJsonOnDeserialized.OnDeserialized() => OnAfterDeserialize();
}
