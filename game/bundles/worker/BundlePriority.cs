namespace Gridora.Bundles;

/// <summary>A layer, and a grade within the layer. A negative grade means none, and ranks below all others.</summary>
public readonly record struct BundlePriority(PriorityLayer Layer, int Grade = -1) : IComparable<BundlePriority>
{
    public static bool operator >(BundlePriority a, BundlePriority b) => a.CompareTo(b) > 0;

    public static bool operator <(BundlePriority a, BundlePriority b) => a.CompareTo(b) < 0;

    public static BundlePriority Max(BundlePriority a, BundlePriority b) => a < b ? b : a;

    public int CompareTo(BundlePriority other) => (Layer, Math.Max(-1, Grade)).CompareTo((other.Layer, Math.Max(-1, other.Grade)));

    /// <summary>The priority after a change. A promotion is refused if it would lower the layer or the grade.</summary>
    public BundlePriority Set(BundlePriority wanted, bool promoteOnly)
    {
        if (promoteOnly && (Layer > wanted.Layer || (wanted.Grade >= 0 && Grade > wanted.Grade)))
            return this;
        return wanted.Grade < 0 ? this with { Layer = wanted.Layer } : wanted;
    }
}
