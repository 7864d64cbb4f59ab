/*
 * Walks a value recursively and appends to one StringBuilder. Write chooses the form by runtime
 * type, and WriteAll adds the brackets and commas of maps and lists, calling back into Write for
 * their contents. The output is plain ASCII and independent of the user's culture.
 */
using System.Collections;
using System.Globalization;
using System.Text;

namespace Gridora.Core;

/// <summary>The serializer behind <see cref="Json"/>.</summary>
static class JsonWriter
{
    internal static string Write(object? value)
    {
        var text = new StringBuilder();
        Write(text, value);
        return text.ToString();
    }

    static void Write(StringBuilder text, object? value)
    {
        switch (value)
        {
            case null:
                text.Append("null");
                break;
            case string s:
                WriteText(text, s);
                break;
            case bool truth:
                text.Append(truth ? "true" : "false");
                break;
            case IDictionary map:
                WriteAll(text, '{', map.Keys, '}', key =>
                {
                    // Keys become text, so an int key 5 is written as "5". The lookup below still
                    // needs the key itself.
                    WriteText(text, key!.ToString() ?? "");
                    text.Append(':');
                    Write(text, map[key]);
                });
                break;
            case IList list:
                WriteAll(text, '[', list, ']', item => Write(text, item));
                break;
            // Kept apart from the integers because NaN and infinity need handling. A double 5.0 is
            // written as 5, so JsonReader returns it as an integer.
            case float or double or decimal:
                WriteNumber(text, (IFormattable)value);
                break;
            case sbyte or byte or short or ushort or int or uint or long or ulong:
                text.Append(CultureInfo.InvariantCulture, $"{value}");
                break;
            // Anything else becomes quoted text, including enums and collections that implement
            // neither IDictionary nor IList, such as a HashSet.
            default:
                WriteText(text, value.ToString() ?? "");
                break;
        }
    }

    /// <summary>
    /// The comma goes before each item but the first, so an empty collection gives just the
    /// brackets, and 1 and null give [1,null].
    /// </summary>
    static void WriteAll(StringBuilder text, char open, IEnumerable items, char close, Action<object?> write)
    {
        text.Append(open);
        var first = true;
        foreach (var item in items)
        {
            if (!first)
                text.Append(',');
            first = false;
            write(item);
        }

        text.Append(close);
    }

    /// <summary>Writes the shortest form that round-trips.</summary>
    static void WriteNumber(StringBuilder text, IFormattable number)
    {
        // JSON cannot represent NaN or infinity.
        if (number is float.NaN or float.PositiveInfinity or float.NegativeInfinity
            or double.NaN or double.PositiveInfinity or double.NegativeInfinity)
            text.Append("null");
        else
            text.Append(number.ToString(null, CultureInfo.InvariantCulture));
    }

    static void WriteText(StringBuilder text, string value)
    {
        text.Append('"');
        foreach (var c in value)
            _ = c switch
            {
                '"' or '\\' => text.Append('\\').Append(c),
                '\b' => text.Append("\\b"),
                '\f' => text.Append("\\f"),
                '\n' => text.Append("\\n"),
                '\r' => text.Append("\\r"),
                '\t' => text.Append("\\t"),
                >= ' ' and <= '~' => text.Append(c),
                _ => text.Append(CultureInfo.InvariantCulture, $"\\u{(int)c:x4}"),
            };
        text.Append('"');
    }
}
