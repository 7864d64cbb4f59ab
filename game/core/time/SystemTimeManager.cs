using Gridora.Engine;

namespace Gridora.Core;

/// <summary>The game clock: every schedule is tested against it.</summary>
public sealed class SystemTimeManager : BaseManager
{
    DateTime? debugTime;

    /// <summary>The local time of the machine, unless another one was set.</summary>
    public DateTime CurrentTime => debugTime ?? WallClock.UtcNow.ToLocalTime();

    public string CurrentTimeToString => DateTimeUtils.ConvertToIso(CurrentTime);

    /// <summary>Lets the clock stand at this time.</summary>
    public void UseCustomTime(DateTime time) => debugTime = time;

    /// <summary>The same, in 100-nanosecond steps since 1601 (UTC).</summary>
    public void UseCustomTime(long utc) => debugTime = DateTime.FromFileTimeUtc(utc);

    public void UseSystemTime() => debugTime = null;
}
