using Gridora.Engine;

namespace Gridora.SeasonPass;

/// <summary>Moves its node left in an endless loop. The node holds two equal pictures side by side.</summary>
public sealed class ScrollingForeground : Component
{
    const float Speed = 100;

    /// <summary>Each move repaints the art below. Moving in every frame would double what the idle home page costs.</summary>
    const float Step = 4;

    float rest;
    float moved;

    protected override void OnCreated() => rest = Rect.Position.X;

    protected override void OnUpdate()
    {
        if (!Device.ReducedMotion)
            MoveTo((moved + Speed * Time.Delta) % (Rect.Width / 2));
    }

    protected override void OnDisabled() => MoveTo(0);

    void MoveTo(float distance)
    {
        moved = distance;
        Rect.Position = Rect.Position with { X = rest - MathF.Floor(moved / Step) * Step };
    }
}
