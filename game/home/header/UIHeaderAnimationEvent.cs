using Gridora.Engine;

namespace Gridora.Home;

/// <summary>
/// Signals that the experience bar has filled up to the next level. Level and cup rewards continue from this event, so it follows each
/// level-up, also one whose animation was interrupted.
/// </summary>
public static class UIHeaderAnimationEvent
{
    static UIHeaderAnimationEvent() => Statics.OnReset(() => OnBarFilled = null);

    public static Action? OnBarFilled { get; set; }
}
