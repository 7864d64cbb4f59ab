using System.Numerics;

namespace Gridora.Engine;

/// <summary>
/// Tracks one pointer from press to release. Each kind of event bubbles up from the hit node to the nearest node with a handler for it, and
/// goes to all such handlers on that node. The second click of a double click counts only for the control that the first one hit, because
/// the first may have brought another one under the pointer.
/// </summary>
sealed class Pointer(int id)
{
    /// <summary>How far a press may move, in display points, before it becomes a drag. Also how far apart the clicks of a double click may be.</summary>
    const float DragDistance = 10;

    /// <summary>The mouse's pointer id; all other ids are touches.</summary>
    internal const int Mouse = 0;

    readonly PointerEvent data = new() { Id = id };
    Node? pressed;
    Node? clicked;
    Node? dragged;
    Node? hovered;
    bool inside;
    bool dragging;

    /// <summary>The control that the last click hit, and when and where it was released.</summary>
    (Node? Control, double Time, Vector2 Place) lastClick = (null, double.NegativeInfinity, default);

    internal int Id => data.Id;

    internal bool IsDown { get; private set; }

    internal Vector2 Position => data.Position;

    internal bool IsOverClickable
    {
        get
        {
            var hit = Input.Hit(Position);
            var target = Handler<IPointerClick>(hit) ?? Handler<IPointerDown>(hit);
            return target is not null && !target.Components.Any(static component => component is IPointerCursor { ShowsHand: false });
        }
    }

    internal void Down(Vector2 place)
    {
        Go(place);
        IsDown = true;
        dragging = false;
        var isDoubleClick = IsDoubleClick(place);
        data.PressPosition = place;
        var hit = Input.Hit(place);
        pressed = Handler<IPointerDown>(hit) ?? Handler<IPointerUp>(hit);
        clicked = Handler<IPointerClick>(hit);
        dragged = Handler<IDrag>(hit);
        if (isDoubleClick && (clicked ?? pressed) != lastClick.Control)
            pressed = clicked = null;
        inside = true;
        Dispatch<IPointerDown>(pressed, (h, e) => h.OnPointerDown(e));
        Dispatch<IPotentialDrag>(Handler<IPotentialDrag>(hit), (h, e) => h.OnPotentialDrag(e));
    }

    internal void Move(Vector2 place)
    {
        if (place == data.Position)
            return;
        Go(place);
        if (!IsDown)
        {
            Hover();
            return;
        }

        DispatchExit();
        if (!dragging && Vector2.Distance(place, data.PressPosition) > DragDistance * Screen.Density)
            BeginDrag();
        if (dragging)
            Dispatch<IDrag>(dragged, (h, e) => h.OnDrag(e));
    }

    internal void Up(Vector2 place)
    {
        Go(place);
        if (!IsDown)
            return;
        IsDown = false;
        if (!dragging && (clicked ?? pressed) is { } control)
            lastClick = (control, Time.ExactReal, place);
        Dispatch<IPointerUp>(pressed, (h, e) => h.OnPointerUp(e));
        if (clicked is not null && Handler<IPointerClick>(Input.Hit(place)) == clicked)
            Dispatch<IPointerClick>(clicked, (h, e) => h.OnPointerClick(e));
        if (dragging)
            Dispatch<IDrag>(dragged, (h, e) => h.OnEndDrag(e));
        pressed = clicked = dragged = null;
        Hover();
    }

    /// <summary>Cancels a press: releases it where it is, without a click.</summary>
    internal void LetGo()
    {
        clicked = null;
        Up(Position);
    }

    internal void Wheel(Vector2 place, Vector2 notches)
    {
        Go(place);
        data.Wheel = notches;
        // In a wide window the page is a column in the middle. The wheel also works beside it.
        var target = Handler<IWheel>(Input.Hit(place)) ?? Handler<IWheel>(Input.Hit(place with { X = Screen.Pixels.X / 2 }));
        Dispatch<IWheel>(target, (h, e) => h.OnWheel(e));
    }

    /// <summary>A pressed node that was deactivated gets no further events, even if it is reactivated.</summary>
    internal void DropInactive()
    {
        pressed = Active(pressed);
        clicked = Active(clicked);
        dragged = Active(dragged);
        hovered = Active(hovered);

        static Node? Active(Node? node) => node is { Active: true } && node.Alive() ? node : null;
    }

    /// <summary>A press may have happened at any time since the last frame, which can be long ago when a page has just opened.</summary>
    bool IsDoubleClick(Vector2 place) => Time.PreviousReal - lastClick.Time <= Input.DoubleClickTime
        && Vector2.Distance(place, lastClick.Place) <= DragDistance * Screen.Density;

    void Go(Vector2 place)
    {
        data.Movement = place - data.Position;
        data.Position = place;
    }

    void BeginDrag()
    {
        dragging = dragged is not null;
        if (!dragging)
            return;
        if (dragged != pressed)
        {
            // The press turned into a drag of another node: release the pressed node without a click.
            Dispatch<IPointerUp>(pressed, (h, e) => h.OnPointerUp(e));
            pressed = clicked = null;
        }

        if (dragged != clicked)
            clicked = null;
        Dispatch<IDrag>(dragged, (h, e) => h.OnBeginDrag(e));
    }

    void Hover()
    {
        if (Id != Mouse)
            return;
        var now = Handler<IPointerHover>(Input.Hit(data.Position));
        if (now == hovered)
            return;
        var before = hovered;
        hovered = now;
        Dispatch<IPointerHover>(before, static (h, _) => h.OnPointerHover(false));
        Dispatch<IPointerHover>(now, static (h, _) => h.OnPointerHover(true));
    }

    void DispatchExit()
    {
        if (!pressed.Alive())
            return;
        var over = false;
        for (var node = Input.Hit(data.Position); node is not null && !over; node = node.Parent)
            over = node == pressed;
        if (inside && !over)
            Dispatch<IPointerExit>(pressed, (h, e) => h.OnPointerExit(e));
        inside = over;
    }

    void Dispatch<T>(Node? node, Action<T, PointerEvent> call) where T : class
    {
        if (!node.Alive() || !node.Active)
            return;
        foreach (var component in node.Components.ToArray())
            if (component is T handler && component.IsOn)
                Guarded.Run(() => call(handler, data), node.Path);
    }

    /// <summary>The nearest node with a handler of this type; null if that node is inside a non-interactable group.</summary>
    static Node? Handler<T>(Node? hit) where T : class
    {
        for (var node = hit; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component is T && component.IsOn)
                    return IsInteractable(node) ? node : null;
        return null;
    }

    static bool IsInteractable(Node node)
    {
        for (var n = node; n is not null; n = n.Parent)
            if (n.Get<Group>() is { Enabled: true, Interactable: false })
                return false;
        return true;
    }
}
