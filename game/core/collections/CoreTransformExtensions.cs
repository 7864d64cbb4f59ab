/*
 * Replaces one component of a Vector3 and keeps the other two; because the vector is a value,
 * SetX, SetY and SetZ return a changed copy, which the NodeRect methods must assign back to the
 * property.
 */
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Changes one component of a rotation, a scale or a vector.</summary>
public static class CoreTransformExtensions
{
    public static void SetEulerZ(this NodeRect rect, float degrees) => rect.Rotation = rect.Rotation.SetZ(degrees);

    public static void SetLocalScaleX(this NodeRect rect, float scale) => rect.Scale = rect.Scale.SetX(scale);

    public static void SetLocalScaleY(this NodeRect rect, float scale) => rect.Scale = rect.Scale.SetY(scale);

    public static Vector3 SetX(this Vector3 vector, float x) => vector with { X = x };

    public static Vector3 SetY(this Vector3 vector, float y) => vector with { Y = y };

    public static Vector3 SetZ(this Vector3 vector, float z) => vector with { Z = z };
}
