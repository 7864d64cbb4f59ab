namespace Gridora.Core;

public static class MathDoubleExtensions
{
    /// <summary>Despite its name, returns whether the number is an integer, odd or even.</summary>
    public static bool IsEven(this double num) => double.IsInteger(num);
}
