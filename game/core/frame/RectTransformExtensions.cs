using System.Numerics;
using Gridora.Engine;

namespace Gridora.Core;

public static class RectTransformExtensions
{
    /// <summary>Sets the insets from the anchors. An infinite <paramref name="left"/> or <paramref name="right"/> keeps that side.</summary>
    public static void SetRectTransform(this NodeRect rect, float top, float bottom, float left, float right)
    {
        rect.OffsetMin = new Vector2(float.IsInfinity(left) ? rect.OffsetMin.X : left, bottom);
        rect.OffsetMax = new Vector2(float.IsInfinity(right) ? rect.OffsetMax.X : -right, -top);
    }
}
