using Gridora.Engine;

namespace Gridora.Rewards;

/// <summary>Plays a clip each time its node appears, unless motion is reduced.</summary>
public sealed class Entrance : Component
{
    public ClipPlayer player = null!;

    protected override void OnEnabled()
    {
        player.Play();
        if (Device.ReducedMotion)
            player.NormalizedTime = 1;
        player.Sample();
    }
}
