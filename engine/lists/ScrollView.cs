using System.Numerics;

namespace Gridora.Engine;

/// <summary>
/// Scrolls content within its parent node, the viewport, by dragging, inertia and the wheel. It uses unscaled time, so it also works while
/// game time is stopped.
/// </summary>
public class ScrollView : Component, IPotentialDrag, IDrag, IWheel
{
    const float UnitsPerNotch = 120;

    private protected readonly ScrollAxis across = new();
    private protected readonly ScrollAxis down = new();
    int? finger;
    Vector2 grip;

    public Node? Content { get; set; }

    public Node? Viewport => Content?.Parent;

    public bool Horizontal { get; set; } = true;

    public bool Vertical { get; set; } = true;

    /// <summary>Whether scrolling continues after a drag is released.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>Whether the content can be dragged past its ends and springs back.</summary>
    public virtual bool Elastic { get; set; } = true;

    public virtual bool DragEnabled { get; set; } = true;

    /// <summary>Whether the mouse wheel scrolls it.</summary>
    public virtual bool ScrollEnabled { get; set; } = true;

    public bool IsDragging => finger is not null;

    /// <summary>The content's velocity in units per second, y up.</summary>
    public Vector2 Velocity
    {
        get => new((float)-across.Speed, (float)down.Speed);
        set => (across.Speed, down.Speed) = (-value.X, value.Y);
    }

    ScrollView? Outer => Node.Parent?.Above<ScrollView>();

    public virtual void OnPotentialDrag(PointerEvent pointer) => Velocity = Vector2.Zero;

    public virtual void OnBeginDrag(PointerEvent pointer)
    {
        if (!DragEnabled || Viewport is null || IsDragging)
            return;
        finger = pointer.Id;
        grip = Viewport.Rect.FromScreen(pointer.Position);
        ReadContent();
        across.Hold();
        down.Hold();
    }

    public virtual void OnDrag(PointerEvent pointer)
    {
        if (finger != pointer.Id || Viewport is null)
            return;
        if (!DragEnabled)
        {
            LetGo();
            return;
        }

        var place = Viewport.Rect.FromScreen(pointer.Position);
        var way = place - grip;
        grip = place;
        ReadContent();
        if (Horizontal)
            across.Pull(-way.X, Elastic);
        if (Vertical)
            down.Pull(way.Y, Elastic);
        Show();
    }

    public virtual void OnEndDrag(PointerEvent pointer)
    {
        if (finger == pointer.Id)
            LetGo();
    }

    public virtual void OnWheel(PointerEvent pointer)
    {
        if (Viewport is null)
            return;
        ReadContent();
        var way = pointer.Wheel * UnitsPerNotch;
        var outer = Outer;
        // A vertical wheel also scrolls a horizontal view, unless that is nested in another scroll view.
        if (!Vertical && outer is null && way.X == 0)
            way.X = -way.Y;
        var moved = ScrollEnabled && !IsDragging
            && ((Horizontal && Turn(across, way.X)) | (Vertical && Turn(down, -way.Y)));
        if (moved)
            Show();
        else
            outer?.OnWheel(pointer);
    }

    protected internal override void OnCreated()
    {
        // An invisible image makes the gaps in the content draggable too.
        if (Node.Get<Graphic>() is null)
            Node.Add<Image>();
    }

    protected internal override void OnUpdate()
    {
        if (Viewport is null)
            return;
        ReadContent();
        if ((Horizontal && across.Advance(Time.UnscaledDelta, Inertia, Elastic))
            | (Vertical && down.Advance(Time.UnscaledDelta, Inertia, Elastic)))
            Show();
    }

    protected internal override void OnDisabled()
    {
        LetGo();
        Velocity = Vector2.Zero;
    }

    /// <summary>Reads the content's position and size, which other code may have changed.</summary>
    private protected virtual void ReadContent()
    {
        var place = ContentOffset();
        var overflow = Content!.Rect.Size - Viewport!.Rect.Size;
        Read(across, place.X, overflow.X, Viewport.Rect.Width);
        Read(down, place.Y, overflow.Y, Viewport.Rect.Height);
    }

    /// <summary>Applies the scroll offset to the content.</summary>
    private protected virtual void Show()
    {
        var seen = ContentOffset();
        Content!.Rect.Position += new Vector2(seen.X - (float)across.Position, (float)down.Position - seen.Y);
    }

    /// <summary>How far the content's left and top edges extend past the viewport's.</summary>
    Vector2 ContentOffset()
    {
        var content = Content!.Rect;
        var viewport = Viewport!.Rect;
        var corner = content.LocalPosition + new Vector2(-content.Pivot.X, 1 - content.Pivot.Y) * content.Size;
        var viewCorner = new Vector2(-viewport.Pivot.X, 1 - viewport.Pivot.Y) * viewport.Size;
        return new Vector2(viewCorner.X - corner.X, corner.Y - viewCorner.Y);
    }

    static void Read(ScrollAxis axis, float place, float overflow, float view)
    {
        axis.View = view;
        axis.End = Math.Max(0, overflow);
        // Ignore the rounding error in a position that this view set itself.
        if (Math.Abs(place - axis.Position) > 0.01)
            axis.Put(place);
    }

    static bool Turn(ScrollAxis axis, float by)
    {
        var place = Math.Clamp(axis.Position + by, 0, axis.End);
        if (by == 0 || place == axis.Position)
            return false;
        axis.Speed = 0;
        axis.Put(place);
        return true;
    }

    void LetGo()
    {
        finger = null;
        across.LetGo();
        down.LetGo();
    }
}
