using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>A condition on a game value. It never accepts a value of another kind.</summary>
[Data]
[JsonDerivedType(typeof(BoolUserPropertyInfo), "Bool")]
[JsonDerivedType(typeof(IntUserPropertyInfo), "Int")]
[JsonDerivedType(typeof(FloatUserPropertyInfo), "Float")]
[JsonDerivedType(typeof(StringUserPropertyInfo), "String")]
[JsonDerivedType(typeof(DateTimeUserPropertyInfo), "DateTime")]
public abstract record UserPropertyInfo
{
    public abstract bool Check(object value);
}
