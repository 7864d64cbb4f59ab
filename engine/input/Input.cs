using System.Numerics;

namespace Gridora.Engine;

/// <summary>Delivers pointer, key and text input to the components.</summary>
public static class Input
{
    /// <summary>The longest time between the clicks of a double click, in seconds.</summary>
    public const float DoubleClickTime = 0.5f;

    /// <summary>The cursor is also updated at this interval, because the screen changes under a resting mouse.</summary>
    const int CursorFrames = 10;

    /// <summary>The mouse's position while it is not over the window.</summary>
    static readonly Vector2 outside = new(-10_000);

    static readonly List<Pointer> pointers = [];
    static IPlatform? platform;
    static IKeyReader? keyReader;

    static Input() => Statics.OnReset(() =>
    {
        pointers.Clear();
        platform = null;
        keyReader = null;
        MultiTouch = true;
        PointerPosition = default;
        PointerDown = Back = false;
    });

    /// <summary>When off, a second finger is ignored while the first one is down.</summary>
    public static bool MultiTouch { get; set; } = true;

    /// <summary>Whether a pointer was pressed in this frame.</summary>
    public static bool PointerDown { get; private set; }

    /// <summary>Where a pointer was last pressed or moved, in pixels, origin bottom left.</summary>
    public static Vector2 PointerPosition { get; private set; }

    /// <summary>True only in the frame in which the back key was pressed.</summary>
    public static bool Back { get; private set; }

    /// <summary>Whether something, such as a text field, has the keyboard focus.</summary>
    public static bool HasKeyReader => keyReader is not null;

    public static string Clipboard
    {
        get => platform?.Clipboard ?? "";
        set
        {
            if (platform is not null)
                platform.Clipboard = value;
        }
    }

    /// <summary>All hit-testable graphics at a point (pixels, origin bottom left), front to back.</summary>
    public static IEnumerable<Graphic> Hits(Vector2 point) => Renderer.Prepare().Under(new Vector2(point.X, Screen.Pixels.Y - point.Y));

    /// <summary>Whether the mouse is within an active node's rectangle. Something else may cover the node there.</summary>
    public static bool IsMouseOver(Node node) =>
        node.Active && pointers.Find(static p => p.Id == Pointer.Mouse) is { } mouse && node.Rect.Contains(node.Rect.FromScreen(mouse.Position));

    /// <summary>Gives a reader the keyboard focus; null clears it. The area (pixels, y down) is where the text appears.</summary>
    public static void ReadKeys(IKeyReader? reader, SkiaSharp.SKRectI? area = null)
    {
        if (keyReader != reader)
        {
            var before = keyReader;
            keyReader = reader;
            before?.OnKeyboardLost();
        }

        platform?.TypeInto(reader is null ? null : area);
    }

    internal static Node? Hit(Vector2 point)
    {
        foreach (var graphic in Hits(point))
            return graphic.Node;
        return null;
    }

    internal static void Begin(IPlatform on) => platform = on;

    internal static bool OpenUrl(Uri address) => platform?.OpenUrl(address) ?? false;

    internal static void Deliver(List<InputEvent> events)
    {
        PointerDown = Back = false;
        foreach (var pointer in pointers)
            pointer.DropInactive();
        foreach (var e in events)
            Guarded.Run(() => Deliver(e), "input");
    }

    /// <summary>Shows the hand cursor while the mouse is over something that can be clicked.</summary>
    internal static void UpdateCursor(bool hadEvents)
    {
        if (hadEvents || Time.Frame % CursorFrames == 0)
            platform?.HandCursor = pointers.Find(static p => p.Id == Pointer.Mouse) is { IsOverClickable: true };
    }

    static void Deliver(InputEvent e)
    {
        switch (e)
        {
            case InputEvent.PointerDown down when MultiTouch || !pointers.Any(p => p.IsDown && p.Id != down.Id):
                PointerDown = true;
                Of(down.Id).Down(PointerPosition = new Vector2(down.X, down.Y));
                break;
            case InputEvent.PointerMove move:
                Of(move.Id).Move(PointerPosition = new Vector2(move.X, move.Y));
                break;
            case InputEvent.PointerUp up:
                Of(up.Id).Up(new Vector2(up.X, up.Y));
                break;
            // While its button is down, the mouse is tracked outside the window too.
            case InputEvent.MouseLeave when Of(Pointer.Mouse) is { IsDown: false } mouse:
                mouse.Move(outside);
                break;
            // No release event arrives while the window is minimised.
            case InputEvent.Minimized:
                foreach (var pointer in pointers)
                    pointer.LetGo();
                break;
            case InputEvent.Wheel wheel:
                Of(0).Wheel(new Vector2(wheel.X, wheel.Y), new Vector2(wheel.Right, wheel.Up));
                break;
            case InputEvent.Back when keyReader is not null:
                ReadKeys(null);
                break;
            case InputEvent.Back:
                Back = true;
                break;
            case InputEvent.KeyDown key:
                keyReader?.OnKey(key);
                break;
            case InputEvent.Typed typed:
                keyReader?.OnTyped(typed.Text);
                break;
            case InputEvent.Composing composing:
                keyReader?.OnComposing(composing);
                break;
        }
    }

    static Pointer Of(int id)
    {
        if (pointers.Find(p => p.Id == id) is { } known)
            return known;
        var pointer = new Pointer(id);
        pointers.Add(pointer);
        return pointer;
    }
}
