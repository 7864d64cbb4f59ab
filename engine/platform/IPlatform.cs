using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// All that the engine asks of the machine: a place to draw, input, sound and a clipboard.
/// There is one with a window and one without; the rest of the engine can't tell them apart.
/// </summary>
public interface IPlatform : IDisposable
{
    /// <summary>Size of the drawable area in pixels.</summary>
    SKSizeI PixelSize { get; }

    /// <summary>Pixels per point of the display: 1 on an ordinary one.</summary>
    float Density { get; }

    /// <summary>Seconds since the process began; goes on through pauses.</summary>
    double RealSeconds { get; }

    /// <summary>Local time of the machine.</summary>
    DateTimeOffset WallClock { get; }

    /// <summary>Hands over what happened since the last call, in order.</summary>
    void Poll(List<InputEvent> events);

    /// <summary>
    /// The surface to draw the next picture on. Pixels, origin top left. What was drawn last is still there,
    /// so that only what changed need be drawn; it is black at first and after each <see cref="InputEvent.Resized"/>.
    /// </summary>
    SKCanvas BeginPicture();

    /// <summary>
    /// Shows what was drawn since <see cref="BeginPicture"/>, which may be only some parts. It stays in view until the next one.
    /// </summary>
    void EndPicture(IReadOnlyList<SKRect>? changed = null);

    /// <summary>Sleeps until the next frame is due, or while paused until an event comes. Sound stands still while paused.</summary>
    void WaitForFrame(bool paused);

    string Clipboard { get; set; }

    /// <summary>Turns the typing of text on or off; the rectangle (pixels, origin top left) is where it appears.</summary>
    void TypeInto(SKRectI? area);

    /// <summary>Hands an absolute http or https address to the system's browser. False when that failed or it is no such address.</summary>
    bool OpenUrl(Uri address);

    IAudioDevice Audio { get; }
}
