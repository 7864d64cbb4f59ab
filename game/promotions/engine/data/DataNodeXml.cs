using System.Reflection;
using System.Runtime.Serialization;
using System.Text.Json;
using System.Xml;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>Reads decision trees in their older form, data-contract XML. Members must appear in alphabetical order.</summary>
static class DataNodeXml
{
    const string SerializationNamespace = "http://schemas.microsoft.com/2003/10/Serialization/";
    const int MaxDepth = 64;
    const int MaxItems = 10_000;

    /// <exception cref="JsonException">The XML is invalid. Like invalid JSON, this refuses the asset that contains it.</exception>
    public static DataNode? Read(byte[] xml)
    {
        var surrogates = new Surrogates();
        var serializer = new DataContractSerializer(typeof(DataNode), new DataContractSerializerSettings
        {
            KnownTypes = DataAccess.DataAccessableTypes.Select(surrogates.GetSurrogateType),
            MaxItemsInObjectGraph = MaxItems,
        });
        serializer.SetSerializationSurrogateProvider(surrogates);
        try
        {
            RefuseReferences(xml);
            using var reader = Open(xml);
            return (DataNode?)serializer.ReadObject(reader);
        }
        catch (Exception e) when (e is XmlException or SerializationException or InvalidCastException or ArgumentException or MemberAccessException
            or TargetInvocationException)
        {
            // ArgumentException is thrown for a repeated dictionary key, MemberAccessException for a condition without a kind, and the last
            // for a missing key.
            throw new JsonException($"The decision tree can't be read: {e.Message}", e);
        }
    }

    static XmlDictionaryReader Open(byte[] xml) => XmlDictionaryReader.CreateTextReader(xml, new XmlDictionaryReaderQuotas { MaxDepth = MaxDepth });

    /// <summary>With references, a small download could describe a cyclic or exponentially large tree.</summary>
    static void RefuseReferences(byte[] xml)
    {
        using var reader = Open(xml);
        while (reader.Read())
            if (reader.NodeType == XmlNodeType.Element && reader.GetAttribute("Ref", SerializationNamespace) is not null)
                throw new SerializationException("References are not allowed");
    }

    [DataContract(Name = "Color")]
    sealed record StoredColor([property: DataMember] string? Hex);

    [DataContract(Name = "Sprite")]
    sealed record StoredSprite([property: DataMember] string? Name);

    /// <summary>Stands in for the two kinds that have no settable members.</summary>
    sealed class Surrogates : ISerializationSurrogateProvider
    {
        public Type GetSurrogateType(Type type) => type == typeof(SKColor) ? typeof(StoredColor) : type == typeof(Sprite) ? typeof(StoredSprite) : type;

        public object GetDeserializedObject(object value, Type targetType) => value switch
        {
            StoredColor stored => SKColor.TryParse(stored.Hex, out var colour) ? colour : throw new SerializationException("Expected a colour"),
            StoredSprite stored => SettingsAsset.FindReferred<Sprite>(stored.Name ?? "") ?? throw new SerializationException($"There is no sprite {stored.Name}"),
            DataValue { Content: null } => throw new SerializationException("A value has no content"),
            _ => value,
        };

        public object GetObjectToSerialize(object value, Type targetType) => throw new NotSupportedException("Trees are written as JSON");
    }
}
