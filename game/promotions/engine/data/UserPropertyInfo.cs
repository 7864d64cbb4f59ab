/*
 * Base of the conditions by which a DataNode picks one of its entries. Each derived record tests
 * the value's type before its content. A new kind needs both attributes here: one gives its
 * discriminator in JSON, the other makes it known to the XML serializer.
 */
using System.Runtime.Serialization;
using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A condition on a game value. It never accepts a value of another kind.</summary>
[Data, DataContract]
[JsonDerivedType(typeof(BoolUserPropertyInfo), "Bool"), KnownType(typeof(BoolUserPropertyInfo))]
[JsonDerivedType(typeof(IntUserPropertyInfo), "Int"), KnownType(typeof(IntUserPropertyInfo))]
[JsonDerivedType(typeof(FloatUserPropertyInfo), "Float"), KnownType(typeof(FloatUserPropertyInfo))]
[JsonDerivedType(typeof(StringUserPropertyInfo), "String"), KnownType(typeof(StringUserPropertyInfo))]
[JsonDerivedType(typeof(DateTimeUserPropertyInfo), "DateTime"), KnownType(typeof(DateTimeUserPropertyInfo))]
public abstract record UserPropertyInfo
{
    public abstract bool Check(object value);
}
