namespace Gridora.Engine;

/// <summary>
/// The room that something asks for in one direction. Everybody gets the minimum first, then up to the preferred size;
/// what is left goes to those with flexible shares. -1 means no wish.
/// </summary>
public readonly record struct Wish(float Minimum = -1, float Preferred = -1, float Flexible = -1)
{
    public static Wish None { get; } = new(-1);

    internal bool IsNone => Minimum < 0 && Preferred < 0;
}

/// <summary>A component whose node's layout asks for room. Who changes its wish calls <see cref="NodeRect.MarkLayout"/>.</summary>
public interface ILayoutWish
{
    Wish WidthWish { get; }

    /// <summary>Asked when the width is settled: a text wraps in it.</summary>
    Wish HeightWish { get; }
}
