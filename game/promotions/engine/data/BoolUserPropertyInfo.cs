namespace Gridora.Promotions;

public sealed record BoolUserPropertyInfo(bool Expected) : UserPropertyInfo
{
    public override bool Check(object value) => value is bool flag && flag == Expected;
}
