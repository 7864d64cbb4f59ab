using System.Collections;
using Gridora.Engine;

namespace Gridora.Ui;

public static class Countdowns
{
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
