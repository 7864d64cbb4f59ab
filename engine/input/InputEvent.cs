namespace Gridora.Engine;

/// <summary>An input or window event from the platform. Positions are in pixels, origin bottom left, y up.</summary>
public abstract record InputEvent
{
    public sealed record PointerDown(int Id, float X, float Y) : InputEvent;

    public sealed record PointerMove(int Id, float X, float Y) : InputEvent;

    public sealed record PointerUp(int Id, float X, float Y) : InputEvent;

    /// <summary>The mouse has left the window.</summary>
    public sealed record MouseLeave : InputEvent;

    /// <summary>Wheel movement in notches: up and right are positive.</summary>
    public sealed record Wheel(float X, float Y, float Right, float Up) : InputEvent;

    /// <summary>An editing or navigation key. Text arrives as <see cref="Typed"/>.</summary>
    public sealed record KeyDown(Key Key, KeyModifiers Modifiers, bool Repeat) : InputEvent;

    public sealed record Typed(string Text) : InputEvent;

    /// <summary>Text that an input method (IME) is still composing; empty when the composition ends.</summary>
    public sealed record Composing(string Text, int Start, int Length) : InputEvent;

    /// <summary>The back action: Escape, or the mouse's back button.</summary>
    public sealed record Back : InputEvent;

    public sealed record Resized : InputEvent;

    public sealed record Minimized : InputEvent;

    public sealed record Restored : InputEvent;

    public sealed record Focused(bool On) : InputEvent;

    public sealed record CloseWanted : InputEvent;
}

public enum Key { Other, Left, Right, Up, Down, Home, End, PageUp, PageDown, Backspace, Delete, Enter, Tab, Space, A, C, V, X, Z, Y }

[Flags]
public enum KeyModifiers { None = 0, Shift = 1, Control = 2, Alt = 4 }
