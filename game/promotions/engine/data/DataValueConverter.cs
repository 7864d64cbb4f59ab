/*
 * Converts campaign values to and from JSON. Read takes the plain forms straight from the token
 * and hands the rest to ReadKind, which looks up the member's name in the table of kinds. Write
 * searches the same table by type. DataAccess also derives the types allowed in XML trees from
 * this table, so a new kind affects both formats.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>
/// Writes a boolean, integer or text as itself, and any other value as an object with one member that names its kind, such as
/// <c>{"float": 0.5}</c>. Downloaded data can create only the kinds listed here.
/// </summary>
public sealed class DataValueConverter : JsonConverter<DataValue>
{
    /// <summary>
    /// The names are part of the stored format, so renaming one makes existing data unreadable.
    /// </summary>
    static readonly Dictionary<string, Type> kinds = new()
    {
        ["float"] = typeof(float),
        ["dateTime"] = typeof(DateTime),
        ["strings"] = typeof(List<string>),
        ["stringArray"] = typeof(string[]),
        ["rectangle"] = typeof(SKRect),
        ["colour"] = typeof(SKColor),
        ["vector2"] = typeof(Vector2),
        ["vector3"] = typeof(Vector3),
        ["vector4"] = typeof(Vector4),
        ["rotation"] = typeof(Quaternion),
        ["colourSet"] = typeof(ColorSet),
        ["navigation"] = typeof(NavigationSettings),
        ["textAlign"] = typeof(TextAlign),
        ["sprite"] = typeof(Sprite),
        ["node"] = typeof(DataNode),
        ["nodes"] = typeof(List<DataNode>),
        ["condition"] = typeof(UserPropertyInfo),
        ["offerType"] = typeof(OfferType),
        ["productInfoOperation"] = typeof(ProductInfoOperation),
        ["displayType"] = typeof(DisplayType),
        ["storeChanges"] = typeof(StoreChanges[]),
        ["displays"] = typeof(PromotionDisplayConfig[]),
        ["actions"] = typeof(ActionConfig[]),
    };

    internal static IEnumerable<Type> Kinds => kinds.Values;

    /// <summary>
    /// A number that fits an int becomes an int, and any other number a float: 5 gives the int 5,
    /// and 0.5 the float 0.5. This is why Write names the kind of a float, since 5f as a bare 5
    /// would come back as an int.
    /// </summary>
    public override DataValue Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => reader.TokenType switch
    {
        JsonTokenType.True or JsonTokenType.False => reader.GetBoolean(),
        JsonTokenType.String => reader.GetString()!,
        JsonTokenType.Number when reader.TryGetInt32(out var number) => (DataValue)number,
        JsonTokenType.Number => reader.GetSingle(),
        _ => ReadKind(JsonElement.ParseValue(ref reader), options),
    };

    public override void Write(Utf8JsonWriter writer, DataValue value, JsonSerializerOptions options)
    {
        if (value.Content is bool or int or string)
        {
            JsonSerializer.Serialize(writer, value.Content, options);
            return;
        }

        // The search accepts derived types, so an IntUserPropertyInfo is found as a condition. It
        // is then serialized as the table's type, not its own, which makes the serializer add the
        // discriminator that reading needs. For an unlisted type the name is null and the value is
        // refused.
        var (name, type) = kinds.FirstOrDefault(kind => kind.Value.IsInstanceOfType(value.Content));
        writer.WriteStartObject();
        writer.WritePropertyName(name ?? throw new JsonException($"Campaign data can't hold a {value.Content.GetType().Name}"));
        JsonSerializer.Serialize(writer, value.Content, type, options);
        writer.WriteEndObject();
    }

    static DataValue ReadKind(JsonElement json, JsonSerializerOptions options)
    {
        // The check for an object comes first because EnumerateObject throws another exception on
        // anything else. An empty object, a second member or an unlisted name is refused.
        if (json.ValueKind != JsonValueKind.Object || json.EnumerateObject().ToArray() is not [var member]
            || !kinds.TryGetValue(member.Name, out var type))
            throw new JsonException("Expected a value of a known kind");
        // A null inside a known kind, such as a null list of strings, is refused, so the content
        // is never null here.
        return new DataValue(member.Value.Deserialize(type, options) ?? throw new JsonException($"Expected a {member.Name}"));
    }
}
