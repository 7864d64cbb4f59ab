using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>
/// Views the world from its node's position; depth increases into the screen. An orthographic camera sees things as the canvases show them;
/// one with a field of view uses perspective and draws the <see cref="SpacePicture"/>s. Name, tag and layer are its node's.
/// </summary>
public sealed class Camera : Component
{
    // The near plane: anything closer would fill the screen or be behind the camera.
    const float Nearest = 0.01f;

    static readonly List<Camera> on = [];

    static Camera() => Statics.OnReset(on.Clear);

    /// <summary>Vertical field of view in degrees, or 0 for an orthographic camera.</summary>
    public float FieldOfView
    {
        get;
        set
        {
            field = value;
            Touch();
        }
    }

    /// <summary>The perspective camera that draws the <see cref="SpacePicture"/>s, if any.</summary>
    internal static Camera? OfSpace => on.Find(static c => c.FieldOfView > 0);

    /// <summary>Projects a world point: X and Y in pixels from the bottom left corner, Z the distance from the camera.</summary>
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

    /// <summary>The world point at a pixel position (X, Y) and a distance from the camera (Z).</summary>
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
    /// Computes the transform from a 3D rectangle (origin top left, y down) to the screen. False unless it is entirely in front of the
    /// camera.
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

    /// <summary>Pixels per world unit at a distance of one unit.</summary>
    float PixelsAtOne => Screen.Pixels.Y / 2 / MathF.Tan(FieldOfView * MathF.PI / 360);

    /// <summary>World space to view space: x right, y up, z into the screen.</summary>
    Matrix4x4 View => Matrix4x4.Invert(Rect.Pose, out var view) ? view : Matrix4x4.Identity;
}
