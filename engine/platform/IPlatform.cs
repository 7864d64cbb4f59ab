using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// Everything the engine needs from the system: a drawing surface, input, audio and a clipboard. There is a windowed and a headless
/// implementation; the rest of the engine doesn't distinguish them.
/// </summary>
public interface IPlatform : IDisposable
{
    /// <summary>Size of the drawable area in pixels.</summary>
    SKSizeI PixelSize { get; }

    /// <summary>Pixels per display point: 1 on a standard-density display.</summary>
    float Density { get; }

    /// <summary>Seconds since the process started, including pauses, but not while the machine slept.</summary>
    double RealSeconds { get; }

    /// <summary>How long the machine has slept since the process started.</summary>
    double SleptSeconds { get; }

    /// <summary>The machine's local time.</summary>
    DateTimeOffset WallClock { get; }

    /// <summary>Appends the events since the last call, in order.</summary>
    void Poll(List<InputEvent> events);

    /// <summary>
    /// The canvas for the next frame, in pixels, origin top left. It keeps the previous frame, so only changes need drawing; it is black at
    /// first and after each <see cref="InputEvent.Resized"/>.
    /// </summary>
    SKCanvas BeginPicture();

    /// <summary>
    /// Presents what was drawn since <see cref="BeginPicture"/>, or only the changed areas. It stays on screen until the next frame.
    /// </summary>
    void EndPicture(IReadOnlyList<SKRect>? changed = null);

    /// <summary>Sleeps until the next frame is due or, while paused, until an event arrives. Audio is suspended while paused.</summary>
    void WaitForFrame(bool paused);

    string Clipboard { get; set; }

    /// <summary>Whether the mouse cursor is a hand instead of the arrow.</summary>
    bool HandCursor { get; set; }

    /// <summary>Sets the window's icon. Its pixels are BGRA and not premultiplied.</summary>
    void SetIcon(SKBitmap icon);

    /// <summary>Starts text input in the given area (pixels, origin top left); null stops it.</summary>
    void TypeInto(SKRectI? area);

    /// <summary>Opens an absolute http or https URL in the system's browser. False if that fails or the URL is of another kind.</summary>
    bool OpenUrl(Uri address);

    IAudioDevice Audio { get; }
}
