using System.Diagnostics.CodeAnalysis;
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
            list.Swap(i, Chance.Int(0, i));
    }

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? items) => items is null || !items.Any();

    /// <summary>Changes and returns the list itself; null gives a new list.</summary>
    public static List<T> RemoveNullItems<T>(this List<T>? list)
    {
        list?.RemoveAll(item => item is null);
        return list ?? [];
    }

    /// <summary>Removes null and blank texts. Changes and returns the list itself; null gives a new list.</summary>
    public static List<string> RemoveEmptyItems(this List<string>? list)
    {
        list?.RemoveAll(string.IsNullOrWhiteSpace);
        return list ?? [];
    }

    /// <summary>A new list of the same elements.</summary>
    [return: NotNullIfNotNull(nameof(list))]
    public static List<T>? SoftClone<T>(this IList<T>? list) => list is null ? null : [.. list];

    public static void Swap<T>(this IList<T>? list, int firstElementIndex, int secondElementIndex)
    {
        if (list is { Count: > 0 })
            (list[firstElementIndex], list[secondElementIndex]) = (list[secondElementIndex], list[firstElementIndex]);
    }
}
