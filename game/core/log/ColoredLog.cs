using System.Globalization;
using SkiaSharp;

namespace Gridora.Core;

public enum LogPriority
{
    None,
    Essential,
    Default,
    Detailed,
}

/// <summary>
/// A log channel for one area of the game, with its own title prefix and colours. The log strips the colours where the output
/// cannot show them.
/// </summary>
public abstract class ColoredLog(string title, SKColorF titleColor, SKColorF messageColor) : ILogChannel
{
    static readonly string[] lineBreaks = ["\r\n", "\r", "\n"];

    public virtual LogPriority DefaultPriority { get; set; } = LogPriority.Default;

    public virtual LogPriority CurrentPriority { get; set; }

    public virtual string BuildLogMessage(object message)
    {
        var lines = (message.ToString() ?? "").Split(lineBreaks, StringSplitOptions.None);
        return $"<b>{Colour(titleColor, title + ": ")}</b>{string.Join('\n', lines.Select(l => Colour(messageColor, l)))}\n";
    }

    static string Colour(SKColorF colour, string text) =>
        string.Create(CultureInfo.InvariantCulture, $"<color=#{Byte(colour.Red):X2}{Byte(colour.Green):X2}{Byte(colour.Blue):X2}>{text}</color>");

    static byte Byte(float part) => (byte)MathF.Round(Math.Clamp(part, 0, 1) * 255, MidpointRounding.ToEven);
}
