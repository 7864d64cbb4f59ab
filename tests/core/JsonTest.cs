/*
 * Checks the JSON reader and writer. Show turns a parsed value into text that names the type of
 * each number, so comparing texts also compares Int32, Int64 and Double. The reader tolerates many
 * mistakes, returns null for broken structure or excessive depth, and must neither throw nor hang.
 * The writer's output is read back and compared with the value it came from.
 */
using System.Globalization;
using System.Text;
using Gridora.Core;

namespace Gridora.Tests.Core;

public class JsonTest
{
    /// <summary>Formats a parsed value, including the type of each number.</summary>
    static string Show(object? value) => value switch
    {
        null => "null",
        string text => $"'{text}'",
        Dictionary<string, object?> map => $"{{{string.Join(",", map.Select(e => $"{e.Key}:{Show(e.Value)}"))}}}",
        List<object?> list => $"[{string.Join(",", list.Select(Show))}]",
        IFormattable number => $"{number.GetType().Name} {number.ToString(null, CultureInfo.InvariantCulture)}",
        _ => value.ToString()!,
    };

    /// <summary>
    /// Text after the value is ignored, a repeated key keeps the last value, and commas may be
    /// missing or doubled. An unclosed list or object makes the whole result null, but an unclosed
    /// string keeps its text and loses unknown escapes. An unreadable number becomes 0.
    /// </summary>
    [Theory]
    [InlineData("""{"a":1,"b":[true,false,null],"a":2} rest""", "{a:Int32 2,b:[True,False,null]}")]
    [InlineData("[1,,2]", "[Int32 1,Int32 2]")]
    [InlineData("[1 2]", "[Int32 1,Int32 2]")]
    [InlineData("""{"a" 1}""", "null")]
    [InlineData("""{"a":1""", "null")]
    [InlineData("""{"a":{"b":[1""", "null")]
    [InlineData("[1", "null")]
    [InlineData("", "null")]
    [InlineData("3000000000", "Int64 3000000000")]
    [InlineData("1e3", "Double 1000")]
    [InlineData("1.5", "Double 1.5")]
    [InlineData("-12abc", "Double 0")]
    [InlineData("""
        "a\"\\\/\n\u00e9\x\
        """, "'a\"\\/\né'")]
    public void Parsing_is_lenient(string text, string value) => Assert.Equal(value, Show(Json.Deserialize(text)));

    /// <summary>
    /// The default picks the smallest fitting type, Long yields only Int64 and reads 1E3 as 0, and
    /// Stored uses Int64 unless the number is written as a fraction or with an exponent.
    /// </summary>
    [Theory]
    [InlineData("7", "Int32 7", "Int64 7", "Int64 7")]
    [InlineData("1E3", "Double 1000", "Int64 0", "Double 1000")]
    [InlineData("-12abc", "Double 0", "Int64 0", "Int64 0")]
    public void Each_number_mode_yields_its_own_numeric_types(string text, string shortest, string whole, string stored) => Assert.Equal(
        (shortest, whole, stored),
        (Show(Json.Deserialize(text)), Show(Json.Deserialize(text, JsonNumbers.Long)), Show(Json.Deserialize(text, JsonNumbers.Stored))));

    /// <summary>
    /// The third text is well formed but 71 levels deep, so depth alone makes it fail. The last
    /// three have broken or cut-off unicode escapes.
    /// </summary>
    public static TheoryData<string> HostileTexts() =>
    [
        new string('[', 1_000_000),
        string.Concat(Enumerable.Repeat("{\"a\":", 100_000)),
        "[" + string.Concat(Enumerable.Repeat("[[1]],", 10)) + new string('[', 70) + "1" + new string(']', 70) + "]",
        """["\u12g4"]""",
        """["\u12""",
        """{"a":"\uD8""",
    ];

    /// <summary>
    /// Discovery does not enumerate the rows, which keeps the huge texts out of the test names.
    /// Unlimited recursion would end the whole process, since .NET cannot catch a stack overflow.
    /// </summary>
    [Theory]
    [MemberData(nameof(HostileTexts), DisableDiscoveryEnumeration = true)]
    public void Malicious_input_parses_to_null(string text) => Assert.Null(Json.Deserialize(text));

    [Fact]
    public void Overflowing_numbers_parse_to_zero_and_parsing_garbage_terminates()
    {
        Assert.Equal("[Double 0,Double 0]", Show(Json.Deserialize($"[1{new string('0', 100_000)},1e999999999]")));
        // The stray colon and brace each count as a null item, and reading goes on to the 1.
        Assert.Equal("[null,null,Int32 1]", Show(Json.Deserialize("[:}1]")));
        const string Characters = "{}[],:\"\\u0a1-.eE \0t";
        for (var seed = 0; seed < 2000; seed++)
        {
            // The seed fixes the text, so a failure can be repeated. Nothing is asserted:
            // returning without an exception is the test.
            var random = new Random(seed);
            var text = new StringBuilder();
            for (var i = random.Next(30); i > 0; i--)
                text.Append(Characters[random.Next(Characters.Length)]);
            Json.Deserialize(text.ToString());
        }
    }

    [Fact]
    public void Serialized_values_round_trip()
    {
        var value = new Dictionary<string, object?>
        {
            ["text"] = "\"\\\b\f\n\r\té~\u007f\ud83c\udfc8",
            ["numbers"] = new List<object?> { 1, long.MinValue, 0.1, double.MaxValue, 1e-7 },
            ["more"] = new List<object?> { true, null, new Dictionary<string, object?>(), new List<object?>() },
        };
        var text = Json.Serialize(value);
        Assert.Equal(Show(value), Show(Json.Deserialize(text)));
        // Everything outside printable ASCII must be escaped, including the surrogate pair.
        Assert.All(text, c => Assert.InRange(c, ' ', '~'));
        // Keys become strings, a float keeps its short form 0.1, and NaN, which JSON lacks,
        // becomes null.
        Assert.Equal("""{"1":[0.1,"x","\u00e9",null,1]}""", Json.Serialize(new Dictionary<int, object?[]> { [1] = [0.1f, 'x', "é", double.NaN, 1ul] }));
    }
}
