using System.Drawing;
using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Gridora.Config;

/// <summary>Reads structured values from the text of a cell. On failure the result is all zeros.</summary>
public static class ParserUtils
{
    /// <summary>Reads RGB, RGBA, RRGGBB or RRGGBBAA, with or without "#".</summary>
    public static bool TryParseColor(string? text, out SKColor color)
    {
        var digits = text is ['#', .. var rest] ? rest : text ?? "";
        // Skia expects the alpha first.
        var alphaLength = digits.Length is 4 or 8 ? digits.Length / 4 : 0;
        return SKColor.TryParse(digits[^alphaLength..] + digits[..^alphaLength], out color);
    }

    /// <summary>Reads "x,y,width,height".</summary>
    public static bool TryParseRect(string? text, out RectangleF rect) => TryParse(text, ",", 4, n => new(n[0], n[1], n[2], n[3]), out rect);

    public static bool TryParseVector2(string? text, out Vector2 vector, string separator = ",") => TryParse(text, separator, 2, n => new(n), out vector);

    public static bool TryParseVector3(string? text, out Vector3 vector, string separator = ",") => TryParse(text, separator, 3, n => new(n), out vector);

    static bool TryParse<T>(string? text, string separator, int count, Func<float[], T> create, out T value) where T : struct
    {
        var parts = text?.Split(separator) ?? [];
        var numbers = new float[count];
        var isValid = parts.Length == count
            && parts.Index().All(part => float.TryParse(part.Item, NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[part.Index]));
        value = isValid ? create(numbers) : default;
        return isValid;
    }
}
