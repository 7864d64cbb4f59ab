using Gridora.Engine;

namespace Gridora.Core;

public static class ListExtensions
{
    /// <summary>Splits a sequence into consecutive runs; the last run holds the rest.</summary>
    public static List<List<T>> ChunkBy<T>(this IEnumerable<T> source, int chunkSize) => [.. source.Chunk(chunkSize).Select(run => run.ToList())];

    /// <summary>Returns the last element, or the default value if there is none.</summary>
    public static T? GetLastItem<T>(this IList<T>? list) => list is { Count: > 0 } ? list[^1] : default;

    /// <summary>Returns false if there is nothing to remove.</summary>
    public static bool RemoveLastItem<T>(this IList<T>? list)
    {
        if (list is not { Count: > 0 })
            return false;
        list.RemoveAt(list.Count - 1);
        return true;
    }

    /// <summary>Shuffles so that no element keeps its position; two elements are always swapped.</summary>
    public static void Shuffle<T>(this IList<T>? list)
    {
        for (var i = (list?.Count ?? 0) - 1; i > 0; i--)
        {
            var other = Chance.Int(0, i);
            (list![i], list[other]) = (list[other], list[i]);
        }
    }
}
