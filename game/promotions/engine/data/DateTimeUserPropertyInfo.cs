using System.Runtime.Serialization;

namespace Gridora.Promotions;

/// <summary>The bounds are inclusive, in seconds of the promotion clock.</summary>
[DataContract]
public sealed record DateTimeUserPropertyInfo([property: DataMember] long StartDate, [property: DataMember] long EndDate) : UserPropertyInfo
{
    public override bool Check(object value) => value is DateTime time && PromoManager.ToTimestamp(time) is var seconds && seconds >= StartDate && seconds <= EndDate;
}
