namespace Gridora.Engine;

/// <summary>
/// The sizes and offsets of a list's rows. Offsets are computed from the last row queried, so the cost of scrolling doesn't depend on the
/// list's length.
/// </summary>
[Data]
sealed class RowSizes
{
    readonly List<float> sizes = [];
    double sum;
    int near;
    double nearStart;

    internal int Count => sizes.Count;

    internal float Before { get; private set; }

    internal float After { get; private set; }

    internal float Spacing { get; private set; }

    internal double Content => Count == 0 ? 0 : Before + sum + (double)Spacing * (Count - 1) + After;

    internal float this[int index]
    {
        get => sizes[index];
        set
        {
            var more = (double)value - sizes[index];
            sizes[index] = value;
            sum += more;
            if (index < near)
                nearStart += more;
        }
    }

    internal void Reset(int count, float size, float before, float after, float spacing)
    {
        (Before, After, Spacing) = (before, after, spacing);
        sizes.Clear();
        sum = 0;
        Insert(0, count, size);
    }

    internal void Insert(int index, int count, float size)
    {
        sizes.InsertRange(index, Enumerable.Repeat(size, count));
        sum += (double)size * count;
        // Appending to a long list must not make the next query walk from its start.
        if (index <= near)
            Rewind();
    }

    internal void Remove(int index, int count)
    {
        for (var i = index; i < index + count; i++)
            sum -= sizes[i];
        sizes.RemoveRange(index, count);
        Rewind();
    }

    /// <summary>The offset of a row from the start of the content.</summary>
    internal double StartOf(int index)
    {
        while (near < index)
            Forward();
        while (near > index)
            Back();
        return nearStart;
    }

    /// <summary>The first row that extends past an offset, or the last row.</summary>
    internal int At(double place)
    {
        while (near > 0 && nearStart > place)
            Back();
        while (near < Count - 1 && nearStart + sizes[near] <= place)
            Forward();
        return near;
    }

    void Forward() => nearStart += sizes[near++] + (double)Spacing;

    void Back() => nearStart -= sizes[--near] + (double)Spacing;

    void Rewind()
    {
        near = 0;
        nearStart = Before;
    }
}
