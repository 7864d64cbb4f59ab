/*
 * Turns the command line into an options object or one message for the user. Read walks the words
 * from left to right: it sets plain flags itself and hands each other word, with the word after
 * it, to Take, which stores and checks the value. When an option is repeated, the last value wins.
 * Rules that span two options are tested only after the whole line has been read.
 */
using System.Globalization;
using Gridora.Server;

namespace Gridora.App;

/// <summary>The command-line options.</summary>
public sealed class Options
{
    /// <summary>
    /// These texts feed only the help and the error messages; parsing is spelled out in Read and
    /// Take, so a new option needs an entry here and a case there.
    /// </summary>
    static readonly (string Syntax, string Meaning)[] all =
    [
        ("--data FOLDER", "stores all data there; each running game needs its own folder"),
        ("--no-tutorial", "new accounts on the local server skip the tutorial and get a club at once"),
        ("--guest", "signs in as a guest automatically; implies --no-tutorial"),
        ("--no-window", "runs the whole game without a window"),
        ("--server", "starts only the local server and prints its ports"),
        ("--match-day SECONDS (30 to 86400)", "sets the length of the local server's match day"),
        ("--switchboard", "enables the local server's debug page"),
        ("--connect HOST:PORT", "plays on that server instead, with a separate account"),
        ("--http PORT", "the HTTP port of that server"),
        ("--link ADDRESS", "starts as if opened from a deep link"),
        ("--reminder NUMBER", "starts as if opened from a reminder"),
        ("--push JSON", "starts as if opened from a remote notification"),
        ("--help", "prints this list"),
    ];

    /// <summary>
    /// The longest syntax has 33 characters, so a width of 35 keeps the meanings aligned.
    /// </summary>
    public static string Usage => "Usage: ./play [OPTION]..." + string.Concat(all.Select(option => $"\n  {option.Syntax,-35}{option.Meaning}"));

    public bool Help { get; private set; }

    public string? Data { get; private set; }

    public bool Server { get; private set; }

    public int MatchDay { get; private set; } = (int)ServerOptions.DefaultMatchDay.TotalSeconds;

    public bool Switchboard { get; private set; }

    public string? Host { get; private set; }

    public int Port { get; private set; }

    public int HttpPort { get; private set; }

    public bool NoWindow { get; private set; }

    /// <summary>
    /// Setting this leaves NoTutorial false, so code that decides on the tutorial has to test both.
    /// </summary>
    public bool Guest { get; private set; }

    public bool NoTutorial { get; private set; }

    public string? Link { get; private set; }

    public int? Reminder { get; private set; }

    public string? Push { get; private set; }

    /// <summary>
    /// Parses the arguments. Returns null if they are invalid, with a message for the user in <paramref name="problem"/>.
    /// </summary>
    public static Options? Read(string[] words, out string problem)
    {
        var options = new Options();
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            // Each assignment yields true, which marks the word as taken. A last word that is no
            // flag has no value to take, so it yields false.
            var isTaken = word switch
            {
                "--help" or "-h" => options.Help = true,
                "--server" => options.Server = true,
                "--switchboard" => options.Switchboard = true,
                "--no-window" => options.NoWindow = true,
                "--no-tutorial" => options.NoTutorial = true,
                "--guest" => options.Guest = true,
                _ => i + 1 < words.Length && options.Take(word, words[++i]),
            };
            if (isTaken)
                continue;
            // Find gives a null Syntax when nothing matches. A final "--data" matches "--data
            // FOLDER" and gets the first message.
            problem = Array.Find(all, option => option.Syntax.StartsWith(word + " ", StringComparison.Ordinal)).Syntax is { } form
                ? $"This option is written {form}."
                : $"There is no option {word}; --help lists them.";
            return null;
        }

        // Port 0 means that --http was not given, since Take refuses a zero. With --connect alone
        // the two sides are false and true, which differ.
        problem = options.Host is null == options.HttpPort is 0 ? "" : "The options --connect and --http go together.";
        return problem.Length == 0 ? options : null;
    }

    bool Take(string word, string value)
    {
        switch (word)
        {
            case "--data":
                Data = value;
                // Refuses an empty value and one with a leading dash, so "--data --server" fails
                // instead of naming a folder "--server".
                return value is [not '-', ..];
            case "--link":
                Link = value;
                return true;
            case "--push":
                Push = value;
                return value is ['{', ..];
            case "--reminder":
                Reminder = IsNumber(value, out var id) ? id : null;
                return Reminder is not null;
            case "--match-day":
                MatchDay = IsNumber(value, out var seconds) ? seconds : 0;
                return MatchDay is >= 30 and <= 86400;
            case "--http":
                HttpPort = ReadPort(value);
                return HttpPort > 0;
            // Splits at the last colon, which needs text before it: "localhost:7000" gives
            // "localhost" and 7000.
            case "--connect" when value.LastIndexOf(':') is > 0 and var colon:
                (Host, Port) = (value[..colon], ReadPort(value[(colon + 1)..]));
                return Port > 0 && Uri.CheckHostName(Host) != UriHostNameType.Unknown;
            default:
                return false;
        }
    }

    /// <summary>
    /// Zero stands for failure, so callers test for a port above it.
    /// </summary>
    static int ReadPort(string text) => IsNumber(text, out var port) && port <= ushort.MaxValue ? port : 0;

    /// <summary>
    /// Accepts plain digits only: signs, spaces and values that overflow an int fail.
    /// </summary>
    static bool IsNumber(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
