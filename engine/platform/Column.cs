using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The part of the window that the game fills.</summary>
public static class Column
{
    public const float Narrowest = 9f / 21;
    public const float Widest = 3f / 4;

    /// <summary>
    /// The whole window when its proportions are in range. Not every system keeps a window to the range it was given:
    /// then it is the largest part in the middle that fits.
    /// </summary>
    public static SKRectI Fit(SKSizeI window)
    {
        var width = Math.Min(window.Width, (int)MathF.Round(window.Height * Widest));
        var height = Math.Min(window.Height, (int)MathF.Round(window.Width / Narrowest));
        return SKRectI.Create((window.Width - width) / 2, (window.Height - height) / 2, Math.Max(width, 1), Math.Max(height, 1));
    }
}
