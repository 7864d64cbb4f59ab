using System.Text;
using Gridora.Engine;

namespace Gridora.Chat;

/// <summary>Converts what a player typed into markup.</summary>
public static class ChatText
{
    /// <summary>Another server may allow longer lines than ours, but a row must stay smaller than the screen.</summary>
    const int MaxShownLength = 500;

    const int MinNameLength = 2;

    /// <summary>Colours the names that stand as whole words and makes the own name bold. Everything else is shown literally, as one paragraph.</summary>
    public static string Format(string text, IEnumerable<string> names, string ownName, string colourHex)
    {
        var characters = Shorten(text).Select(c => char.IsControl(c) || c is '\u2028' or '\u2029' ? ' ' : c).ToArray();
        var mentions = new List<(int Start, string Name)>();
        foreach (var name in names.Where(name => name.Length >= MinNameLength))
            FindMentions(characters, name, mentions);

        var markup = new StringBuilder();
        var done = 0;
        foreach (var (start, name) in mentions.OrderBy(mention => mention.Start))
        {
            var coloured = $"<color=#{colourHex}>{RichText.Plain(name)}</color>";
            markup.Append(RichText.Plain(new string(characters[done..start]))).Append(name == ownName ? $"<b>{coloured}</b>" : coloured);
            done = start + name.Length;
        }

        return markup.Append(RichText.Plain(new string(characters[done..]))).ToString();
    }

    static string Shorten(string text) => text.Length <= MaxShownLength
        ? text
        : text[..(char.IsHighSurrogate(text[MaxShownLength - 1]) ? MaxShownLength - 1 : MaxShownLength)] + "…";

    /// <summary>Also corrects the case of every occurrence, even inside a longer word.</summary>
    static void FindMentions(char[] text, string name, List<(int Start, string Name)> mentions)
    {
        bool IsBoundary(int index) =>
            index < 0 || index >= text.Length || char.IsPunctuation(text[index]) || char.IsWhiteSpace(text[index]) || char.IsSurrogate(text[index]);

        for (var from = 0; text.AsSpan(from).IndexOf(name, StringComparison.OrdinalIgnoreCase) is >= 0 and var found;)
        {
            var (start, end) = (from + found, from + found + name.Length);
            from = end;
            if (mentions.Exists(other => other.Start < end && start < other.Start + other.Name.Length))
                continue;
            name.CopyTo(text.AsSpan(start));
            if (IsBoundary(start - 1) && IsBoundary(end))
                mentions.Add((start, name));
        }
    }
}
