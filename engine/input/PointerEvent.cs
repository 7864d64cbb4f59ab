using System.Numerics;

namespace Gridora.Engine;

/// <summary>The state of a pointer. Positions are in pixels, origin bottom left. The mouse is pointer 0.</summary>
public sealed class PointerEvent
{
    public int Id { get; internal set; }

    public Vector2 Position { get; internal set; }

    /// <summary>The movement since this pointer's previous event.</summary>
    public Vector2 Movement { get; internal set; }

    public Vector2 PressPosition { get; internal set; }

    /// <summary>Wheel movement in notches: up and right are positive.</summary>
    public Vector2 Wheel { get; internal set; }
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>The pointer leaves a node while pressing it. For an unpressed mouse, see <see cref="IPointerHover"/>.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>The unpressed mouse enters or leaves a node. Never raised for touches.</summary>
public interface IPointerHover
{
    void OnPointerHover(bool isOver);
}

/// <summary>A press and a release on the same node, without a drag in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>Lets a node that handles presses or clicks refuse the hand cursor.</summary>
public interface IPointerCursor
{
    bool ShowsHand { get; }
}

/// <summary>The pointer was pressed where a drag may begin.</summary>
public interface IPotentialDrag
{
    void OnPotentialDrag(PointerEvent pointer);
}

public interface IDrag
{
    void OnBeginDrag(PointerEvent pointer) { }

    void OnDrag(PointerEvent pointer);

    void OnEndDrag(PointerEvent pointer) { }
}

public interface IWheel
{
    void OnWheel(PointerEvent pointer);
}

/// <summary>Receives keys and text while it has the keyboard focus.</summary>
public interface IKeyReader
{
    void OnKey(InputEvent.KeyDown key) { }

    void OnTyped(string text) { }

    void OnComposing(InputEvent.Composing text) { }

    /// <summary>The focus was lost: the player pressed back, or another reader took it.</summary>
    void OnKeyboardLost();
}
