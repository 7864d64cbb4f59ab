/*
 * Accepts a float between two bounds, once all three are rounded to whole hundredths.
 */
using System.Runtime.Serialization;

namespace Gridora.Promotions;

/// <summary>Compares to two decimals. Both bounds are inclusive.</summary>
[DataContract]
public sealed record FloatUserPropertyInfo([property: DataMember] float Min, [property: DataMember] float Max) : UserPropertyInfo
{
    public override bool Check(object value) => value is float number && Hundredths(number) >= Hundredths(Min) && Hundredths(number) <= Hundredths(Max);

    /// <summary>
    /// Hides small float errors at the bounds: 0.998 meets a minimum of 1, because both give 100.
    /// </summary>
    static float Hundredths(float value) => MathF.Round(value * 100, MidpointRounding.ToEven);
}
