/*
 * Accepts a game value only if it is a bool equal to the expected one.
 */
using System.Runtime.Serialization;

namespace Gridora.Promotions;

[DataContract]
public sealed record BoolUserPropertyInfo([property: DataMember] bool Expected) : UserPropertyInfo
{
    public override bool Check(object value) => value is bool flag && flag == Expected;
}
