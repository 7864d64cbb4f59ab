using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Gridora.Core;

/// <summary>The standard conversion between numbers, Booleans and text, with the invariant culture.</summary>
public static class Conversion
{
    /// <summary>False for null, and for a value that does not fit the type.</summary>
    public static bool TryConvert<T>(object? value, [NotNullWhen(true)] out T? result)
    {
        result = default;
        try
        {
            if (value is null)
                return false;
            result = (T)Convert.ChangeType(value, typeof(T), CultureInfo.InvariantCulture);
            return true;
        }
        catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
        {
            return false;
        }
    }
}
