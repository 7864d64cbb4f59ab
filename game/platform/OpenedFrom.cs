using Gridora.Engine;

namespace Gridora.Platform;

/// <summary>What the player has opened the game with, if it was not the game itself.</summary>
public static class OpenedFrom
{
    static OpenedFrom() => Statics.OnReset(() => Reminder = null);

    public static Reminder? Reminder { get; set; }
}
