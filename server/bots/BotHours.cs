namespace Gridora.Server;

/// <summary>
/// When bots are awake: in two of three shifts, computed from id and time, so it needs no state and no work per tick.
/// Only an awake bot acts, and exactly the awake bots are shown as online.
/// </summary>
static class BotHours
{
    static readonly TimeSpan shiftLength = TimeSpan.FromMinutes(5);

    /// <summary>False for a human player.</summary>
    public static bool IsAwake(Player bot, DateTimeOffset time) => bot.IsBot && IsAwake(bot.Id, ShiftAt(time));

    /// <summary>The given time if the bot is awake then, otherwise the time it wakes.</summary>
    public static DateTimeOffset NextAwake(Player bot, DateTimeOffset time)
    {
        var shift = ShiftAt(time);
        while (!IsAwake(bot.Id, shift))
            shift++;
        return shift == ShiftAt(time) ? time : StartOf(shift);
    }

    /// <summary>The end of the bot's current or latest awake shift.</summary>
    public static DateTimeOffset LastSeen(Player bot, DateTimeOffset time)
    {
        var shift = ShiftAt(time);
        while (!IsAwake(bot.Id, shift))
            shift--;
        return StartOf(shift + 1);
    }

    /// <summary>Whether any bot can have woken or fallen asleep between the two times.</summary>
    public static bool ShiftChanged(DateTimeOffset from, DateTimeOffset to) => ShiftAt(from) != ShiftAt(to);

    static long ShiftAt(DateTimeOffset time) => (time - DateTimeOffset.UnixEpoch).Ticks / shiftLength.Ticks;

    static DateTimeOffset StartOf(long shift) => DateTimeOffset.UnixEpoch.AddTicks(shiftLength.Ticks * shift);

    static bool IsAwake(string id, long shift)
    {
        var hash = (uint)shift;
        foreach (var character in id)
            hash = hash * 31 + character;
        return (hash >> 8) % 3 != 0;
    }
}
