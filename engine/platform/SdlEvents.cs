/*
 * Turns SDL's events, passed to Add one at a time, into the engine's own, appended to the caller's
 * list in order of arrival. Measure has to supply the window's size and density first and after
 * each change, because positions are scaled to pixels and flipped to a bottom left origin with
 * them. Between calls, the object remembers which touches are down and whether the window is
 * hidden, so one instance must see the whole stream of events.
 */
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Translates SDL events into <see cref="InputEvent"/>s.</summary>
public sealed class SdlEvents
{
    /// <summary>
    /// A key that is missing here is still reported, with the default value of Key. Escape is
    /// absent because Add turns it into Back before it looks here.
    /// </summary>
    static readonly Dictionary<SDL_Keycode, Key> keys = new()
    {
        [SDL_Keycode.SDLK_LEFT] = Key.Left,
        [SDL_Keycode.SDLK_RIGHT] = Key.Right,
        [SDL_Keycode.SDLK_UP] = Key.Up,
        [SDL_Keycode.SDLK_DOWN] = Key.Down,
        [SDL_Keycode.SDLK_HOME] = Key.Home,
        [SDL_Keycode.SDLK_END] = Key.End,
        [SDL_Keycode.SDLK_PAGEUP] = Key.PageUp,
        [SDL_Keycode.SDLK_PAGEDOWN] = Key.PageDown,
        [SDL_Keycode.SDLK_BACKSPACE] = Key.Backspace,
        [SDL_Keycode.SDLK_DELETE] = Key.Delete,
        [SDL_Keycode.SDLK_RETURN] = Key.Enter,
        [SDL_Keycode.SDLK_KP_ENTER] = Key.Enter,
        [SDL_Keycode.SDLK_TAB] = Key.Tab,
        [SDL_Keycode.SDLK_SPACE] = Key.Space,
        [SDL_Keycode.SDLK_A] = Key.A,
        [SDL_Keycode.SDLK_C] = Key.C,
        [SDL_Keycode.SDLK_V] = Key.V,
        [SDL_Keycode.SDLK_X] = Key.X,
        [SDL_Keycode.SDLK_Z] = Key.Z,
        [SDL_Keycode.SDLK_Y] = Key.Y,
    };

    /// <summary>
    /// The mouse's pointer id. Touches start at 1, so the two can't collide.
    /// </summary>
    const int Mouse = 0;

    /// <summary>The active touches; a touch's pointer id is its index plus one.</summary>
    readonly List<SDL_FingerID?> fingers = [];
    /// <summary>
    /// True from a Minimized event until the next Restored, which keeps the two strictly
    /// alternating.
    /// </summary>
    bool away;

    /// <summary>Pixels per unit of SDL's window coordinates.</summary>
    float density = 1;

    /// <summary>Size of the window in pixels. Event positions are relative to its bottom left corner.</summary>
    public SKSizeI Window { get; private set; }

    /// <summary>
    /// The density must be above zero, because ToWindow divides by it.
    /// </summary>
    public void Measure(SKSizeI window, float density)
    {
        Window = new SKSizeI(Math.Max(window.Width, 1), Math.Max(window.Height, 1));
        this.density = density;
    }

    /// <summary>Converts game pixels (origin top left) to SDL's window coordinates.</summary>
    public SDL_Rect ToWindow(SKRectI area) => new()
    {
        x = (int)(area.Left / density),
        y = (int)(area.Top / density),
        w = (int)(area.Width / density),
        h = (int)(area.Height / density),
    };

    /// <summary>
    /// Appends at most one event, and nothing for types without a case. The order of the cases
    /// matters where two match the same type: the first whose condition holds wins.
    /// </summary>
    public void Add(in SDL_Event e, List<InputEvent> events)
    {
        switch ((SDL_EventType)e.type)
        {
            // Ignore the mouse events that SDL synthesizes from touches, or one touch would become two pointers.
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL3.SDL_TOUCH_MOUSEID:
                AddMove(events, Mouse, FromMouse(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == SDL3.SDL_BUTTON_X1:
                events.Add(new InputEvent.Back());
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when IsMainButton(e.button):
                AddDown(events, Mouse, FromMouse(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when IsMainButton(e.button):
                AddUp(events, Mouse, FromMouse(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                events.Add(new InputEvent.MouseLeave());
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                var at = FromMouse(e.wheel.mouse_x, e.wheel.mouse_y);
                events.Add(new InputEvent.Wheel(at.X, at.Y, e.wheel.x, e.wheel.y));
                break;

            case SDL_EventType.SDL_EVENT_FINGER_DOWN:
                AddDown(events, Finger(e.tfinger.fingerID), FromFinger(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION:
                AddMove(events, Finger(e.tfinger.fingerID), FromFinger(e.tfinger));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                // The id has to be looked up before the slot is cleared. The slot is emptied, not
                // removed, so that the other touches keep their ids: with touches 1 and 2 down,
                // lifting 1 leaves the other as 2, and the next touch becomes 1.
                var finger = Finger(e.tfinger.fingerID);
                AddUp(events, finger, FromFinger(e.tfinger));
                fingers[finger - 1] = null;
                break;

            // Must precede the general key case, or these keys would arrive as KeyDown. Holding
            // one down gives a single Back, as repeats are dropped.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.key is SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK:
                if (!e.key.repeat)
                    events.Add(new InputEvent.Back());
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                events.Add(new InputEvent.KeyDown(keys.GetValueOrDefault(e.key.key), Modifiers(e.key.mod), e.key.repeat));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                events.Add(new InputEvent.Typed(Text(e.text)));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_EDITING:
                // SDL gives -1 for a start or length that is not set; both become 0.
                events.Add(new InputEvent.Composing(Text(e.edit), Math.Max(e.edit.start, 0), Math.Max(e.edit.length, 0)));
                break;

            // Hiding and minimising can both be reported for one action. Once away is set, the
            // second matches no case and is dropped.
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED or SDL_EventType.SDL_EVENT_WINDOW_HIDDEN when !away:
                away = true;
                events.Add(new InputEvent.Minimized());
                break;
            // A minimised window can be restored straight to maximised.
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED or SDL_EventType.SDL_EVENT_WINDOW_SHOWN or SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED when away:
                away = false;
                events.Add(new InputEvent.Restored());
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                events.Add(new InputEvent.Focused(true));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                events.Add(new InputEvent.Focused(false));
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                events.Add(new InputEvent.CloseWanted());
                break;
        }
    }

    static bool IsMainButton(SDL_MouseButtonEvent button) => button.button == SDL3.SDL_BUTTON_LEFT && button.which != SDL3.SDL_TOUCH_MOUSEID;

    static void AddDown(List<InputEvent> events, int id, SKPoint at) => events.Add(new InputEvent.PointerDown(id, at.X, at.Y));

    static void AddUp(List<InputEvent> events, int id, SKPoint at) => events.Add(new InputEvent.PointerUp(id, at.X, at.Y));

    /// <summary>Coalesces consecutive moves: a fast mouse sends many per frame, and only the last position matters.</summary>
    static void AddMove(List<InputEvent> events, int id, SKPoint at)
    {
        // Only the very last event is replaced, so a move never jumps over a press, a release or
        // another pointer's move. Move, down, move of one pointer stays three events.
        if (events is [.., InputEvent.PointerMove last] && last.Id == id)
            events.RemoveAt(events.Count - 1);
        events.Add(new InputEvent.PointerMove(id, at.X, at.Y));
    }

    /// <summary>
    /// Gives the pointer id of a touch, and a slot if it has none yet: the first empty one, else a
    /// new one at the end. The list thus grows only to the largest number of simultaneous touches.
    /// </summary>
    int Finger(SDL_FingerID id)
    {
        var place = fingers.IndexOf(id);
        if (place < 0 && (place = fingers.IndexOf(null)) < 0)
        {
            place = fingers.Count;
            fingers.Add(null);
        }
        fingers[place] = id;
        return place + 1;
    }

    SKPoint FromMouse(float x, float y) => FromWindow(x * density, y * density);

    /// <summary>
    /// SDL gives touch positions as fractions of the window, so they are scaled by its size in
    /// pixels and not by the density. In a 540 by 960 window, (0.5, 0.25) becomes (270, 240) and,
    /// once flipped, (270, 720).
    /// </summary>
    SKPoint FromFinger(SDL_TouchFingerEvent finger) => FromWindow(finger.x * Window.Width, finger.y * Window.Height);

    /// <summary>
    /// Takes pixels from the top left and flips the vertical axis. At density 2 and height 960, a
    /// mouse at (10, 20) is at pixel (20, 40), which gives (20, 920).
    /// </summary>
    SKPoint FromWindow(float x, float y) => new(x, Window.Height - y);

    /// <summary>
    /// Each SDL mask covers the left and the right key. Other states, such as Caps Lock, are left
    /// out.
    /// </summary>
    static KeyModifiers Modifiers(SDL_Keymod mod) =>
        ((mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0 ? KeyModifiers.Shift : 0)
        | ((mod & SDL_Keymod.SDL_KMOD_CTRL) != 0 ? KeyModifiers.Control : 0)
        | ((mod & SDL_Keymod.SDL_KMOD_ALT) != 0 ? KeyModifiers.Alt : 0);

    /// <summary>
    /// Copies the text into a managed string, because SDL owns the memory behind the pointer and
    /// keeps it only for a short time. A null pointer gives an empty string.
    /// </summary>
    static unsafe string Text(SDL_TextInputEvent e) => Marshal.PtrToStringUTF8((nint)e.text) ?? "";

    static unsafe string Text(SDL_TextEditingEvent e) => Marshal.PtrToStringUTF8((nint)e.text) ?? "";
}
