using System.Numerics;

namespace Gridora.Engine;

/// <summary>
/// A node's rectangle and transform. The anchors select a part of the parent's rectangle, the position offsets the pivot from there, and
/// the size can stretch with the parent. Values are computed on read, so they are current right after a change. Local coordinates have
/// their origin at the pivot, y up.
/// </summary>
[Data]
public sealed class NodeRect
{
    static readonly Vector2 half = new(0.5f);

    /// <summary>Counts changes to any rectangle. Cached values are valid while it stays the same.</summary>
    static int changes;

    Node node;
    Vector2 size;
    Vector2 noted;
    Matrix3x2 local;
    int computedAt = -1;

    internal NodeRect(Node node) => this.node = node;

    public Vector2 AnchorMin { get; set => Resize(ref field, value); } = half;

    public Vector2 AnchorMax { get; set => Resize(ref field, value); } = half;

    public Vector2 Pivot { get; set => Change(ref field, value); } = half;

    /// <summary>The pivot's offset from its reference point between the anchors.</summary>
    public Vector2 Position { get; set => Change(ref field, value); }

    /// <summary>The size minus the size of the area between the anchors.</summary>
    public Vector2 SizeDelta { get; set => Resize(ref field, value); } = new(100);

    /// <summary>Distance into the screen, in world units. Only the perspective camera uses it.</summary>
    public float Depth { get; set => Change(ref field, value); }

    /// <summary>Rotation about the three axes in degrees, projected onto the screen: 180 about Y shows the mirror image.</summary>
    public Vector3 Rotation { get; set => Change(ref field, value); }

    public Vector3 Scale { get; set => Change(ref field, value); } = Vector3.One;

    /// <summary>The bottom left corner's offset from the bottom left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => Position - SizeDelta * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The top right corner's offset from the top right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => Position + SizeDelta * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    public Vector2 Size
    {
        get
        {
            Validate();
            return size;
        }
        set => SizeDelta = value - ParentSize * (AnchorMax - AnchorMin);
    }

    public float Width
    {
        get => Size.X;
        set => Size = Size with { X = value };
    }

    public float Height
    {
        get => Size.Y;
        set => Size = Size with { Y = value };
    }

    /// <summary>The pivot's position in the parent's local coordinates.</summary>
    public Vector2 LocalPosition
    {
        get => AnchorPoint + Position;
        set => Position = value - AnchorPoint;
    }

    /// <summary>The pivot's position in world units.</summary>
    public Vector3 World
    {
        get
        {
            var m = ToPage();
            return new Vector3(new Vector2(m.M31, m.M32) / Screen.UnitsPerWorld, WholeDepth);
        }
        set
        {
            var place = new Vector2(value.X, value.Y) * Screen.UnitsPerWorld;
            if (Matrix3x2.Invert(ParentToPage, out var down))
                LocalPosition = Vector2.Transform(place, down);
            Depth = value.Z - (node.Parent?.Rect.WholeDepth ?? 0);
        }
    }

    /// <summary>The rectangle's centre in pixels, origin bottom left.</summary>
    public Vector2 ScreenCentre => ToScreen((half - Pivot) * Size);

    float WholeDepth => Depth + (node.Parent?.Rect.WholeDepth ?? 0);

    Vector2 ParentSize => node.Parent?.Rect.Size ?? Screen.Size;

    Vector2 AnchorPoint => ParentSize * (AnchorMin + (AnchorMax - AnchorMin) * Pivot - (node.Parent?.Rect.Pivot ?? half));

    Matrix3x2 ParentToPage => node.Parent?.Rect.ToPage() ?? Matrix3x2.Identity;

    /// <summary>Converts a point from local coordinates to screen pixels.</summary>
    public Vector2 ToScreen(Vector2 point) => Vector2.Transform(point, ToPage()) * Screen.ScaleFactor + Screen.Pixels / 2;

    /// <summary>Converts a point from screen pixels to local coordinates.</summary>
    public Vector2 FromScreen(Vector2 pixels)
    {
        return Matrix3x2.Invert(ToPage(), out var down)
            ? Vector2.Transform((pixels - Screen.Pixels / 2) / Screen.ScaleFactor, down)
            : Vector2.Zero;
    }

    /// <summary>Whether a point in local coordinates is inside the rectangle.</summary>
    public bool Contains(Vector2 point)
    {
        var p = point + Pivot * Size;
        return p.X >= 0 && p.Y >= 0 && p.X <= size.X && p.Y <= size.Y;
    }

    /// <summary>Stretches to fill the parent, minus the margins.</summary>
    public void Stretch(Margins edges = default)
    {
        Fill(0, edges.Left, edges.Right);
        Fill(1, edges.Top, edges.Bottom);
    }

    /// <summary>Schedules a layout of this subtree and its enclosing groups before the next frame is drawn.</summary>
    public void MarkLayout() => Layouts.Mark(node);

    /// <summary>Runs the layout now instead of before the next frame is drawn.</summary>
    public void ForceLayout() => Layouts.Force(node);

    /// <summary>The transform from local coordinates to the parent's.</summary>
    internal Matrix3x2 Local
    {
        get
        {
            Validate();
            return local;
        }
    }

    /// <summary>The transform from local coordinates to canvas units, origin at the centre of the screen.</summary>
    internal Matrix3x2 ToPage() => Local * ParentToPage;

    /// <summary>The 3D transform from local to world coordinates, both in world units.</summary>
    internal Matrix4x4 Pose
    {
        get
        {
            var pose = Matrix4x4.CreateScale(Scale) * Turned(Rotation);
            pose.Translation = new Vector3(LocalPosition / Screen.UnitsPerWorld, Depth);
            return node.Parent is { } parent ? pose * parent.Rect.Pose : pose;
        }
    }

    /// <summary>
    /// Sets the local values that reproduce the given page transform and size. If the parent has zero scale there is no solution, and the
    /// values are left unchanged.
    /// </summary>
    internal void FitPage(Matrix3x2 page, Vector2 shownSize)
    {
        if (!Matrix3x2.Invert(ParentToPage, out var down))
            return;
        var m = page * down;
        // Treat any mirroring as horizontal, which is the kind that the game uses.
        var side = m.GetDeterminant() < 0 ? -1 : 1;
        var width = side * MathF.Sqrt(m.M11 * m.M11 + m.M12 * m.M12);
        var height = MathF.Sqrt(m.M21 * m.M21 + m.M22 * m.M22);
        Scale = new Vector3(width, height, Scale.Z);
        Rotation = new Vector3(0, 0, MathF.Atan2(-m.M21, m.M22) * 180 / MathF.PI);
        Size = shownSize;
        LocalPosition = new Vector2(m.M31, m.M32);
    }

    /// <summary>Whether the size changed since the last call.</summary>
    internal bool NoteSize()
    {
        var changed = noted != Size;
        noted = size;
        return changed;
    }

    /// <summary>Sets the offset and length within the parent along one axis (0 = from the left, 1 = from the top).</summary>
    internal void Span(int axis, float start, float length)
    {
        var edge = axis == 0 ? 0 : 1;
        AnchorMin = With(AnchorMin, axis, edge);
        AnchorMax = With(AnchorMax, axis, edge);
        SizeDelta = With(SizeDelta, axis, length);
        Position = With(Position, axis, axis == 0 ? start + length * Pivot.X : -start - length * (1 - Pivot.Y));
    }

    /// <summary>Like <see cref="Stretch"/>, but along one axis only (0 = horizontal).</summary>
    internal void Fill(int axis, float before, float after)
    {
        AnchorMin = With(AnchorMin, axis, 0);
        AnchorMax = With(AnchorMax, axis, 1);
        var (low, high) = axis == 0 ? (before, after) : (after, before);
        SizeDelta = With(SizeDelta, axis, -low - high);
        Position = With(Position, axis, low - (low + high) * Pivot[axis]);
    }

    /// <summary>Sets the size along one axis only.</summary>
    internal void SetLength(int axis, float length) =>
        SizeDelta = With(SizeDelta, axis, length - ParentSize[axis] * (AnchorMax - AnchorMin)[axis]);

    /// <summary>Invalidates all cached values, after a node is reparented or the screen is resized.</summary>
    internal static void NoteChange() => changes++;

    internal NodeRect CloneFor(Node owner)
    {
        var cloned = (NodeRect)MemberwiseClone();
        cloned.node = owner;
        cloned.computedAt = -1;
        return cloned;
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        Position = min + SizeDelta * Pivot;
    }

    void Change<T>(ref T field, T value) where T : struct, IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        changes++;
        if (node.IsLive)
            Renderer.Touch();
    }

    void Resize(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        Change(ref field, value);
        Layouts.WishChanged(node);
    }

    static Vector2 With(Vector2 vector, int axis, float value)
    {
        vector[axis] = value;
        return vector;
    }

    void Validate()
    {
        if (computedAt == changes)
            return;
        computedAt = changes;
        var parent = ParentSize;
        var pivot = node.Parent?.Rect.Pivot ?? half;
        size = parent * (AnchorMax - AnchorMin) + SizeDelta;
        var place = parent * (AnchorMin + (AnchorMax - AnchorMin) * Pivot - pivot) + Position;
        local = Flat(Rotation, Scale);
        local.M31 = place.X;
        local.M32 = place.Y;
    }

    static Matrix3x2 Flat(Vector3 turn, Vector3 scale)
    {
        if (turn == Vector3.Zero)
            return new Matrix3x2(scale.X, 0, 0, scale.Y, 0, 0);
        var m = Turned(turn);
        return new Matrix3x2(m.M11 * scale.X, m.M12 * scale.X, m.M21 * scale.Y, m.M22 * scale.Y, 0, 0);
    }

    static Matrix4x4 Turned(Vector3 turn)
    {
        var r = turn * (MathF.PI / 180);
        return Matrix4x4.CreateRotationZ(r.Z) * Matrix4x4.CreateRotationX(r.X) * Matrix4x4.CreateRotationY(r.Y);
    }
}
