/*
 * Lets the serializer treat a protobuf message as one Base64 string instead of walking its
 * properties; the factory makes a typed converter for each message class it is asked about.
 */
using System.Text.Json;
using System.Text.Json.Serialization;
using Google.Protobuf;

namespace Gridora.Server;

/// <summary>Stores any protobuf message inside a record as its Base64-encoded wire format.</summary>
sealed class ProtobufConverter : JsonConverterFactory
{
    /// <summary>
    /// The interface IMessage itself is turned down, since Converter has to create an instance.
    /// </summary>
    public override bool CanConvert(Type type) => type.IsClass && type.IsAssignableTo(typeof(IMessage));

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    sealed class Converter<T> : JsonConverter<T> where T : IMessage, new()
    {
        /// <summary>
        /// Malformed content throws, which RecordFormat.CanRead reports as unreadable.
        /// </summary>
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var message = new T();
            message.MergeFrom(reader.GetBytesFromBase64());
            return message;
        }

        public override void Write(Utf8JsonWriter writer, T message, JsonSerializerOptions options) =>
            writer.WriteBase64StringValue(message.ToByteArray());
    }
}
