using System.Globalization;
using System.Runtime.InteropServices;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Tests.Session;

/// <summary>
/// A real window on a virtual display in front of a <see cref="GameHost"/>. Input is made with the X server's mouse and keyboard,
/// and the game gets the events that the window receives. The host's frames are copied into the window.
/// </summary>
sealed partial class SessionWindow : IDisposable
{
    readonly VirtualDisplay display;
    readonly SdlPlatform platform;
    readonly string id;
    (string X, string Y) mouse;

    public SessionWindow(VirtualDisplay display)
    {
        this.display = display;
        // SDL reads the native environment, which Environment.SetEnvironmentVariable does not change.
        foreach (var (name, value) in new[] { ("DISPLAY", display.Name), ("SDL_VIDEO_DRIVER", "x11"), ("SDL_AUDIO_DRIVER", "dummy") })
            _ = SetEnvironment(name, value, 1);
        platform = new SdlPlatform("Gridora");
        id = display.Xdotool("search", "--sync", "--onlyvisible", "--name", "^Gridora$").Trim();
        display.Xdotool("windowmove", id, "0", "0", "windowfocus", id);
        platform.Poll([]);
    }

    public int Width => platform.PixelSize.Width;

    /// <summary>Makes the input with the real mouse or keyboard, and forwards the window's events to the game.</summary>
    public void Perform(InputEvent input, HeadlessPlatform game)
    {
        platform.TypeInto(game.TypingArea);
        var before = mouse;
        string[] command = input switch
        {
            InputEvent.PointerDown down => [.. MoveTo(down.X, down.Y), "mousedown", "1"],
            InputEvent.PointerMove move => MoveTo(move.X, move.Y),
            InputEvent.PointerUp up => [.. MoveTo(up.X, up.Y), "mouseup", "1"],
            InputEvent.Wheel wheel => [.. MoveTo(wheel.X, wheel.Y), "click", wheel.Up > 0 ? "4" : "5"],
            InputEvent.Typed typed => ["type", "--", typed.Text],
            InputEvent.KeyDown key => ["key", KeyName(key)],
            InputEvent.Back => ["key", "Escape"],
            _ => throw new ArgumentException($"{input} is not mouse or keyboard input"),
        };
        if (input is InputEvent.PointerMove && mouse == before)
            return;
        display.Xdotool(command);

        var events = new List<InputEvent>();
        WaitUntil($"The window did not receive {input}", () =>
        {
            platform.Poll(events);
            return events.Exists(received => received.GetType() == input.GetType());
        });
        events.ForEach(game.Send);
    }

    public void SaveScreenshot(HeadlessPlatform game, string file)
    {
        using var frame = game.Shot();
        platform.BeginPicture().DrawImage(frame, 0, 0, SKSamplingOptions.Default);
        platform.EndPicture();
        // A round trip to the X server, after which it has drawn the frame.
        display.Xdotool("getwindowgeometry", id);
        using var screen = display.Pixels();
        using var window = new SKBitmap();
        screen.ExtractSubset(window, SKRectI.Create(platform.PixelSize));
        using var png = window.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.ToArray());
    }

    public void Dispose() => platform.Dispose();

    static void WaitUntil(string failure, Func<bool> condition)
    {
        if (!SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(1)))
            throw new TimeoutException(failure);
    }

    static string KeyName(InputEvent.KeyDown key) =>
        (key.Modifiers.HasFlag(KeyModifiers.Control) ? "ctrl+" : "") + (key.Modifiers.HasFlag(KeyModifiers.Shift) ? "shift+" : "") + key.Key switch
        {
            Key.Backspace => "BackSpace",
            Key.Enter => "Return",
            Key.PageUp => "Prior",
            Key.PageDown => "Next",
            >= Key.Space => key.Key.ToString().ToLowerInvariant(),
            _ => key.Key.ToString(),
        };

    string[] MoveTo(float x, float y)
    {
        mouse = (x.ToString("0", CultureInfo.InvariantCulture), (platform.PixelSize.Height - y).ToString("0", CultureInfo.InvariantCulture));
        return ["mousemove", "--", mouse.X, mouse.Y];
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetEnvironment(string name, string value, int overwrite);
}
