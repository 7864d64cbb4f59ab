using System.Text.RegularExpressions;

namespace Gridora.Engine;

/// <summary>The game's log. Lines go to <see cref="Written"/>; errors are also stored so that tests can check them.</summary>
public static partial class Log
{
    static readonly List<string> errors = [];
    static readonly Lock gate = new();

    /// <summary>Receives every line: its level ("info", "warning", "error") and its text without rich-text tags.</summary>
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
        // Log channels add colour tags for a developer console; the output needs plain text.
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
