/*
 * Checks how configuration sheets are parsed from JSON: single cells, lists, whole files, a
 * settings sheet and A/B variants. File parses a text into sheets and Row gives the first row of a
 * one-row sheet, both with the same static group table. Cells are converted when they are read, so
 * the same cell can answer as text, number or boolean, and falls back to the given default if it
 * does not fit.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Tests.Core;

namespace Gridora.Tests.Config;

public class SheetTest : CoreTest
{
    /// <summary>
    /// Shared by all cases. xUnit creates the class anew for each one, so the constructor adds the
    /// same group again and again, which Add has to accept.
    /// </summary>
    static readonly ConfigurationAbTests tests = new();

    /// <summary>
    /// The braces here belong to the interpolation, so the argument must be a complete JSON object
    /// with its own braces.
    /// </summary>
    static IEntryParser Row(string cells) => File($$$"""{"gameConfig":{"sheet":[{{{cells}}}]}}""").GetEntries("sheet")[0];

    static SpreadsheetFileParser File(string text) => SpreadsheetFileParser.Read(text, tests)!;

    public SheetTest() => tests.Add("colour", "B");

    /// <summary>
    /// A whole number may be written as 3.0, but 3.5 gives the default for an integer, as does
    /// 2147483648, one more than an int can hold. With group B for "colour" the cell gives 7, and
    /// "size" has no group and gives its default 5. A group without a matching variant yields no
    /// value at all, not the cell's default.
    /// </summary>
    [Theory]
    [InlineData("3", "3", 3, 3f, false)]
    [InlineData("3.0", "3", 3, 3f, false)]
    [InlineData("3.5", "3.5", -1, 3.5f, false)]
    [InlineData("\" 0.5 \"", " 0.5 ", -1, 0.5f, false)]
    [InlineData("2147483648", "2147483648", -1, 2147483648f, false)]
    [InlineData("1", "1", 1, 1f, false)]
    [InlineData("true", "True", -1, -1f, true)]
    [InlineData("\"TRUE\"", "TRUE", -1, -1f, true)]
    [InlineData("null", "none", -1, -1f, false)]
    [InlineData("[1]", "none", -1, -1f, false)]
    [InlineData("""{"_value":12}""", "12", 12, 12f, false)]
    [InlineData("""{"_value":{"name":"colour","default":5,"B":7}}""", "7", 7, 7f, false)]
    [InlineData("""{"name":"size","default":5,"B":7}""", "5", 5, 5f, false)]
    [InlineData("""{"name":"colour","default":5}""", "none", -1, -1f, false)]
    public void Cells_are_parsed_independently_of_the_culture(string cell, string text, int whole, float number, bool truth)
    {
        // German uses a comma as its decimal sign, so a parser that followed the culture would
        // misread 3.5.
        CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo("de-DE");
        var row = Row($$"""{"a":{{cell}}}""");
        Assert.Equal((text, whole, number, truth), (row.GetString("a", "none"), row.GetInt("a", -1), row.GetFloat("a", -1), row.GetBool("a")));
    }

    /// <summary>
    /// Fractions in an array are rounded, and halves go to the even neighbour: 2.5 gives 2 and 3.5
    /// gives 4. Parts of a string that are no numbers are left out, so "1,,x,2" gives 1 and 2.
    /// </summary>
    [Theory]
    [InlineData("\"1,2,3\"", "1 2 3")]
    [InlineData("[1,2.0,\"3\"]", "1 2 3")]
    [InlineData("\"\"", "0")]
    [InlineData("[1,2.5,3.5]", "1 2 4")]
    [InlineData("4", "4")]
    [InlineData("\"1,,x,2\"", "1 2")]
    [InlineData("null", "")]
    public void A_list_is_an_array_or_a_comma_separated_string(string cell, string expected) =>
        Assert.Equal(expected, string.Join(' ', Row($$"""{"a":{{cell}}}""").GetIntList("a", "0")));

    [Theory]
    [InlineData("<html>Not found</html>")]
    [InlineData("")]
    [InlineData("""{"gameConfig":[]}""")]
    [InlineData("""{"gameConfig":{"sheet":[{"a":1}]""")]
    public void An_invalid_or_truncated_configuration_parses_to_null(string text) => Assert.Null(SpreadsheetFileParser.Read(text, tests));

    [Fact]
    public void Malformed_sheets_rows_and_cells_are_logged_and_skipped()
    {
        var logged = new List<string>();
        // The handler is static, so it is removed again below to keep other tests from writing
        // into this list.
        Log.Written = (_, text) => logged.Add(text);
        // Entries of several sheets come back as one list. The bare 7 is dropped, but it still
        // counts in the numbering, so the row with "two" is row 2, counted from zero.
        var rows = File("""{"gameConfig":{"good":[{"a":1},7,{"a":"two"},{"a":""}],"bad":{}}}""").GetEntries("missing", "bad", "good");
        // The cell "two" is logged only when GetInt reads it, so the rows have to be read while
        // the handler is attached.
        Assert.Equal([1, 0, 0], rows.Select(row => row.GetInt("a")));
        Log.Written = null;
        Assert.Equal(
            [
                "Sheet missing was not found", "Sheet bad was not correctly formatted", "Row 1 in sheet good was not correctly formatted",
                "a in row 2 in sheet good does not fit: two",
            ],
            logged);
    }

    [Fact]
    public void A_settings_sheet_offers_lists_and_conversions()
    {
        var (reader, parsed) = (new GenericsReader(), 0);
        reader.OnParsingComplete += () => parsed++;
        reader.OnConfigFileParsed(File("""{"gameConfig":{"generalConfig":[{"k":"list","v":"1;x;0"},{"k":"big","v":5000000000}]}}"""));
        // The x is left out and does not become false, so two values remain.
        Assert.Equal([true, false], reader.GetBoolList("list", delimiter: ";"));
        Assert.Equal([1L, 0], reader.GetPrimitiveCollection<long>("list", delimiter: ";"));
        // A missing key gives an empty list even though a default is passed.
        Assert.Empty(reader.GetIntList("missing", "7"));
        // 5,000,000,000 fits a long but not an int, so the int request returns its fallback of -1.
        Assert.Equal((5_000_000_000, -1, 1), (reader.GetPrimitive("big", 0L), reader.GetPrimitive("big", -1), parsed));
        Assert.Equal("big", reader.GetValue("big")!.GetString("k"));
    }

    [Fact]
    public void A_row_follows_its_AB_groups_as_they_change()
    {
        var row = (SpreadsheetEntryParser)Row("""{"a":{"name":"size","default":5,"B":7}}""");
        var groups = new ConfigurationAbTests();
        // Replaces the shared group table by one that the test can change.
        row.SetAbTests(groups);
        // The null entry and the empty group are skipped, so B from the first entry remains.
        groups.AddRange([new { Test = "size", Group = "B" }, null, new { Test = "size", Group = "" }], "Test", "Group");
        Assert.Equal((7, true), (row.GetInt("a"), groups.ContainsKey("size")));
        // The tuple is evaluated from left to right, so the group is gone before the cell is read.
        // The row looks the group up at each read and returns to the default 5.
        Assert.Equal((true, 5), (groups.Remove("size"), row.GetInt("a")));
    }

    [Fact]
    public void Colours_rectangles_and_vectors_are_read_from_text()
    {
        // In text the alpha value comes last, but in the number it comes first: 11223344 becomes
        // 0x44112233. Short forms double each digit, and without alpha the colour is opaque, so
        // #123 becomes 0xFF112233.
        Assert.Equal(
            [0x44112233, 0xFF112233, 0x44112233, 0u],
            new[] { "11223344", "#123", "#1234", "" }.Select(text => ParserUtils.TryParseColor(text, out var colour) ? (uint)colour : 0));
        // The third number is the width, not the right edge.
        Assert.Equal((true, 3.5f), (ParserUtils.TryParseRect("1,2,3.5,4", out var rect), rect.Width));
        Assert.Equal((true, 3f), (ParserUtils.TryParseVector3("1;2;3", out var vector, ";"), vector.Z));
        // A part that is no number and a wrong count of parts both make the parse fail.
        Assert.False(ParserUtils.TryParseVector2("1,x", out _) || ParserUtils.TryParseVector2("1,2,3", out _));
    }
}
