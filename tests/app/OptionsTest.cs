/*
 * Checks how command line words become options, and that bad input gives null and a problem text
 * instead of an exception.
 */
using Gridora.App;

namespace Gridora.Tests.App;

public class OptionsTest
{
    [Fact]
    public void Valid_arguments_are_parsed_into_options()
    {
        // The address ::1:7443 is split at its last colon, so an IPv6 host keeps its own colons.
        var options = Options.Read(["--data", "my folder", "--connect", "::1:7443", "--http", "8080", "--guest", "--reminder", "7"], out _)!;
        Assert.Equal(("my folder", "::1", 7443, 8080), (options.Data, options.Host, options.Port, options.HttpPort));
        Assert.Equal((true, 7, false, false), (options.Guest, options.Reminder, options.NoWindow, options.Server));
    }

    /// <summary>
    /// The cases include an option standing where a value is due, a port above 65535, and --connect
    /// and --http each given without the other.
    /// </summary>
    [Theory]
    [InlineData("--fast")]
    [InlineData("--data")]
    [InlineData("--data --guest")]
    [InlineData("--connect server --http 80")]
    [InlineData("--connect server:99999 --http 80")]
    [InlineData("--connect server:7443")]
    [InlineData("--connect http://server:7443 --http 80")]
    [InlineData("--http 80")]
    [InlineData("--reminder tomorrow")]
    [InlineData("--match-day 5")]
    public void Invalid_arguments_give_a_one_sentence_error(string words)
    {
        Assert.Null(Options.Read(words.Split(' '), out var problem));
        Assert.Matches(@"^[^\n]+\.$", problem);
    }

    [Fact]
    public void Help_lists_the_options()
    {
        Assert.True(Options.Read(["--help"], out _)!.Help);
        Assert.Contains("--connect HOST:PORT", Options.Usage);
    }
}
