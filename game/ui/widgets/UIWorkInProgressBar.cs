using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>An endless band that moves to the right. Lay the second image out one band width to the left of the first.</summary>
public sealed class UIWorkInProgressBar : Component
{
    const float BarSpeed = 100;

    public Node bgImage1 = null!;
    public Node bgImage2 = null!;

    Vector2 rewindPosition1;
    Vector2 rewindPosition2;

    protected override void OnEnabled() => (rewindPosition1, rewindPosition2) = (bgImage1.Rect.Position, bgImage2.Rect.Position);

    protected override void OnDisabled() => (bgImage1.Rect.Position, bgImage2.Rect.Position) = (rewindPosition1, rewindPosition2);

    protected override void OnUpdate()
    {
        Move(bgImage1.Rect);
        Move(bgImage2.Rect);
    }

    void Move(NodeRect image)
    {
        var moved = image.Position + new Vector2(Time.Delta * BarSpeed, 0);
        image.Position = moved.X >= 0 ? rewindPosition2 : moved;
    }
}
