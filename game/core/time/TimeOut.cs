using System.Collections;
using Gridora.Engine;

namespace Gridora.Core;

public interface TimeOutListener
{
    void OnTimeOut(string timeoutId);
}

/// <summary>
/// Notifies its listener once after a number of seconds of <see cref="TimeManager.Time"/>. The timer ends
/// with the component that it runs on.
/// </summary>
[Data]
public sealed class TimeOut(string id)
{
    float timeoutSeconds = 30;
    Component? component;
    TimeOutListener? listener;
    Routine? timeoutRoutine;

    public void SetComponent(Component host) => component = host;

    public void SetTimeOutListener(TimeOutListener timeOutListener) => listener = timeOutListener;

    /// <summary>Takes effect at the next start.</summary>
    public void SetTimeOutSeconds(float seconds) => timeoutSeconds = seconds;

    public void StartTimeOut()
    {
        StopTimeOut();
        timeoutRoutine = component?.StartRoutine(WaitAndNotify());
    }

    public void StopTimeOut() => component?.Stop(timeoutRoutine);

    IEnumerator WaitAndNotify()
    {
        var end = TimeManager.Time + timeoutSeconds;
        do
            yield return null;
        while (TimeManager.Time < end);
        listener?.OnTimeOut(id);
    }
}
