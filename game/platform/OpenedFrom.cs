using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>The notification that launched the game, if any.</summary>
public static class OpenedFrom
{
    static OpenedFrom() => Statics.OnReset(() => Reminder = null);

    public static Reminder? Reminder { get; set; }
}
