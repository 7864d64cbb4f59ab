namespace Gridora.Promotions;

/// <summary>Compares to two decimals. Both bounds are inclusive.</summary>
public sealed record FloatUserPropertyInfo(float Min, float Max) : UserPropertyInfo
{
    public override bool Check(object value) => value is float number && Hundredths(number) >= Hundredths(Min) && Hundredths(number) <= Hundredths(Max);

    static float Hundredths(float value) => MathF.Round(value * 100, MidpointRounding.ToEven);
}
