/*
 * Wraps text in markup. The private constructor leaves the static properties and factory methods
 * as the way to get a tag, so size and colour values match their type. AddRichTextTags works from
 * the last tag to the first: Bold then Size(20) puts the size tag directly around the text and the
 * bold tag around both.
 */
using System.Globalization;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A markup tag for a span of rich text.</summary>
public sealed class RichTextTag
{
    public enum TagTypes { Bold, Italic, Size, TextColor }

    RichTextTag(TagTypes type) => TagType = type;

    public static RichTextTag Bold { get; } = new(TagTypes.Bold);

    public static RichTextTag Italic { get; } = new(TagTypes.Italic);

    public TagTypes TagType { get; }

    /// <summary>
    /// Stays 0 for tags not made by Size.
    /// </summary>
    public int TextSize { get; private init; }

    /// <summary>In RRGGBB format.</summary>
    public string ColorHex { get; private init; } = "";

    (string Name, string Value) Text => TagType switch
    {
        TagTypes.Bold => ("b", ""),
        TagTypes.Italic => ("i", ""),
        TagTypes.Size => ("size", "=" + TextSize.ToString(CultureInfo.InvariantCulture)),
        _ => ("color", "=#" + ColorHex),
    };

    public static RichTextTag Size(int size) => new(TagTypes.Size) { TextSize = size };

    /// <summary>
    /// The colour's alpha is dropped.
    /// </summary>
    public static RichTextTag Color(SKColor color) => new(TagTypes.TextColor) { ColorHex = colorToHex(color) };

    /// <summary>
    /// Two digits per channel keep the length at six: red 255, green 128, blue 0 gives FF8000.
    /// </summary>
    public static string colorToHex(SKColor color) => $"{color.Red:X2}{color.Green:X2}{color.Blue:X2}";

    /// <summary>The first tag ends up outermost.</summary>
    public static string AddRichTextTags(string text, params RichTextTag[] tags) =>
        tags.Reverse().Aggregate(text, (inner, tag) => $"<{tag.Text.Name}{tag.Text.Value}>{inner}</{tag.Text.Name}>");
}

public static class RichTextUtils
{
    /// <summary>Returns the tag for an inline sprite.</summary>
    public static string GetSpriteTag(int index) => $"<sprite={index.ToString(CultureInfo.InvariantCulture)}>";
}
