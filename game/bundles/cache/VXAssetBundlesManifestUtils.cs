/*
 * Finds a bundle's hash by tracking the path of tags down to the current line, and returns null if
 * no line has the path Hashes, AssetFileHash, Hash.
 */
using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>Reads the text manifest that is served next to each bundle: an indented outline of "tag: value" lines.</summary>
static class VXAssetBundlesManifestUtils
{
    public static string? GetBundleHashFromManifestPath(string path) => GetBundleHashFromManifestContent(Files.ReadText(path) ?? "");

    public static string? GetBundleHashFromManifestContent(string text)
    {
        List<(int Indent, string? Tag)> stack = [];
        foreach (var line in text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries))
        {
            var indent = line.Length - line.TrimStart(' ', '-').Length;
            var colon = line.IndexOf(':');
            // Drops siblings and deeper lines, leaving only the parents. With indents 0, 2 and 4,
            // a second line at 4 replaces the first under the same two parents.
            stack.RemoveAll(entry => entry.Indent >= indent);
            stack.Add((indent, colon < 0 ? null : line[indent..colon]));
            if (stack is [(_, "Hashes"), (_, "AssetFileHash"), (_, "Hash")])
                return line[(colon + 1)..].Trim();
        }

        return null;
    }
}
