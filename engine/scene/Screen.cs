using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// The visible page. Screen points are pixels, origin bottom left, y up. Canvas units are what layouts are written in:
/// the page always shows at least <see cref="Reference"/> of them. World units measure the same place so that the
/// screen is always 10 high, with the origin in its middle.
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

    /// <summary>The part of the page that every window shows.</summary>
    public static Vector2 Reference => reference;

    public static Vector2 Pixels { get; private set; } = reference;

    /// <summary>Pixels per point of the display.</summary>
    public static float Density { get; internal set; } = 1;

    /// <summary>Pixels per canvas unit.</summary>
    public static float ScaleFactor => Math.Min(Pixels.X / reference.X, Pixels.Y / reference.Y);

    /// <summary>Size of the page in canvas units.</summary>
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
        Picturing.Touch();
        Guarded.Run(() => Resized?.Invoke(), "resize");
    }
}
