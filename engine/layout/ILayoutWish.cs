namespace Gridora.Engine;

/// <summary>
/// A size request along one axis. Every child gets its minimum first, then up to its preferred size; the remainder is divided by the
/// flexible weights. -1 means unset.
/// </summary>
public readonly record struct Wish(float Minimum = -1, float Preferred = -1, float Flexible = -1)
{
    public static Wish None { get; } = new(-1);

    internal bool IsNone => Minimum < 0 && Preferred < 0;
}

/// <summary>A component that requests a size for its node. Call <see cref="NodeRect.MarkLayout"/> when the request changes.</summary>
public interface ILayoutWish
{
    Wish WidthWish { get; }

    /// <summary>Read after the width is final, because text wraps to it.</summary>
    Wish HeightWish { get; }
}
