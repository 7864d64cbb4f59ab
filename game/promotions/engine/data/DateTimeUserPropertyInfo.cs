namespace Gridora.Promotions;

/// <summary>The bounds are inclusive, in seconds of the promotion clock.</summary>
public sealed record DateTimeUserPropertyInfo(long StartDate, long EndDate) : UserPropertyInfo
{
    public override bool Check(object value) => value is DateTime time && PromoManager.ToTimestamp(time) is var seconds && seconds >= StartDate && seconds <= EndDate;
}
