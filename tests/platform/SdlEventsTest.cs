/*
 * Checks how raw SDL events become the game's input events. Each test builds SDL events with the
 * small factories, passes them through one translator with Send and compares the whole resulting
 * list, so a surplus event fails as surely as a missing one. The translator remembers earlier
 * events, such as which fingers are down or whether the window is minimised, so the order within a
 * Send matters.
 */
using Gridora.Engine;
using SDL;
using SkiaSharp;

namespace Gridora.Tests.Platform;

public class SdlEventsTest
{
    readonly SdlEvents input = new();
    readonly List<InputEvent> events = [];

    /// <summary>
    /// The size is in pixels while SDL's mouse positions are in window units, of which there are
    /// 500 by 400 here. Mouse (150, 50) thus becomes X = 150 * 2 = 300 and Y = 800 - 50 * 2 = 700.
    /// </summary>
    public SdlEventsTest()
    {
        // A pixel density of 2.
        input.Measure(new SKSizeI(1000, 800), 2);
    }

    /// <summary>
    /// SDL_Event is a union: motion and button events keep their data in different members, so the
    /// type decides which one is filled.
    /// </summary>
    static SDL_Event Mouse(SDL_EventType type, float x, float y, int button = SDL3.SDL_BUTTON_LEFT, SDL_MouseID which = 0) =>
        type == SDL_EventType.SDL_EVENT_MOUSE_MOTION
            ? new() { motion = new() { type = type, x = x, y = y, which = which } }
            : new() { button = new() { type = type, x = x, y = y, button = (byte)button, which = which } };

    /// <summary>
    /// SDL gives finger positions as fractions of the window from its top left: (0.2, 1) becomes X
    /// = 0.2 * 1000 = 200 and Y = 800 - 800 = 0.
    /// </summary>
    static SDL_Event Finger(SDL_EventType type, int id, float x = 0.5f, float y = 0.5f) =>
        new() { tfinger = new() { type = type, fingerID = (SDL_FingerID)id, x = x, y = y } };

    static SDL_Event Press(SDL_Keycode key, SDL_Keymod mod = 0, bool repeat = false) =>
        new() { key = new() { type = SDL_EventType.SDL_EVENT_KEY_DOWN, key = key, mod = mod, repeat = repeat } };

    static SDL_Event Window(SDL_EventType type) => new() { type = (uint)type };

    void Send(params SDL_Event[] all)
    {
        foreach (var e in all)
            input.Add(e, events);
    }

    [Fact]
    public void Mouse_positions_are_in_pixels_from_the_bottom_left_of_the_window()
    {
        // The two motions in a row come out as one move to the last position, (340, 680). The
        // presses of the two other buttons yield a single Back between them. The wheel's position
        // is converted like the mouse's, but its scroll amounts stay as they are.
        Send(
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 150, 50),
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 160, 50),
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_MOTION, 170, 60),
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 170, 60),
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 170, 60, button: 3),
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 170, 60, button: SDL3.SDL_BUTTON_X1),
            new() { wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, mouse_x = 100, mouse_y = 400, x = 1, y = -2 } },
            Window(SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE));

        Assert.Equal(
            [
                new InputEvent.PointerDown(0, 300, 700),
                new InputEvent.PointerMove(0, 340, 680),
                new InputEvent.PointerUp(0, 340, 680),
                new InputEvent.Back(),
                new InputEvent.Wheel(200, 0, 1, -2),
                new InputEvent.MouseLeave(),
            ],
            events);
    }

    [Fact]
    public void Each_finger_is_a_pointer_and_synthetic_mouse_events_are_ignored()
    {
        // Pointer 0 is the mouse, so fingers count from 1 and take the lowest free number: 71 gets
        // 1, 72 gets 2, and 73 gets 1 again once 71 is up. A cancelled finger must end with
        // PointerUp too, or its pointer would stay pressed.
        Send(
            Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 71, 0.2f, 1),
            Mouse(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 100, 400, which: SDL3.SDL_TOUCH_MOUSEID),
            Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 72),
            Finger(SDL_EventType.SDL_EVENT_FINGER_UP, 71),
            Finger(SDL_EventType.SDL_EVENT_FINGER_DOWN, 73),
            Finger(SDL_EventType.SDL_EVENT_FINGER_CANCELED, 72));

        Assert.Equal(
            [
                new InputEvent.PointerDown(1, 200, 0),
                new InputEvent.PointerDown(2, 500, 400),
                new InputEvent.PointerUp(1, 500, 400),
                new InputEvent.PointerDown(1, 500, 400),
                new InputEvent.PointerUp(2, 500, 400),
            ],
            events);
    }

    [Fact]
    public void Escape_goes_back_once_however_long_it_is_held()
    {
        // Only Escape drops its repeats; the held V is still reported, marked as a repeat. The
        // keypad's Enter counts as Enter, the right Control key as Control, and Num Lock is left
        // out of the modifiers.
        Send(
            Press(SDL_Keycode.SDLK_ESCAPE),
            Press(SDL_Keycode.SDLK_ESCAPE, repeat: true),
            Press(SDL_Keycode.SDLK_KP_ENTER),
            Press(SDL_Keycode.SDLK_V, SDL_Keymod.SDL_KMOD_RCTRL | SDL_Keymod.SDL_KMOD_NUM, repeat: true));

        Assert.Equal(
            [new InputEvent.Back(), new InputEvent.KeyDown(Key.Enter, 0, false), new InputEvent.KeyDown(Key.V, KeyModifiers.Control, true)],
            events);
    }

    [Fact]
    public void Restored_is_raised_only_after_the_window_was_minimised_or_hidden()
    {
        // The first Restored follows only a maximised window and yields nothing. Minimising and
        // then hiding count as one disappearance, and the last two events as one return.
        Send(
            Window(SDL_EventType.SDL_EVENT_WINDOW_SHOWN),
            Window(SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED),
            Window(SDL_EventType.SDL_EVENT_WINDOW_RESTORED),
            Window(SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED),
            Window(SDL_EventType.SDL_EVENT_WINDOW_HIDDEN),
            Window(SDL_EventType.SDL_EVENT_WINDOW_MAXIMIZED),
            Window(SDL_EventType.SDL_EVENT_WINDOW_RESTORED));

        Assert.Equal([new InputEvent.Minimized(), new InputEvent.Restored()], events);
    }
}
