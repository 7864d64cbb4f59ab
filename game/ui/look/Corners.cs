namespace Gridora.Ui.Look;

/// <summary>Radii of the four corners of a plate. A plain number rounds all of them alike.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    public static implicit operator Corners(float all) => new(all, all, all, all);

    public static Corners Left(float radius) => new(radius, 0, 0, radius);

    public static Corners Right(float radius) => new(0, radius, radius, 0);

    public static Corners Top(float radius) => new(radius, radius, 0, 0);

    /// <summary>The corners of the same shape grown by <paramref name="by"/> on every side; sharp ones stay sharp.</summary>
    public Corners Grow(float by)
    {
        return new(Grown(TopLeft), Grown(TopRight), Grown(BottomRight), Grown(BottomLeft));

        float Grown(float radius) => radius > 0 ? Math.Max(0, radius + by) : 0;
    }
}
