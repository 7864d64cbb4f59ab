using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Gridora.Engine;

/// <summary>
/// Measures how long the machine has slept. On Linux, <see cref="Stopwatch"/> stands still meanwhile; elsewhere, no time is reported.
/// </summary>
static partial class SystemSleep
{
    const int ClockMonotonic = 1;
    const int ClockBootTime = 7;

    /// <summary>Seconds of sleep since the machine was started.</summary>
    internal static double Seconds => OperatingSystem.IsLinux() ? Read(ClockBootTime) - Read(ClockMonotonic) : 0;

    static double Read(int clock) => GetTime(clock, out var time) == 0 ? time.Seconds + time.Nanoseconds * 1e-9 : 0;

    [LibraryImport("libc", EntryPoint = "clock_gettime")]
    private static partial int GetTime(int clock, out Timespec time);

    readonly record struct Timespec(nint Seconds, nint Nanoseconds);
}
