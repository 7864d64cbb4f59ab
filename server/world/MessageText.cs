using System.Text.Json;
using System.Text.Json.Serialization;
using Google.Protobuf;

namespace Gridora.Server;

/// <summary>Lets a record hold messages of the protocol, such as rewards that wait for their player.</summary>
sealed class MessageText<T>(MessageParser<T> parser) : JsonConverter<T> where T : IMessage<T>
{
    public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) => parser.ParseFrom(reader.GetBytesFromBase64());

    public override void Write(Utf8JsonWriter writer, T message, JsonSerializerOptions options) => writer.WriteBase64StringValue(message.ToByteArray());
}
