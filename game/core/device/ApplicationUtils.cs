using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Sets the engine up for this game.</summary>
public sealed class ApplicationUtils : Component
{
    public int targetFrameRate = 60;

    protected override void OnStarted()
    {
        App.TargetFrameRate = targetFrameRate;
        Input.MultiTouch = false;
    }
}
