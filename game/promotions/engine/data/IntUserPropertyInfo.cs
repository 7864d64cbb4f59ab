namespace Gridora.Promotions;

/// <summary>Both bounds are inclusive.</summary>
public sealed record IntUserPropertyInfo(int Min, int Max) : UserPropertyInfo
{
    public override bool Check(object value) => value is int number && number >= Min && number <= Max;
}
