using SkiaSharp;

namespace Gridora.Engine;

/// <summary>How pictures get into the window: through OpenGL, or by copying pixels where there is none.</summary>
abstract class Presenter : IDisposable
{
    /// <summary>Edges of letters are smoothed in grey: colours would depend on the display.</summary>
    protected static readonly SKSurfaceProperties Smoothing = new(SKPixelGeometry.Unknown);

    /// <summary>How far apart frames are that show a picture, at the least.</summary>
    public abstract double FrameDistance { get; }

    /// <summary>A surface to draw on, which keeps its pixels.</summary>
    public abstract SKSurface NewPicture(SKSizeI size);

    /// <summary>Shows the picture at a place of the window, or only the changed parts of it. The rest of the window is black.</summary>
    public abstract void Show(SKSurface picture, SKPointI place, SKSizeI window, IReadOnlyList<SKRect>? changed);

    public abstract void Dispose();
}
