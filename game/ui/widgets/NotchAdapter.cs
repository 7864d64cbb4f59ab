using System.Numerics;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Insets a node to the screen's safe area.</summary>
public static class NotchAdapter
{
    const float MAX_TOP_MARGIN = 100;
    const float MAX_BOTTOM_MARGIN = 70;

    /// <summary>An override of 0 or more replaces that margin, without a limit.</summary>
    public static void Adapt(NodeRect rectangle, float topOverride = -1, float bottomOverride = -1)
    {
        if (NotchManager.Instance is not { } notch)
            return;
        var top = topOverride >= 0 ? topOverride : Math.Clamp(notch.TopMargin / Screen.ScaleFactor, 0, MAX_TOP_MARGIN);
        var bottom = bottomOverride >= 0 ? bottomOverride : Math.Clamp(notch.BottomMargin / Screen.ScaleFactor, 0, MAX_BOTTOM_MARGIN);
        rectangle.OffsetMin = new Vector2(rectangle.OffsetMin.X, bottom);
        rectangle.OffsetMax = new Vector2(rectangle.OffsetMax.X, -top);
    }
}
