using Gridora.Engine;

namespace Gridora.Home;

/// <summary>Tells when the experience bar has filled up to the next level. Level and cup rewards go on from there.</summary>
public static class UIHeaderAnimationEvent
{
    static UIHeaderAnimationEvent() => Statics.OnReset(() => OnBarFilled = null);

    public static Action? OnBarFilled { get; set; }
}
