using System.Numerics;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Turns the rays behind an offer's goods.</summary>
public sealed class OfferRays : Component
{
    const float DegreesPerSecond = 6;

    /// <summary>Each turn repaints the whole popup, and the rays are too slow and faint to need one in every frame.</summary>
    const float TurnsPerSecond = 15;

    float seconds;

    protected override void OnUpdate()
    {
        if (Device.ReducedMotion)
            return;
        seconds = (seconds + Time.Delta) % (360 / DegreesPerSecond);
        Rect.Rotation = new Vector3(0, 0, -MathF.Floor(seconds * TurnsPerSecond) / TurnsPerSecond * DegreesPerSecond);
    }
}
