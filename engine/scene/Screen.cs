using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// The game's display area and its coordinate systems. Screen points are pixels, origin bottom left, y up. Layouts use canvas units, of
/// which at least <see cref="Reference"/> are always visible. In world units the screen is always 10 high, with the origin at its centre.
/// </summary>
public static class Screen
{
    const float WorldHeight = 10;

    static readonly Vector2 reference = new(1080, 1920);

    static Screen() => Statics.OnReset(() =>
    {
        Pixels = reference;
        NodeRect.NoteChange();
        Density = 1;
        Resized = null;
    });

    /// <summary>The reference size in canvas units, which is visible in any window.</summary>
    public static Vector2 Reference => reference;

    public static Vector2 Pixels { get; private set; } = reference;

    /// <summary>Pixels per display point.</summary>
    public static float Density { get; internal set; } = 1;

    /// <summary>Pixels per canvas unit.</summary>
    public static float ScaleFactor => Math.Min(Pixels.X / reference.X, Pixels.Y / reference.Y);

    /// <summary>The screen's size in canvas units.</summary>
    public static Vector2 Size => Pixels / ScaleFactor;

    public static Action? Resized { get; set; }

    internal static float UnitsPerWorld => Size.Y / WorldHeight;

    public static Vector2 ToWorld(Vector2 pixels) => (pixels - Pixels / 2) / ScaleFactor / UnitsPerWorld;

    public static Vector2 FromWorld(Vector2 world) => world * UnitsPerWorld * ScaleFactor + Pixels / 2;

    internal static void Resize(SKSizeI pixels, float density)
    {
        Density = density;
        var size = new Vector2(Math.Max(1, pixels.Width), Math.Max(1, pixels.Height));
        if (size == Pixels)
            return;
        Pixels = size;
        NodeRect.NoteChange();
        Renderer.Touch();
        Guarded.Run(() => Resized?.Invoke(), "resize");
    }
}
