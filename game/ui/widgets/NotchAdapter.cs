using System.Numerics;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Insets a node to the screen's safe area.</summary>
public static class NotchAdapter
{
    const float MAX_TOP_MARGIN = 100;
    const float MAX_BOTTOM_MARGIN = 70;

    public static void Adapt(NodeRect rectangle)
    {
        if (NotchManager.Instance is not { } notch)
            return;
        var top = Math.Clamp(notch.TopMargin / Screen.ScaleFactor, 0, MAX_TOP_MARGIN);
        var bottom = Math.Clamp(notch.BottomMargin / Screen.ScaleFactor, 0, MAX_BOTTOM_MARGIN);
        rectangle.OffsetMin = new Vector2(rectangle.OffsetMin.X, bottom);
        rectangle.OffsetMax = new Vector2(rectangle.OffsetMax.X, -top);
    }
}
