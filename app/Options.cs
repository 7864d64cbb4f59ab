using System.Globalization;

namespace Gridora.App;

/// <summary>What the player, or whoever tests the game, has started it with.</summary>
public sealed class Options
{
    public const string Usage = """
        ./play [OPTION ...]
          --data FOLDER        keep all data there
          --server             start only the local server
          --match-day SECONDS  how soon one match day follows the other there; 480 if not said, 30 at least
          --switchboard        let its web page /switchboard make things happen, for a look at what is rare
          --connect HOST:PORT  play on another server ...
          --http PORT          ... whose web pages have this port
          --no-window          run without a window, until told to end
          --guest              sign in as a guest
          --link ADDRESS       the address that the game was opened with
          --reminder ID        the reminder that the game was opened from
        """;

    public string? Data { get; private set; }

    public bool Server { get; private set; }

    public int MatchDay { get; private set; } = 480;

    public bool Switchboard { get; private set; }

    public string? Host { get; private set; }

    public int Port { get; private set; }

    public int HttpPort { get; private set; }

    public bool NoWindow { get; private set; }

    public bool Guest { get; private set; }

    public string? Link { get; private set; }

    public int? Reminder { get; private set; }

    /// <summary>None when they make no sense; the problem is a sentence for people then.</summary>
    public static Options? Read(string[] words, out string problem)
    {
        var options = new Options();
        problem = "";
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            var isKnown = word switch
            {
                "--server" => options.Server = true,
                "--switchboard" => options.Switchboard = true,
                "--no-window" => options.NoWindow = true,
                "--guest" => options.Guest = true,
                _ => i + 1 < words.Length && options.Take(word, words[++i]),
            };
            if (isKnown)
                continue;
            problem = $"{word} is no option, or lacks a value that fits.\n{Usage}";
            return null;
        }

        if (options.Host is null == options.HttpPort is 0)
            return options;
        problem = "--connect and --http go together.";
        return null;
    }

    bool Take(string word, string value)
    {
        switch (word)
        {
            case "--data":
                Data = value;
                return value.Length > 0;
            case "--link":
                Link = value;
                return true;
            case "--reminder":
                Reminder = IsNumber(value, out var id) ? id : null;
                return Reminder is not null;
            case "--match-day":
                MatchDay = IsNumber(value, out var seconds) ? seconds : 0;
                return MatchDay is >= 30 and <= 86400;
            case "--http":
                HttpPort = ReadPort(value);
                return HttpPort > 0;
            case "--connect" when value.LastIndexOf(':') is > 0 and var colon:
                (Host, Port) = (value[..colon], ReadPort(value[(colon + 1)..]));
                return Port > 0;
            default:
                return false;
        }
    }

    static int ReadPort(string text) => IsNumber(text, out var port) && port <= ushort.MaxValue ? port : 0;

    static bool IsNumber(string text, out int number) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out number);
}
