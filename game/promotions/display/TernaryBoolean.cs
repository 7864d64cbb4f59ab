namespace Gridora.Promotions;

public enum TernaryBoolean
{
    /// <summary>The display component decides.</summary>
    Default = 0,
    Yes = 10,
    No = 20,
}
