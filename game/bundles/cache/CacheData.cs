using System.Globalization;
using Gridora.Engine;

namespace Gridora.Bundles;

/// <summary>The record of a cached bundle. Its file has two lines: the hash, and the time of the last use in Unix seconds.</summary>
sealed record CacheData(string Hashcode, ulong UnixTimestamp)
{
    /// <summary>Null if the file is missing or invalid.</summary>
    public static CacheData? Read(string path)
    {
        var text = (Files.ReadText(path) ?? "").ReplaceLineEndings("\n");
        return (text.EndsWith('\n') ? text[..^1] : text).Split('\n') is [var hash, var time] && BundleHash.IsValid(hash)
            && ulong.TryParse(time, NumberStyles.None, CultureInfo.InvariantCulture, out var seconds)
                ? new CacheData(hash, seconds)
                : null;
    }

    public bool Write(string path) => Files.WriteText(path, $"{Hashcode}\n{UnixTimestamp}");
}
