using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The game clock, against which all schedules are checked.</summary>
public sealed class SystemTimeManager : BaseManager
{
    DateTime? debugTime;

    /// <summary>The machine's local time, unless a custom time is set.</summary>
    public DateTime CurrentTime => debugTime ?? WallClock.Now;

    public string CurrentTimeToString => DateTimeUtils.ConvertToIso(CurrentTime);

    /// <summary>Freezes the clock at the given time.</summary>
    public void UseCustomTime(DateTime time) => debugTime = time;

    /// <summary>Freezes the clock at a file time: 100-nanosecond ticks since 1601 (UTC).</summary>
    public void UseCustomTime(long utc) => debugTime = DateTime.FromFileTimeUtc(utc);

    public void UseSystemTime() => debugTime = null;
}
