/*
 * Accepts only a string that equals the expected one exactly, including its case.
 */
using System.Runtime.Serialization;

namespace Gridora.Promotions;

[DataContract]
public sealed record StringUserPropertyInfo([property: DataMember] string Expected) : UserPropertyInfo
{
    public override bool Check(object value) => value is string text && text == Expected;
}
