using System.Numerics;

namespace Gridora.Engine;

/// <summary>What a pointer does: places in pixels, origin bottom left. The mouse is pointer 0.</summary>
public sealed class PointerEvent
{
    public int Id { get; internal set; }

    public Vector2 Place { get; internal set; }

    /// <summary>The way since the last event of this pointer.</summary>
    public Vector2 Movement { get; internal set; }

    public Vector2 PressPlace { get; internal set; }

    /// <summary>Notches of the wheel: up and right are positive.</summary>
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

/// <summary>The pointer leaves a node that it holds pressed. A mouse that merely passes over only <see cref="IPointerHover">hovers</see>.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>The mouse comes over a node, or leaves it, without being pressed. A finger never does.</summary>
public interface IPointerHover
{
    void OnPointerHover(bool isOver);
}

/// <summary>Pressed and let go on the same node, without a drag in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>The pointer is down where a drag may begin.</summary>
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

/// <summary>Reads keys and text while it has the keyboard.</summary>
public interface IKeyReader
{
    void OnKey(InputEvent.KeyDown key);

    void OnTyped(string text);

    void OnComposing(InputEvent.Composing text);

    /// <summary>The player wants to go back, or the keyboard goes to somebody else.</summary>
    void OnKeyboardLost();
}
