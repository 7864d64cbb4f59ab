using System.Runtime.Serialization;
using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A value in campaign data, of one of the kinds that <see cref="DataValueConverter"/> lists.</summary>
[Data, DataContract, JsonConverter(typeof(DataValueConverter))]
public sealed record DataValue([property: DataMember] object Content)
{
    public static implicit operator DataValue(bool value) => new(Content: value);

    public static implicit operator DataValue(int value) => new(Content: value);

    public static implicit operator DataValue(float value) => new(Content: value);

    public static implicit operator DataValue(string value) => new(Content: value);
}
