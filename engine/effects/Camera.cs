using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// Sees the world from its node's place, looking away from the player: depth grows into the screen. A flat one sees things
/// as the canvases show them; one with a field of view sees far things smaller, and draws the <see cref="SpacePicture"/>s.
/// Name, tag and layer are its node's.
/// </summary>
public sealed class Camera : Component
{
    // Nearer things would fill the screen, or lie behind the camera.
    const float Nearest = 0.01f;

    static readonly List<Camera> on = [];

    static Camera() => Statics.OnReset(on.Clear);

    /// <summary>Degrees from the lower to the upper edge of the screen, or 0 for a flat camera.</summary>
    public float FieldOfView
    {
        get;
        set
        {
            field = value;
            Touch();
        }
    }

    /// <summary>The one that draws what lies in space, if any.</summary>
    internal static Camera? OfSpace => on.Find(static c => c.FieldOfView > 0);

    /// <summary>Where a world point is seen: pixels from the lower left corner, and its distance into the screen.</summary>
    public Vector3 ToScreen(Vector3 world)
    {
        var seen = Vector3.Transform(world, View);
        var place = new Vector2(seen.X, seen.Y);
        if (FieldOfView > 0)
            place *= PixelsAtOne / Math.Max(seen.Z, Nearest);
        else
            place *= Screen.UnitsPerWorld * Screen.ScaleFactor;
        return new Vector3(place + Screen.Pixels / 2, seen.Z);
    }

    /// <summary>The world point that is seen at a pixel, so far into the screen.</summary>
    public Vector3 ToWorld(Vector3 screen)
    {
        var place = new Vector2(screen.X, screen.Y) - Screen.Pixels / 2;
        if (FieldOfView > 0)
            place *= Math.Max(screen.Z, Nearest) / PixelsAtOne;
        else
            place /= Screen.UnitsPerWorld * Screen.ScaleFactor;
        return Vector3.Transform(new Vector3(place, screen.Z), Rect.Pose);
    }

    /// <summary>
    /// How a rectangle in space comes onto the screen, from its upper left corner, y down. False when it isn't wholly before the camera.
    /// </summary>
    internal bool TryProject(NodeRect rect, Vector2 size, out SKMatrix matrix, out float distance)
    {
        var pose = rect.Pose * View;
        var unit = 1 / Screen.UnitsPerWorld;
        var corner = new Vector2(-rect.Pivot.X, 1 - rect.Pivot.Y) * size * unit;
        var right = new Vector3(pose.M11, pose.M12, pose.M13) * unit;
        var down = new Vector3(pose.M21, pose.M22, pose.M23) * -unit;
        var start = Vector3.Transform(new Vector3(corner, 0), pose);
        distance = pose.M43;
        matrix = default;
        if (start.Z + Math.Min(0, right.Z * size.X) + Math.Min(0, down.Z * size.Y) < Nearest)
            return false;
        var middle = Screen.Pixels / 2;
        var (a, b, c) = (right / start.Z, down / start.Z, start / start.Z);
        matrix = new SKMatrix(
            PixelsAtOne * a.X + middle.X * a.Z, PixelsAtOne * b.X + middle.X * b.Z, PixelsAtOne * c.X + middle.X,
            middle.Y * a.Z - PixelsAtOne * a.Y, middle.Y * b.Z - PixelsAtOne * b.Y, middle.Y - PixelsAtOne * c.Y,
            a.Z, b.Z, 1);
        return true;
    }

    protected internal override void OnEnabled() => on.Add(this);

    protected internal override void OnDisabled() => on.Remove(this);

    /// <summary>Pixels of a world unit that is one unit away.</summary>
    float PixelsAtOne => Screen.Pixels.Y / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);

    /// <summary>From the world to what the camera sees: right, up and into the screen.</summary>
    Matrix4x4 View => Matrix4x4.Invert(Rect.Pose, out var view) ? view : Matrix4x4.Identity;
}
