/*
 * Accepts a game value only if it is an int within the bounds, so a minimum above the maximum
 * accepts nothing.
 */
using System.Runtime.Serialization;

namespace Gridora.Promotions;

/// <summary>Both bounds are inclusive.</summary>
[DataContract]
public sealed record IntUserPropertyInfo([property: DataMember] int Min, [property: DataMember] int Max) : UserPropertyInfo
{
    public override bool Check(object value) => value is int number && number >= Min && number <= Max;
}
