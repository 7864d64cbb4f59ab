using System.Text.RegularExpressions;

namespace Gridora.Engine;

/// <summary>The game's one log. Lines go to whoever listens; errors are also kept, so that a test can ask for them.</summary>
public static partial class Log
{
    static readonly List<string> errors = [];
    static readonly Lock gate = new();

    /// <summary>Gets every line: level ("info", "warning", "error") and text without tags.</summary>
    public static Action<string, string>? Written { get; set; } = (level, text) =>
        (level == "error" ? Console.Error : Console.Out).WriteLine($"{DateTime.Now:HH:mm:ss.fff} {level}: {text}");

    /// <summary>All errors since the last <see cref="ClearErrors"/>.</summary>
    public static IReadOnlyList<string> Errors
    {
        get
        {
            lock (gate)
                return [.. errors];
        }
    }

    public static void Info(string text) => Write("info", text);

    public static void Warning(string text) => Write("warning", text);

    public static void Error(string text) => Write("error", text);

    public static void Error(Exception exception, string where) => Write("error", $"{where}: {exception}");

    public static void ClearErrors()
    {
        lock (gate)
            errors.Clear();
    }

    static void Write(string level, string text)
    {
        // Channels colour their lines for a developer's console; a file wants the words only.
        if (text.Contains('<'))
            text = Tags().Replace(text, "");
        lock (gate)
        {
            if (level == "error")
                errors.Add(text);
            Written?.Invoke(level, text);
        }
    }

    [GeneratedRegex("</?(b|i|size|color)(=[^<>]*)?>", RegexOptions.IgnoreCase)]
    private static partial Regex Tags();
}
