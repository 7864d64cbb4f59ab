namespace Gridora.Engine;

/// <summary>
/// Much of the game is reached through static members. Each class with static state registers here how to reset it, so that the next host
/// in the same process starts clean.
/// </summary>
public static class Statics
{
    static readonly List<Action> resets = [];

    /// <summary>Registers a reset. Call it once, from the static constructor of the class.</summary>
    public static void OnReset(Action reset)
    {
        lock (resets)
            resets.Add(reset);
    }

    public static void Reset()
    {
        Action[] all;
        lock (resets)
            all = [.. resets];
        foreach (var reset in all)
            reset();
    }
}
