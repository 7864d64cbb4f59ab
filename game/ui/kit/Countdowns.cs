using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Keeps a remaining time on screen up to date, and formats it as a clock.</summary>
public static class Countdowns
{
    /// <summary>Such as "01:15" or "100:00". A negative time reads as zero.</summary>
    public static string Clock(long seconds) => $"{Math.Max(0, seconds) / 60:00}:{Math.Max(0, seconds) % 60:00}";

    /// <summary>Such as "00:01:15" or "123:04:05". A negative time reads as zero.</summary>
    public static string ClockWithHours(long seconds) => $"{Math.Max(0, seconds) / 3600:00}:{Clock(seconds % 3600)}";

    /// <summary>By the game clock; 0 once the time has passed.</summary>
    public static double SecondsUntil(DateTime time) => Math.Max(0, (time - DateTimeUtils.GetCurrentTime()).TotalSeconds);

    /// <summary>A routine that passes the whole seconds left to <paramref name="show"/>, at once and at each change, and ends at that time.</summary>
    public static IEnumerator Until(DateTime end, Action<int> show)
    {
        for (var shown = -1; ;)
        {
            var left = SecondsUntil(end);
            if ((int)left != shown)
                show(shown = (int)left);
            if (left == 0)
                yield break;
            yield return null;
        }
    }

    /// <summary>
    /// Calls <paramref name="show"/> in the next frame and then whenever the seconds have changed, until the component is disabled.
    /// The seconds are read in every frame, so the text follows the clock after a pause.
    /// </summary>
    public static Routine CountDown(this Component component, Func<int> secondsLeft, Action show) => component.StartRoutine(Run(secondsLeft, show));

    static IEnumerator Run(Func<int> secondsLeft, Action show)
    {
        int? shown = null;
        while (true)
        {
            yield return null;
            if (secondsLeft() is var seconds && seconds != shown)
            {
                shown = seconds;
                show();
            }
        }
    }
}
