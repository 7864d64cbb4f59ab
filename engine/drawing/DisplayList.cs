using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>A graphic's state in the previous frame. A change of appearance, position or order makes its screen area dirty.</summary>
struct ShownBefore
{
    internal SKRect Bounds;
    internal SKMatrix Matrix;
    internal SKRect Clip;
    internal float Alpha;
    internal long Look;
    internal int Position;
    internal int Picture;
}

/// <summary>A graphic ready to be drawn. Matrix and bounds are in pixels, y down.</summary>
struct Shown
{
    internal Graphic Graphic;
    internal SKMatrix Matrix;
    internal SKSize Size;
    internal SKRect Bounds;
    internal int Clip;
    internal float Alpha;
    internal bool TakesHits;
    internal float Distance;
}

/// <summary>
/// An active mask: its pixel bounds intersected with its parents' masks, plus its shape if that is not a plain rectangle.
/// </summary>
struct ClipArea
{
    internal SKRect Bounds;
    internal SKMatrix Matrix;
    internal SKRoundRect? Shape;
    internal int Above;
}

/// <summary>
/// All visible graphics in draw order. It is rebuilt, without allocating, only when something has changed, and it tracks the dirty region.
/// </summary>
sealed class DisplayList
{
    sealed class Sheet
    {
        internal readonly List<Shown> Items = [];
        internal int Layer;
        internal int Order;
        internal int Index;
    }

    struct Surroundings
    {
        internal Sheet? Sheet;
        internal Matrix3x2 Matrix;
        internal int Clip;
        internal float Alpha;
        internal bool GroupHits;
        internal bool CanvasHits;
    }

    static readonly Comparison<Sheet> byOrder = static (a, b) =>
        a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
        : a.Order != b.Order ? a.Order.CompareTo(b.Order)
        : a.Index.CompareTo(b.Index);

    readonly List<Sheet> sheets = [];
    readonly List<Sheet> spare = [];
    readonly List<ClipArea> clips = [];
    readonly List<Component> resized = [];
    List<Graphic> visible = [];
    List<Graphic> visibleBefore = [];
    Sheet? space;
    Camera? camera;
    int pictures;

    /// <summary>The dirty region, as computed by <see cref="Settle"/>.</summary>
    internal Damage Damage { get; } = new();

    /// <summary>Components whose rectangle changed size since they were last collected.</summary>
    internal IReadOnlyList<Component> Resized => resized;

    internal bool IsShown(Graphic graphic) => graphic.Before.Picture == pictures && pictures > 0;

    internal void Collect(List<Node> roots)
    {
        foreach (var sheet in sheets)
            sheet.Items.Clear();
        spare.AddRange(sheets);
        sheets.Clear();
        clips.Clear();
        resized.Clear();
        space = null;
        camera = Camera.OfSpace;
        var pixels = Screen.Pixels;
        clips.Add(new ClipArea { Bounds = new SKRect(0, 0, pixels.X, pixels.Y), Above = -1 });
        var scale = Screen.ScaleFactor;
        var page = new Surroundings
        {
            // Converts canvas units (origin at the centre, y up) to pixels (y down).
            Matrix = new Matrix3x2(scale, 0, 0, -scale, pixels.X / 2, pixels.Y / 2),
            Alpha = 1,
            GroupHits = true,
            CanvasHits = true,
        };
        foreach (var root in roots)
            if (root.ActiveSelf)
                Walk(root, page);
        sheets.Sort(byOrder);
    }

    /// <summary>
    /// Compares the list with the previous frame, adds the differences to <see cref="Damage"/> and records the list as shown.
    /// </summary>
    internal void Settle()
    {
        pictures++;
        (visible, visibleBefore) = (visibleBefore, visible);
        visible.Clear();
        var furthest = -1;
        foreach (var sheet in sheets)
            foreach (ref var item in CollectionsMarshal.AsSpan(sheet.Items))
            {
                var graphic = item.Graphic;
                if (!graphic.HasLook || item.Alpha <= 0 || item.Bounds.IsEmpty)
                    continue;
                ref var before = ref graphic.Before;
                var clip = clips[item.Clip].Bounds;
                var wasShown = before.Picture == pictures - 1 && before.Picture > 0;
                var same = wasShown && before.Look == graphic.Look && before.Alpha == item.Alpha && before.Clip == clip
                    && before.Matrix == item.Matrix && before.Bounds == item.Bounds && before.Position > furthest;
                if (!same)
                {
                    if (wasShown)
                        Damage.Add(before.Bounds);
                    Damage.Add(item.Bounds);
                }

                if (wasShown)
                    furthest = Math.Max(furthest, before.Position);
                before = new ShownBefore
                {
                    Bounds = item.Bounds,
                    Matrix = item.Matrix,
                    Clip = clip,
                    Alpha = item.Alpha,
                    Look = graphic.Look,
                    Position = visible.Count,
                    Picture = pictures,
                };
                visible.Add(graphic);
            }

        foreach (var graphic in visibleBefore)
            if (graphic.Before.Picture != pictures)
                Damage.Add(graphic.Before.Bounds);
    }

    /// <summary>Whether the rearmost graphic in the screen area fills it with opaque pixels, as a page's background does.</summary>
    internal bool HasOpaqueGround(SKRect part)
    {
        foreach (var sheet in sheets)
            foreach (ref var item in CollectionsMarshal.AsSpan(sheet.Items))
                if (item.Alpha > 0 && item.Bounds.IntersectsWith(part) && item.Graphic.HasLook)
                    return item is { Alpha: >= 1, Clip: 0, Matrix: { SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0 }, Graphic: Image image }
                        && image.IsOpaque(item.Size) && Map(item.Matrix, SKRect.Create(item.Size)).Contains(part);
        return false;
    }

    /// <summary>Draws everything that intersects the given screen area.</summary>
    internal void Draw(SKCanvas canvas, SKRect part)
    {
        canvas.Save();
        canvas.ClipRect(part);
        var clip = 0;
        var clipped = false;
        foreach (var sheet in sheets)
            foreach (ref var item in CollectionsMarshal.AsSpan(sheet.Items))
            {
                if (item.Alpha <= 0 || !item.Bounds.IntersectsWith(part) || !item.Graphic.HasLook)
                    continue;
                if (item.Clip != clip)
                {
                    if (clipped)
                        canvas.Restore();
                    clip = item.Clip;
                    clipped = clip != 0;
                    if (clipped)
                    {
                        canvas.Save();
                        Cut(canvas, clip);
                    }
                }

                canvas.SetMatrix(item.Matrix);
                item.Graphic.Draw(canvas, item.Size, item.Alpha);
            }

        if (clipped)
            canvas.Restore();
        canvas.Restore();
    }

    /// <summary>The hit-testable graphics at a point (pixels, y down), front to back.</summary>
    internal IEnumerable<Graphic> Under(Vector2 point)
    {
        for (var s = sheets.Count - 1; s >= 0; s--)
            for (var i = sheets[s].Items.Count - 1; i >= 0; i--)
            {
                var item = sheets[s].Items[i];
                if (item.TakesHits && item.Graphic.Alive() && IsInside(item.Clip, point) && IsInside(item.Matrix, item.Size, point))
                    yield return item.Graphic;
            }
    }

    void Walk(Node node, Surroundings at)
    {
        at.Matrix = node.Rect.Local * at.Matrix;
        if (!node.ComponentSpan.IsEmpty && !Apply(node, ref at))
            return;
        foreach (var child in node.ChildSpan)
            if (child.ActiveSelf)
                Walk(child, at);
    }

    /// <summary>Adds a node's graphics and updates the state its children inherit. False if the subtree is hidden.</summary>
    bool Apply(Node node, ref Surroundings at)
    {
        var size = node.Rect.Size;
        var grown = node.Rect.NoteSize();
        var hidden = false;
        Mask? mask = null;
        foreach (var component in node.ComponentSpan)
        {
            if (grown && component.Steps().HasFlag(StepKinds.RectChanged))
                resized.Add(component);
            switch (component)
            {
                case Canvas { Enabled: false }:
                    hidden = true;
                    break;
                case Canvas canvas:
                    if (at.Sheet is null || canvas.OwnOrder)
                        at.Sheet = canvas.OwnOrder ? NewSheet(canvas.LayerNumber, canvas.Order) : NewSheet(0, 0);
                    if (canvas.Hits != CanvasHits.AsParent)
                        at.CanvasHits = canvas.Hits == CanvasHits.On;
                    break;
                case Group { Enabled: true } group:
                    at.Alpha *= group.Alpha;
                    at.GroupHits &= group.TakesHits;
                    break;
                case Mask { Enabled: true } found:
                    mask ??= found;
                    break;
            }
        }

        if (hidden)
            return false;
        foreach (var component in node.ComponentSpan)
            if (component is Graphic { Enabled: true } graphic)
                Show(graphic, size, at);
        if (mask is not null)
            at.Clip = Clip(mask, size, at);
        return true;
    }

    void Show(Graphic graphic, Vector2 size, in Surroundings at)
    {
        if (graphic.OwnOrder is { } order)
            Show(graphic, size, at, NewSheet(at.Sheet?.Layer ?? 0, order), ToCanvas(graphic.Rect, size, at.Matrix));
        else if (at.Sheet is not null)
            Show(graphic, size, at, at.Sheet, ToCanvas(graphic.Rect, size, at.Matrix));
        else if (graphic is SpacePicture && camera is not null && camera.TryProject(graphic.Rect, size, out var matrix, out var distance))
            Show(graphic, size, at, space ??= NewSheet(int.MinValue, 0), matrix, distance);
    }

    void Show(Graphic graphic, Vector2 size, in Surroundings at, Sheet sheet, SKMatrix matrix, float distance = 0)
    {
        var bounds = Map(matrix, graphic.Reach(new SKSize(size.X, size.Y)));
        // Anti-aliasing reaches into the next pixel.
        bounds.Inflate(1, 1);
        if (!bounds.IntersectsWith(clips[at.Clip].Bounds))
            return;
        bounds.Intersect(clips[at.Clip].Bounds);
        // Graphics in 3D space are sorted far to near; all others have the same distance and keep tree order.
        var place = sheet.Items.Count;
        while (place > 0 && sheet.Items[place - 1].Distance < distance)
            place--;
        sheet.Items.Insert(place, new Shown
        {
            Graphic = graphic,
            Matrix = matrix,
            Size = new SKSize(size.X, size.Y),
            Bounds = bounds,
            Clip = at.Clip,
            Alpha = at.Alpha,
            TakesHits = graphic.TakesHits && at is { GroupHits: true, CanvasHits: true },
            Distance = distance,
        });
    }

    int Clip(Mask mask, Vector2 size, in Surroundings at)
    {
        var matrix = ToCanvas(mask.Rect, size, at.Matrix);
        var bounds = matrix.MapRect(new SKRect(0, 0, size.X, size.Y));
        var straight = matrix.SkewX == 0 && matrix.SkewY == 0;
        var shape = straight && mask.Corner <= 0 ? null : mask.Shape(new SKSize(size.X, size.Y));
        // Snap rectangular clips to whole pixels: a clip through a pixel needs anti-aliasing, which doubles the drawing cost.
        var pixels = shape is null ? SKRectI.Round(bounds) : SKRectI.Ceiling(bounds, true);
        clips.Add(new ClipArea { Bounds = SKRect.Intersect(pixels, clips[at.Clip].Bounds), Matrix = matrix, Shape = shape, Above = at.Clip });
        return clips.Count - 1;
    }

    void Cut(SKCanvas canvas, int clip)
    {
        canvas.ResetMatrix();
        canvas.ClipRect(clips[clip].Bounds);
        for (var i = clip; i > 0; i = clips[i].Above)
            if (clips[i].Shape is { } shape)
            {
                canvas.SetMatrix(clips[i].Matrix);
                canvas.ClipRoundRect(shape, antialias: true);
            }
    }

    bool IsInside(int clip, Vector2 point)
    {
        for (var i = clip; i > 0; i = clips[i].Above)
            if (clips[i].Shape is { } shape && !IsInside(clips[i].Matrix, shape.Rect.Size, point))
                return false;
        return clips[clip].Bounds.Contains(point.X, point.Y);
    }

    Sheet NewSheet(int layer, int order)
    {
        Sheet sheet;
        if (spare.Count > 0)
        {
            sheet = spare[^1];
            spare.RemoveAt(spare.Count - 1);
        }
        else
            sheet = new Sheet();
        sheet.Layer = layer;
        sheet.Order = order;
        sheet.Index = sheets.Count;
        sheets.Add(sheet);
        return sheet;
    }

    /// <summary>Avoids a native call for the usual matrix, which only scales and moves.</summary>
    static SKRect Map(in SKMatrix m, SKRect area) =>
        m is { ScaleX: > 0, ScaleY: > 0, SkewX: 0, SkewY: 0, Persp0: 0, Persp1: 0, Persp2: 1 }
            ? new SKRect(area.Left * m.ScaleX + m.TransX, area.Top * m.ScaleY + m.TransY, area.Right * m.ScaleX + m.TransX, area.Bottom * m.ScaleY + m.TransY)
                .Standardized
            : m.MapRect(area);

    static bool IsInside(SKMatrix matrix, SKSize size, Vector2 point) =>
        matrix.TryInvert(out var inverse)
        && new SKRect(0, 0, size.Width, size.Height).Contains(inverse.MapPoint(point.X, point.Y));

    /// <summary>The transform from rectangle coordinates (origin top left, y down) to pixels.</summary>
    static SKMatrix ToCanvas(NodeRect rect, Vector2 size, Matrix3x2 m)
    {
        var corner = Vector2.Transform(new Vector2(-rect.Pivot.X, 1 - rect.Pivot.Y) * size, m);
        return new SKMatrix(m.M11, -m.M21, corner.X, m.M12, -m.M22, corner.Y, 0, 0, 1);
    }
}
