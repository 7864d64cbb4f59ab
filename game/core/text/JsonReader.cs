/*
 * A recursive descent parser in which the methods share one cursor. Read calls ReadValue, which
 * chooses a method by the next character; maps and lists go through ReadNested and come back to
 * ReadValue for their contents. A malformed value usually becomes null and parsing goes on from
 * the cursor, whereas Fail rejects the whole text. The cursor is not rewound, so an instance can
 * be read once.
 */
using System.Globalization;
using System.Text;

namespace Gridora.Core;

/// <summary>The parser behind <see cref="Json"/>; an instance reads one text.</summary>
sealed class JsonReader(string text, JsonNumbers numbers)
{
    /// <summary>Limits the recursion, so that malicious input cannot overflow the stack.</summary>
    const int MaxDepth = 64;

    const string Delimiters = "{}[],:\"";

    int at;
    int depth;
    bool broken;

    internal object? Read()
    {
        var value = ReadValue();
        // Fail may happen deep inside a map or list whose outer levels still return an object, so
        // that partial result is dropped here.
        return broken ? null : value;
    }

    object? ReadValue()
    {
        switch (Peek())
        {
            case '{':
                return ReadNested(ReadMap);
            case '[':
                return ReadNested(ReadList);
            case '"':
                return ReadText();
            case '\0':
                return null;
            // A stray delimiter has to be consumed, or ReadList would meet it again forever.
            // "[:1]" gives a list of null and 1.
            case var mark when Delimiters.Contains(mark):
                at++;
                return null;
            case '-' or (>= '0' and <= '9'):
                return ReadNumber(ReadWord());
            default:
                return ReadWord() switch { "true" => true, "false" => false, _ => null };
        }
    }

    object? ReadNested(Func<object?> read)
    {
        // The 64th nested level is still read; the 65th fails the whole text.
        if (depth == MaxDepth)
            return Fail();
        depth++;
        at++;
        var value = read();
        depth--;
        return value;
    }

    /// <summary>
    /// Returns null for a key that is not a string, a missing colon or the end of the text. An
    /// enclosing list then continues from where the cursor stopped.
    /// </summary>
    Dictionary<string, object?>? ReadMap()
    {
        var map = new Dictionary<string, object?>();
        while (true)
            switch (Peek())
            {
                // Commas are merely skipped, so repeated, trailing and missing ones are accepted.
                case ',':
                    at++;
                    break;
                case '}':
                    at++;
                    return map;
                case '"':
                    var key = ReadText();
                    if (key is null || Peek() != ':')
                        return null;
                    at++;
                    // A repeated key keeps its last value.
                    map[key] = ReadValue();
                    break;
                default:
                    return null;
            }
    }

    List<object?>? ReadList()
    {
        var list = new List<object?>();
        while (true)
            switch (Peek())
            {
                case ',':
                    at++;
                    break;
                case ']':
                    at++;
                    return list;
                // ReadValue does not advance at the end of the text, so without this case the loop
                // would add nulls endlessly.
                case '\0':
                    return null;
                default:
                    list.Add(ReadValue());
                    break;
            }
    }

    /// <summary>
    /// Starts on the opening quote. A text that ends before its closing quote returns what has been
    /// read so far.
    /// </summary>
    string? ReadText()
    {
        var result = new StringBuilder();
        for (at++; at < text.Length; at++)
        {
            var c = text[at];
            if (c == '"')
            {
                at++;
                break;
            }

            if (c != '\\')
                result.Append(c);
            else if (++at == text.Length)
                break;
            else if (text[at] != 'u')
                result.Append(Unescape(text[at]));
            else if (at + 4 < text.Length
                && ushort.TryParse(text.AsSpan(at + 1, 4), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var unit))
            {
                // Each escape is one UTF-16 unit, so a surrogate pair arrives as two escapes. The
                // cursor stops on the last digit, and the loop steps past it.
                result.Append((char)unit);
                at += 4;
            }
            else
                return Fail();
        }

        return result.ToString();
    }

    /// <summary>
    /// An unknown escape such as \q adds nothing.
    /// </summary>
    static string Unescape(char c) => c switch
    {
        '"' or '\\' or '/' => c.ToString(),
        'b' => "\b",
        'f' => "\f",
        'n' => "\n",
        'r' => "\r",
        't' => "\t",
        _ => "",
    };

    /// <summary>
    /// With Shortest, 3000000000 becomes a long and 99999999999999999999 a double; with the other
    /// rules the latter becomes 0. Only an upper-case "E" marks a double for Stored, which is the
    /// form JsonWriter produces for 1E+20.
    /// </summary>
    object ReadNumber(string word)
    {
        var isDouble = word.Contains('.') || (numbers == JsonNumbers.Stored && word.Contains('E'));
        if (!isDouble)
        {
            if (numbers == JsonNumbers.Shortest && int.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var small))
                return small;
            if (long.TryParse(word, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var whole))
                return whole;
            if (numbers != JsonNumbers.Shortest)
                return 0L;
        }

        return double.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number) ? number : 0.0;
    }

    string ReadWord()
    {
        var start = at;
        while (at < text.Length && !char.IsWhiteSpace(text[at]) && !Delimiters.Contains(text[at]))
            at++;
        return text[start..at];
    }

    /// <summary>Skips white space and returns the next character, or '\0' at the end.</summary>
    char Peek()
    {
        while (at < text.Length && char.IsWhiteSpace(text[at]))
            at++;
        return at < text.Length ? text[at] : '\0';
    }

    /// <summary>
    /// Moving the cursor to the end makes the callers' loops stop. The null is typed as a string so
    /// that ReadText can return it too.
    /// </summary>
    string? Fail()
    {
        broken = true;
        at = text.Length;
        return null;
    }
}
