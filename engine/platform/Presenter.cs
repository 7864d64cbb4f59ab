using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Presents frames in the window: through OpenGL, or by copying pixels if that is unavailable.</summary>
abstract class Presenter : IDisposable
{
    /// <summary>Greyscale text anti-aliasing: subpixel anti-aliasing would depend on the display.</summary>
    protected static readonly SKSurfaceProperties Smoothing = new(SKPixelGeometry.Unknown);

    /// <summary>The minimum interval between presented frames, in seconds.</summary>
    public abstract double FrameDistance { get; }

    /// <summary>Creates a drawing surface that keeps its pixels between frames.</summary>
    public abstract SKSurface NewPicture(SKSizeI size);

    /// <summary>Presents the surface, or only its changed areas, in a window of the same size.</summary>
    public abstract void Show(SKSurface picture, SKSizeI window, IReadOnlyList<SKRect>? changed);

    public abstract void Dispose();
}
