namespace Gridora.Promotions;

public sealed record StringUserPropertyInfo(string Expected) : UserPropertyInfo
{
    public override bool Check(object value) => value is string text && text == Expected;
}
