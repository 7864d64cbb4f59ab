using System.Numerics;
using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>Mirrors the pointing hand to the side of the screen that has more room.</summary>
public sealed class TutorialHand : Component
{
    /// <summary>The hand is turned upside down, which also swaps its sides.</summary>
    public bool isFromAbove;

    protected override void OnLateUpdate()
    {
        var isAtLeft = Rect.ScreenCentre.X < Screen.Pixels.X * 0.45f;
        Rect.Scale = new Vector3(isAtLeft == isFromAbove ? 1 : -1, 1, 1);
    }
}
