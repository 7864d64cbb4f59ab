namespace Gridora.Promotions;

/// <summary>A content component that receives an offer's set data through named operations.</summary>
public interface IPromoSetTarget
{
    /// <summary>Returns false if it has no such operation, or the value is of another kind than the operation takes.</summary>
    bool ApplySetOperation(string methodName, object value);
}
