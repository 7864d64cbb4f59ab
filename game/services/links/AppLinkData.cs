namespace Gridora.Services;

/// <summary>A parsed link: "scheme://path?key=value&amp;key=value". The pairs keep their order and are not percent-decoded.</summary>
public sealed record AppLinkData(string Path, IReadOnlyList<KeyValuePair<string, string>> Parameters)
{
    public static AppLinkData Empty { get; } = new("", []);

    /// <summary>Null if the link is malformed: it has several "?", or repeats a key.</summary>
    public static AppLinkData? Parse(string? link)
    {
        var data = Split(link ?? "", "://") switch
        {
            [_, var second] => second,
            [var first, ..] => first,
            _ => "",
        };
        var pieces = Split(data, "?");
        if (pieces.Length is 0 or > 2)
            return pieces.Length == 0 ? Empty : null;

        var pairs = new OrderedDictionary<string, string>();
        foreach (var piece in Split(pieces[^1], "&"))
            if (Split(piece, "=") is [var key, var value] && !pairs.TryAdd(key, value))
                return null;
        return new(pieces.Length == 2 ? pieces[0] : "", [.. pairs]);
    }

    static string[] Split(string text, string separator) => text.Split(separator, StringSplitOptions.RemoveEmptyEntries);
}
