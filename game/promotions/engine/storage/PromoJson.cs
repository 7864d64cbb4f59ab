/*
 * Holds the JSON settings that StorageUtils uses for reading and writing alike. Colours and
 * sprites are stored as plain strings through TextConverter, and RefuseNullElements adds a check
 * for null elements to each collection type.
 */
using System.Collections;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>Strict JSON options: null is refused wherever the types do not allow it, including in collections.</summary>
static class PromoJson
{
    /// <summary>
    /// The nullable annotations are enforced for members but not for collection elements, which is
    /// why the modifier is needed. A colour text that cannot be parsed reads as the default colour
    /// instead of failing.
    /// </summary>
    public static JsonSerializerOptions Options { get; } = new()
    {
        IncludeFields = true,
        RespectNullableAnnotations = true,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { RefuseNullElements } },
        Converters =
        {
            new TextConverter<SKColor>(colour => colour.ToString(), text => SKColor.TryParse(text, out var colour) ? colour : default),
            // Only the data of bundles can name pictures, and stored records hold none of it.
            new TextConverter<Sprite?>(sprite => sprite?.Name ?? "", _ => null),
        },
    };

    static void RefuseNullElements(JsonTypeInfo type)
    {
        // The check runs before writing and after reading. For a dictionary it looks at the
        // values, because the entries themselves are structs and cannot be null.
        if (type.Kind is JsonTypeInfoKind.Enumerable or JsonTypeInfoKind.Dictionary)
            type.OnSerializing = type.OnDeserialized = collection =>
            {
                if ((collection is IDictionary map ? map.Values : (IEnumerable)collection).Cast<object?>().Contains(null))
                    throw new JsonException("A collection contains null");
            };
    }

    sealed class TextConverter<T>(Func<T, string> write, Func<string, T> read) : JsonConverter<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => read(reader.GetString() ?? "");

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue(write(value));
    }
}
