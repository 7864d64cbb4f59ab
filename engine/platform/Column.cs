using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The area of the window that the game fills.</summary>
public static class Column
{
    public const float Narrowest = 9f / 21;
    public const float Widest = 3f / 4;

    /// <summary>
    /// The whole window if its aspect ratio is in range, else the largest centred area that is. Not every window manager enforces the
    /// range.
    /// </summary>
    public static SKRectI Fit(SKSizeI window)
    {
        var width = Math.Min(window.Width, (int)MathF.Round(window.Height * Widest));
        var height = Math.Min(window.Height, (int)MathF.Round(window.Width / Narrowest));
        return SKRectI.Create((window.Width - width) / 2, (window.Height - height) / 2, Math.Max(width, 1), Math.Max(height, 1));
    }
}
