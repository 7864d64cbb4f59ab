namespace Gridora.Core;

/// <summary>Goes through a list of waits, one for each new attempt, and then begins again.</summary>
public sealed class GenericIntervalData(params float[] intervalsInSeconds)
{
    int index = -1;

    /// <summary>The present wait; the first one before the first step.</summary>
    public float Seconds => intervalsInSeconds[Math.Max(0, index)];

    /// <summary>Goes on to the next wait. False, and back before the first one, when there is none left.</summary>
    public bool TryToSelectNext()
    {
        index++;
        if (index < intervalsInSeconds.Length)
            return true;
        Reset();
        return false;
    }

    public void Reset() => index = -1;
}

/// <summary>A window of time.</summary>
public sealed record CustomSafeTimespan(DateTime TimeStart, DateTime TimeEnd);
